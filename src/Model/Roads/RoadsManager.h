#pragma once

#include "Definitions/Roads/RoadsManagerProperties.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/XPLevel/XPLevelRequirement.h"

#include <memory>
#include <vector>

namespace vtl {

struct RoadUnlockStatus {
    RoadType roadType;
    int sortOrder;
    std::unique_ptr<XPLevelRequirement> levelRequirement;
    bool showWhenLocked;
};

// Which kinds of road the player may build. They come with levels or as rewards, and are new until the player has
// looked at them.
class RoadsManager : public engine::Subscriber, public IStorable {
public:
    RoadsManager(StorageDictionary storage, const RoadsManagerProperties& properties, XPLevel& xpLevel);
    StorageDictionary Serialize() override;

    engine::Event<RoadType> RoadUnlockedEvent;
    engine::Event<> NewRoadTypesChangedEvent;
    engine::Event<> RoadTypeSeenEvent;

    bool IsRoadTypeUnlocked(RoadType type) const { return (_unlocked & type) == type; }
    bool IsNewRoadType(RoadType type) const { return type != RoadType::None && (_new & type) == type; }
    void UnlockRoadType(RoadType type); // one kind, no crossing
    void RoadTypeSeen(RoadType type);

    // For the road picker: what can be built there, and what will be one day. None stands for taking roads away.
    std::vector<const RoadUnlockStatus*> GetSortedRoads(GameContext context) const;
    bool HasNewRoads(GameContext context) const;
    // What the level brings that the player doesn't have yet.
    std::vector<RoadType> GetRoadTypesUnlockedAtLevel(int level) const;

private:
    void EvaluateRoads();
    void SortRoads();

    StorageDictionary _storage;
    const RoadsManagerProperties& _properties;
    std::vector<std::unique_ptr<RoadUnlockStatus>> _roads; // sorted
    RoadType _unlocked;
    RoadType _new;
};

} // namespace vtl
