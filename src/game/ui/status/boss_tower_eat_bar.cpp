#include "boss_tower_eat_bar.h"

#include <array>

#include "game/ui/widgets/view.h"

namespace GameSystem::UI {

void BossTowerEatBar::SetVisualize(int count) {
  if (IsCreated() && count <= count_) return;
  if (!IsCreated()) count_ = count;
  Shown();
  Draw(count);
}

void BossTowerEatBar::SetUpdate(int count) {
  if (IsCreated() && count > count_) Draw(count);
}

void BossTowerEatBar::Draw(int count) {
  constexpr std::array kIcons{"EatIconA", "EatIconB", "EatIconC"};
  for (int i = 0; i < static_cast<int>(kIcons.size()); ++i) {
    const Parts& eat = view_->In("Eat", i);
    const std::string_view icon = view_->Told.Word(kIcons[static_cast<std::size_t>(i)]);
    eat.Get<Pic>("Icon").Show(icon);
    eat.Get<Pic>("Shadow").Show(icon);
    eat.Get("Icon").Visible(i < count);
    eat.Get("Shadow").Visible(i >= count);
  }
}

}  // namespace GameSystem::UI
