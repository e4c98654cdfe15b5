/*
 * Shows a building's upgrade level on a board, with sprites for its digits. Show does the costly
 * part only when the level changes.
 */
#include "Views/World/Tiles/UpgradeSign.h"

#include "Foundation/SceneObjects/SceneObjectExtensions.h"

#include <utility>

namespace vtl {

void UpgradeSign::Show(bool mirrored, int level, int maximumLevel) {
    GetObject().SetActive(true);
    // The level starts at -1, so the first Show with a real level fills in the sign.
    if (std::exchange(_level, level) != level) {
        UpdateLevel(level, maximumLevel);
    }
    // It changes sides, and can still be read.
    SetFlipped(GetTransform(), mirrored);
    SetFlipped(_board->GetTransform(), mirrored);
}

void UpgradeSign::UpdateLevel(int level, int maximumLevel) {
    ShowNumber(level);
    _level0Root->GetObject().SetActive(level == 0);
    _upgradedRoot->GetObject().SetActive(level > 0 && level < maximumLevel);
    if (level < maximumLevel) {
        // With a maximum of 5, level 1 gives 0.2 and the low colour, 2 gives 0.4 and the middle
        // one, 4 gives 0.8 and the high one.
        const float share = float(level) / float(maximumLevel);
        const engine::Color color = share < 0.33f ? _lowLevelColor : share < 0.66f ? _midLevelColor : _highLevelColor;
        _tens->SetColor(color);
        _ones->SetColor(color);
    }
}

void UpgradeSign::ShowNumber(int number) {
    const bool hasTens = number >= 10;
    _tens->SetEnabled(hasTens);
    _ones->SetEnabled(number > 0);
    _tens->SetSprite(_digits.at(std::size_t(number / 10 % 10)));
    _ones->SetSprite(_digits.at(std::size_t(number % 10)));
    const engine::Vector3 left = _tens->GetTransform().GetLocalPosition();
    // The ones mirror the tens: with tens at x = -0.1 they go to 0.1. A single digit is centred at
    // 0.
    _ones->GetTransform().SetLocalPosition({hasTens ? -left.x : 0, left.y, left.z});
}

void UpgradeSign::UpdateSortingOrder(int order) {
    _board->SetSortingOrder(order);
    _level0Root->SetSortingOrder(order + 1);
    _upgradedRoot->SetSortingOrder(order + 1);
    _tens->SetSortingOrder(order + 2);
    _ones->SetSortingOrder(order + 2);
}

} // namespace vtl
