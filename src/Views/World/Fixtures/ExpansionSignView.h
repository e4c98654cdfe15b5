#pragma once

#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/World/Tiles/GridTileView.h"

namespace vtl {

// Marks land that is for sale.
class ExpansionSignView : public GridTileView {
public:
    FIELDS(GridTileView, _animatedSprite, _regularLandSprites, _regularWaterSprites)

    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

private:
    void UpdateSprites(); // from the first one, also when a sale of land begins or ends

    engine::Ref<AnimatedSprite> _animatedSprite;
    SpriteFrames _regularLandSprites, _regularWaterSprites;
};

} // namespace vtl
