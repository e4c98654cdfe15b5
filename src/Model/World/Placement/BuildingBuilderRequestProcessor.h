#pragma once

#include "Engine/Base/Subscriber.h"

#include <functional>
#include <memory>
#include <utility>

namespace vtl {

class AnyBuilding;
class Balance;
class BuildableIsland;
class BuildingBuilderRequest;
class GameAnimationQueue;
class Island;
class IslandsManager;
class LiveOpsEventQueryManager;
class PopupManager;
struct AnyBuildingProperties;

// Where every building to place comes in, from a shop, a deal, the warehouse or its own popup: finds an island that can
// take it, leads the player there and opens that island's builder.
class BuildingBuilderRequestProcessor : public engine::Subscriber {
public:
    BuildingBuilderRequestProcessor(IslandsManager& islands, PopupManager& popups, const Balance& balance,
                                    LiveOpsEventQueryManager& liveOps, GameAnimationQueue& animations,
                                    std::function<bool()> isOnAVisit)
        : _islands(islands),
          _popups(popups),
          _balance(balance),
          _liveOps(liveOps),
          _animations(animations),
          _isOnAVisit(std::move(isOnAVisit)) {}

    // Unless it is allowed, a player without the money is asked to get it first.
    void RequestBuildingBuilder(const std::shared_ptr<BuildingBuilderRequest>& request, bool allowBuildIfCannotAfford);
    void RequestMove(AnyBuilding& building); // leads to its island first

private:
    BuildableIsland* GetShownIsland() const; // null on the map and on a visit
    void OpenBuilder(BuildableIsland& island, const std::shared_ptr<BuildingBuilderRequest>& request);
    void RequestFromAfar(const std::shared_ptr<BuildingBuilderRequest>& request);
    // Null if there is none with better land for it than the shown one, which may be null.
    Island* FindBetterIsland(const BuildableIsland* shown, const AnyBuildingProperties& kind) const;
    void GoToBuilder(Island& island, const std::shared_ptr<BuildingBuilderRequest>& request);
    void ShowFullIsland(const std::shared_ptr<BuildingBuilderRequest>& request, Island& other);
    void ShowUnavailableSurface(const BuildingBuilderRequest& request);

    IslandsManager& _islands;
    PopupManager& _popups;
    const Balance& _balance;
    LiveOpsEventQueryManager& _liveOps;
    GameAnimationQueue& _animations;
    std::function<bool()> _isOnAVisit; // behind which the island at home stays open
};

} // namespace vtl
