/*
 * Links portals across islands and opens the land around one end once the other end has been
 * reached. The constructor pairs the portals and subscribes to their islands, and from then on
 * every expansion or lock event leads to the same pass over all connections. That pass skips
 * portals already on open land, so repeating it is harmless.
 */
#include "Model/World/Islands/IslandConnectionManager.h"

#include "Engine/Base/Log.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Tiles/PortalBuilding.h"

namespace vtl {

IslandConnectionManager::IslandConnectionManager(const IslandsManager& islands) : _islands(islands) {
    for (const auto& island : islands.GetIslands()) {
        for (PortalBuilding* portal : island->GetGridObjectCollection().FindSpecialBuildings<PortalBuilding>()) {
            Connect(*portal);
        }
        island->LockStateChangedEvent.Subscribe(this, &IslandConnectionManager::OnLockStateChanged);
    }
    // Catches up with what was already open before the subscriptions, for which no event will
    // come.
    UnlockPortalExpansions();
}

void IslandConnectionManager::Connect(PortalBuilding& portal) {
    const Island* target = _islands.GetIsland(portal.GetUnlocksIslandId());
    if (!target) {
        return;
    }
    // If a portal on island A leads to B, its partner is the portal on B that leads to A. Each end
    // gets its own connection, so the pass needs to look in one direction only.
    auto* partner = target->GetGridObjectCollection().FindSpecialBuilding<PortalBuilding>(
        [&](const PortalBuilding& other) { return other.GetUnlocksIslandId() == portal.GetIslandId(); });
    // Stored even without a partner, because IsUnlockable needs only the portal and its target.
    _connections.push_back({&portal, partner});
    if (partner) {
        portal.ExpansionUnlockedEvent.Subscribe(this, &IslandConnectionManager::UnlockPortalExpansions);
    } else {
        engine::Log::Warning("Cannot find matching portal building for {} to {}", engine::ToText(portal.GetIslandId()),
                             engine::ToText(target->GetIslandId()));
    }
}

void IslandConnectionManager::UnlockPortalExpansions() {
    for (const auto& [portal, partner] : _connections) {
        if (partner && !portal->IsOnUnlockedExpansion() && _islands.IsUnlocked(portal->GetIslandId()) &&
            partner->IsOnUnlockedExpansion() && _islands.IsUnlocked(partner->GetIslandId())) {
            portal->UnlockSurroundingExpansions();
        }
    }
}

void IslandConnectionManager::OnLockStateChanged(IslandId, IslandLockState state) {
    if (state == IslandLockState::Unlocked) {
        UnlockPortalExpansions();
    }
}

bool IslandConnectionManager::IsUnlockable(IslandId id) const {
    return std::ranges::any_of(_connections, [&](const Connection& connection) {
        return connection.portal->GetIslandId() == id && _islands.IsUnlocked(connection.portal->GetUnlocksIslandId());
    });
}

PortalBuilding* IslandConnectionManager::GetConnectedPortalBuilding(const PortalBuilding& portal) const {
    // Compares addresses, so a copy of a portal is not found.
    const auto found = std::ranges::find(_connections, &portal, &Connection::portal);
    return found == _connections.end() ? nullptr : found->partner;
}

} // namespace vtl
