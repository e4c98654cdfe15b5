#pragma once

#include "Views/UI/Effects/FlutteringImageSystem.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <vector>

namespace vtl {

class BuildingPack;
class Game;

// One tile of a pack. Legendary buildings stand out.
class BuildingPackElementView : public engine::Component {
public:
    FIELDS(engine::Component, _rewardImage, _gradient, _specialColors, _legendary, _boostText, _fluttering)

    void Initialize(const RewardImageData& data, const GradientColors& colors, PopupManager& popups);

private:
    engine::Ref<RewardImage> _rewardImage;
    engine::Ref<UIGradient> _gradient;
    GradientColors _specialColors;
    engine::Ref<engine::SceneObject> _legendary;
    engine::Ref<VTLText> _boostText;
    engine::Ref<FlutteringImageSystem> _fluttering;
};

// What a pack holds, as a mosaic: the more something matters, the larger its tile.
class BuildingPackGridLayout : public engine::Component {
public:
    FIELDS(engine::Component, _columns, _cellSize, _spacing, _maxScaleFactor)

    void Initialize(const BuildingPack& pack, const Game& game); // takes the size of the mosaic
    bool HasRoomAtLowerRight(engine::Vector2 size) const;        // of its full width

private:
    engine::Vector2 Measure(int columns, int rows) const;

    int _columns = 6;
    engine::Vector2 _cellSize{100, 100}, _spacing;
    float _maxScaleFactor = 1.5f;
    std::vector<engine::Vector2> _lowerRightCorners; // of the tiles
};

} // namespace vtl
