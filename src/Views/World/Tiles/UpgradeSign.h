#pragma once

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"

#include <vector>

namespace vtl {

// A small board in front of a building: an arrow while it has no upgrade yet, then its level. The number is made of
// sprites, so that a thousand signs are drawn together with their buildings.
class UpgradeSign : public engine::Component {
public:
    FIELDS(engine::Component, _board, _level0Root, _upgradedRoot, _tens, _ones, _digits, _lowLevelColor, _midLevelColor,
           _highLevelColor)

    void Show(bool mirrored, int level, int maximumLevel);
    void Hide() { GetObject().SetActive(false); }
    void UpdateSortingOrder(int order);

private:
    void UpdateLevel(int level, int maximumLevel);
    void ShowNumber(int number);

    engine::Ref<engine::SpriteRenderer> _board, _level0Root, _upgradedRoot;
    engine::Ref<engine::SpriteRenderer> _tens, _ones;
    SpriteFrames _digits;
    engine::Color _lowLevelColor, _midLevelColor, _highLevelColor;
    int _level = -1;
};

} // namespace vtl
