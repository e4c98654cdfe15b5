#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Model/World/Grid/IGridObject.h"

#include <functional>
#include <memory>

namespace vtl {

class AnyBuilding;
class BuildableIsland;
struct AnyBuildingProperties;

// Why a building can't stand somewhere.
enum class PlacementObstacle { None, WrongGround, LockedLand, Occupied, Tutorial };

// Follows the player's finger while a building is placed or moved. It is on no grid and in no save.
class BuildingPreview : public IGridObject {
public:
    using PlacementCondition = std::function<bool(const BuildingPreview&)>;

    // The original is the building that is being moved; null for a new one.
    BuildingPreview(const AnyBuildingProperties& properties, std::shared_ptr<AnyBuilding> original,
                    const GridArea& area, bool isFlipped, BuildableIsland& island, BuildingSource source,
                    const BuildingImageData& imageData);
    StorageDictionary Serialize() override; // an error

    engine::Event<> TutorialPlacementConditionDelegateChangedEvent;

    GameContext GetGameContext() const override;
    const GridTileProperties& GetProperties() const override;
    GridArea GetArea() const override { return _area; }
    bool IsFlipped() const override { return _isFlipped; }
    const std::string& GetUniqueIdentifier() const override;
    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::None; }
    BaseIsland* GetBaseIsland() const override;

    const AnyBuildingProperties& GetBuildingProperties() const { return _properties; }
    const std::shared_ptr<AnyBuilding>& GetOriginalBuilding() const { return _original; }
    BuildingSource GetBuildingSource() const { return _source; }
    const BuildingImageData& GetBuildingImageData() const { return _imageData; }
    int GetBoostTiles() const; // the reach of a landmark, otherwise 0

    PlacementObstacle GetObstacle() const;
    bool CanPlace() const { return GetObstacle() == PlacementObstacle::None; }
    // Or needs none.
    bool HasRoad() const;
    bool HasPower() const;
    bool HasTunnel() const;
    void SetTutorialPlacementCondition(PlacementCondition condition); // or none

    void AddToIsland(BaseIsland*) override {}
    void Destroy() override {}
    void MoveTo(GridIndex index, bool flipped) override; // nothing at all happens if it is there already
    void Flip(bool flipped) override;                    // if its kind can be mirrored

private:
    const AnyBuildingProperties& _properties;
    std::shared_ptr<AnyBuilding> _original;
    GridArea _area;
    bool _isFlipped;
    BuildableIsland& _island;
    BuildingSource _source;
    BuildingImageData _imageData;
    PlacementCondition _condition;
};

} // namespace vtl
