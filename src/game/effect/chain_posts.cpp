#include "chain_posts.h"

namespace game::effect {

void ChainPosts::Show(float x, float y, float depth) {
  paper::Effect* const post = posts_.Free(x, y);
  if (!post) return;  // nobody is tied to so many
  post->Depth(depth);
  post->Play("SHOW");
}

}  // namespace game::effect
