#pragma once

#include "Engine/Base/Ref.h"
#include "Foundation/Grid/GridArea.h"
#include "Model/Tutorials/Tutorial.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

class AnyBuilding;
class RoadBuilderProcess;
class RoadPreview;

// Where a tutorial wants roads.
struct RoadTutorialData {
    std::vector<GridIndex> tiles;      // in the order in which they are laid
    GridArea area;                     // around them, if the tutorial shows one
    engine::Ref<AnyBuilding> building; // that they are for, if any
};

// Has the player draw roads on tiles that it has chosen. Its state follows from the drafts; the road builder can't be
// cancelled meanwhile.
class RoadTutorial : public Tutorial {
public:
    using Tutorial::Tutorial;

    const RoadTutorialData& GetTutorialData() const { return _data; } // while it runs
    std::size_t GetLaidCount() const;                                 // of its tiles, up to the first without a draft
    std::optional<GridIndex> GetNextTile() const;                     // none once all have one
    RoadType GetCurrentRoadType() const;                              // None without a road builder

    bool CanCancelChanges() const override { return false; }

protected:
    virtual std::optional<RoadTutorialData> FindTutorialData(BuildableIsland& island) const = 0;
    // After every change of the road builder.
    virtual void UpdateState() = 0;

    RoadBuilderProcess* GetProcess() const; // null unless the player draws roads
    bool IsRoadBuilding() const { return GetProcess() != nullptr; }
    std::shared_ptr<RoadPreview> GetRoadPreview(GridIndex tile) const;            // may be null
    static bool IsValidArea(const BuildableIsland& island, const GridArea& area); // free, unlocked land
    static std::optional<GridArea> FindValidArea(const BuildableIsland& island, GridSize size);

    bool HasMetHardStartRequirements() override;
    void OnIslandOpened(BuildableIsland& island) override;
    void OnIslandClosed() override { _whileDrawing.Clear(); }
    void OnDeinitialized() override { _data = {}; }

private:
    bool UpdateTutorialData();
    void FollowProcess(RoadBuilderProcess& process);

    RoadTutorialData _data;
    Subscriptions _whileDrawing;
};

} // namespace vtl
