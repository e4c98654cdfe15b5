#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Engine/Base/Subscriber.h"

#include <vector>

namespace vtl {

class IslandsManager;
class PortalBuilding;

// Pairs each portal with the one that leads back. Whoever reaches a portal gets the land around the other end for free.
class IslandConnectionManager : public engine::Subscriber {
public:
    explicit IslandConnectionManager(const IslandsManager& islands);

    bool IsUnlockable(IslandId id) const;
    PortalBuilding* GetConnectedPortalBuilding(const PortalBuilding& portal) const; // null if none leads back

private:
    struct Connection {
        PortalBuilding* portal;
        PortalBuilding* partner; // may be null
    };

    void Connect(PortalBuilding& portal);
    void UnlockPortalExpansions();
    void OnLockStateChanged(IslandId id, IslandLockState state);

    const IslandsManager& _islands;
    std::vector<Connection> _connections;
};

} // namespace vtl
