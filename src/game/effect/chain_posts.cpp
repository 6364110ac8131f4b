#include "chain_posts.h"

namespace game::effect {

void ChainPosts::Show(float x, float y, float z) {
  paper::Effect* const post = posts_.Free(x, y);
  if (!post) return;
  post->Depth(z);
  post->Play("SHOW");
}

}  // namespace game::effect
