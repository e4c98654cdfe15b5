#pragma once

#include "Definitions/Roads/RoadsManagerProperties.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"

#include <deque>
#include <vector>

namespace vtl {

// A kind of road as the road picker shows it.
struct RoadUnlockStatus {
    RoadUnlockStatus(const RoadUnlockProperties& unlock, XPLevel& xpLevel)
        : roadType(unlock.roadType),
          sortOrder(unlock.sortOrder),
          levelRequirement(xpLevel, unlock.unlockLevel) {}

    RoadType roadType;
    int sortOrder;
    XPLevelRequirement levelRequirement; // a negative level for what comes as a reward only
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
    void UnlockReachedRoads();

    StorageDictionary _storage;
    const RoadsManagerProperties& _properties;
    std::deque<RoadUnlockStatus> _roads; // requirements stay where they are
    RoadType _unlocked;
    RoadType _new;
};

} // namespace vtl
