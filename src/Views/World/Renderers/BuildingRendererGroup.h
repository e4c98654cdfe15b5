#pragma once

#include "Engine/Base/Polygon.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"
#include "Views/World/Renderers/OutlinedSprite.h"

#include <vector>

namespace vtl {

// That of a building: it may grow with its level, and shows one of several sets of accessories, its looks.
class BuildingRendererGroup : public GridObjectRendererGroup {
public:
    FIELDS(GridObjectRendererGroup, _accessoryGroups, _grownSprites)

    int GetAccessoryGroupCount() const { return int(_accessoryGroups.size()); }
    void SetAccessoryIndex(int index); // one that it doesn't have shows none
    // As it grows it gets another picture, further parts, or both.
    void SetLevel(const GridTileProperties& kind, int level);
    engine::Polygon GetOutline(const GridTileProperties& kind, int level) const;

    BuildingImageDefinition GetImageDefinition(const GridTileProperties& kind, const BuildingImageData& data,
                                               BuildingVisibilityFlags context) const override;

protected:
    void ForEachAccessory(const std::function<void(GridObjectRendererGroup&)>& visit) const override;

private:
    struct BuildingAccessoryGroup {
        std::vector<engine::Ref<GridObjectRendererGroup>> accessories;

        RECORD_FIELDS(accessories)
    };

    struct GrownSprite : OutlinedSprite {
        int fromGrowth = 0;

        void VisitFields(engine::FieldBinder& binder) {
            OutlinedSprite::VisitFields(binder);
            BIND_FIELDS(binder, fromGrowth);
        }
    };

    const OutlinedSprite* FindGrownSprite(int growth) const;

    std::vector<BuildingAccessoryGroup> _accessoryGroups;
    std::vector<GrownSprite> _grownSprites; // none if its main one stays as it is
};

} // namespace vtl
