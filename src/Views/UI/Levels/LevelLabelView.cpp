#include "Views/UI/Levels/LevelLabelView.h"

#include "Foundation/Localizations/Localization.h"

#include <algorithm>
#include <iterator>

namespace vtl {
namespace {

constexpr engine::Color LabelColors[] = {
    {0.929412f, 0, 0.239216f, 1}, {0.952941f, 0.043137f, 0, 1}, {1, 0.305882f, 0, 1},
    {1, 0.447059f, 0, 1},         {1, 0.741176f, 0.121569f, 1}, {1, 0.862745f, 0.109804f, 1},
    {0.917647f, 0.886275f, 0, 1}, {0.803922f, 0.898039f, 0, 1}, {0.627451f, 0.886275f, 0, 1},
    {0.419608f, 0.847059f, 0, 1}, {0, 0.717647f, 0.184314f, 1},
};

} // namespace

void LevelLabelView::Initialize(int level) {
    _levelLabel->SetLocalizedString(Localization::Integer(level));
    _balloonImage->SetColor(LabelColors[std::clamp(level, 0, int(std::size(LabelColors)) - 1)]);
}

} // namespace vtl
