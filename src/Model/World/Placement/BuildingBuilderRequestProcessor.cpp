/*
 * Routes a request to place or move a building to the island whose builder should open. With an
 * island shown, RequestBuildingBuilder checks context and surface, then looks for better land
 * elsewhere, then at the money; with none, RequestFromAfar picks an island itself. Travel goes
 * through the animation queue, whose action opens the builder, and dead ends become popups. No
 * progress is stored here: callbacks that need the request share its ownership.
 */
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Islands/SurfaceNames.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Sales/SalePrice.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"

namespace vtl {
namespace {

// The surface test needs only one bit in common: a grid mask of 0b011 and a surfaceType of 0b010
// overlap, while 0b100 does not. Whether there is room is not asked here.
bool CanTake(const BaseIsland& island, const AnyBuildingProperties& kind) {
    return island.GetGameContext() == kind.context &&
           (island.GetIsometricGrid().GetSurfaceTypeMask() & kind.surfaceType) != SurfaceType::None;
}

// The building, and the map on which other islands lie.
auto GetIcon(const BuildingBuilderRequest& request) {
    const BuildingImageData& look = request.GetBuildingImageData();
    return IIconSettings::Building(request.GetBuildingProperties(), look.accessoryIndex, look.level,
                                   UISpriteType::WorldMap);
}

LandToBuildOn FindLand(const BuildableIsland& island, const AnyBuildingProperties& kind) {
    return CanTake(island, kind) ? island.GetBuildingBuilder().FindLandFor(kind) : LandToBuildOn::None;
}

} // namespace

void BuildingBuilderRequestProcessor::RequestBuildingBuilder(const std::shared_ptr<BuildingBuilderRequest>& request,
                                                             bool allowBuildIfCannotAfford) {
    BuildableIsland* island = GetShownIsland();
    const AnyBuildingProperties& kind = request->GetBuildingProperties();
    // The second half sends a Default building away from an island of another context, but not the
    // reverse: an event building asked for on a Default island fails CanTake below and gets the
    // surface popup.
    if (!island || (kind.context == GameContext::Default && island->GetGameContext() != kind.context)) {
        RequestFromAfar(request); // what is bought on the island of an event may be for the city
    } else if (!CanTake(*island, kind)) {
        ShowUnavailableSurface(*request);
    } else if (Island* other = FindBetterIsland(island, kind)) {
        // Reached only if another island has better land. If none has, the chain goes on, and the
        // builder opens here even when FindLand gave None.
        ShowFullIsland(request, *other);
    } else if (!allowBuildIfCannotAfford && !_balance.CanAfford(request->GetPrice())) {
        // The retry runs the whole chain again, as the shown island may have changed by then; the
        // true only skips the money check.
        const engine::Callback<> tryAgain(this, [this, request] { RequestBuildingBuilder(request, true); });
        const Currency goldForAll =
            GetBuildingPrice(_liveOps, kind, Currency::GoldCurrency(kind.goldCostAtMax), true).now;
        _popups.RequestInActiveSequence(
            std::make_shared<NotEnoughCurrencyPopupRequest>(request->GetPrice(), goldForAll.GetValue(), tryAgain));
    } else {
        OpenBuilder(*island, request);
    }
}

void BuildingBuilderRequestProcessor::RequestMove(AnyBuilding& building) {
    auto* island = building.TryGetIsland<BuildableIsland>();
    if (!island) {
        return;
    }
    const auto request = std::make_shared<MoveBuildingBuilderRequest>(building);
    if (island == GetShownIsland()) {
        OpenBuilder(*island, request);
    } else {
        // During a visit GetShownIsland is null, so even a building on the island left open at
        // home takes this way. shared_from_this needs the building to be owned by a shared_ptr.
        const engine::Callback<> open(this, [this, island, request] { OpenBuilder(*island, request); });
        _animations.PlayAnimation(
            AnimationData{.island = island, .gridObject = building.shared_from_this(), .action = open});
    }
}

BuildableIsland* BuildingBuilderRequestProcessor::GetShownIsland() const {
    return _isOnAVisit() ? nullptr : dynamic_cast<BuildableIsland*>(_islands.GetCurrentIsland());
}

void BuildingBuilderRequestProcessor::OpenBuilder(BuildableIsland& island,
                                                  const std::shared_ptr<BuildingBuilderRequest>& request) {
    const auto popup = std::make_shared<BuildConfirmPopupRequest>(island.GetBuildingBuilder(), request, true);
    // Requested before the others are closed, because the popup itself marks which ones lie below
    // it.
    _popups.RequestInActiveSequence(popup);
    _popups.CloseAllPopupsBelow(popup, false);
}

void BuildingBuilderRequestProcessor::RequestFromAfar(const std::shared_ptr<BuildingBuilderRequest>& request) {
    const AnyBuildingProperties& kind = request->GetBuildingProperties();
    // With no shown island the search starts from None, so land for sale is enough to win. If that
    // finds nothing, an unlocked island of fitting context and surface will do, though it has no
    // land.
    Island* island = FindBetterIsland(nullptr, kind);
    if (!island) {
        island = _islands.FindUnlockedIsland([&](const Island& any) { return CanTake(any, kind); });
    }
    island ? GoToBuilder(*island, request) : ShowUnavailableSurface(*request);
}

// Free land comes before land for sale, and then the last island that the player has seen.
Island* BuildingBuilderRequestProcessor::FindBetterIsland(const BuildableIsland* shown,
                                                          const AnyBuildingProperties& kind) const {
    // The shown island sets the mark to beat. If it has land for sale, another with land for sale
    // does not win, but one with free land does; if it has free land itself, no other is searched
    // and the result is null.
    LandToBuildOn best = shown ? FindLand(*shown, kind) : LandToBuildOn::None;
    Island* found = nullptr;
    const auto compare = [&](Island* island) {
        if (best != LandToBuildOn::Free && island && island->IsUnlocked() && island != shown) {
            if (const auto land = FindLand(*island, kind); land > best) {
                best = land;
                found = island;
            }
        }
    };
    // Tried first because a tie keeps the earlier find. The loop meets this island again, but
    // equal land does not replace it.
    compare(_islands.GetIsland(_islands.GetLastOpenedIsland()));
    for (const auto& island : _islands.GetIslands()) {
        compare(island.get());
    }
    return found;
}

void BuildingBuilderRequestProcessor::GoToBuilder(Island& island,
                                                  const std::shared_ptr<BuildingBuilderRequest>& request) {
    // The island is held by reference, so it must still exist when the animation runs its action.
    const engine::Callback<> open(this, [this, &island, request] { OpenBuilder(island, request); });
    _animations.PlayAnimation(AnimationData{.island = &island, .action = open});
}

void BuildingBuilderRequestProcessor::ShowFullIsland(const std::shared_ptr<BuildingBuilderRequest>& request,
                                                     Island& other) {
    using namespace Localization;
    const engine::Callback<> go(this, [this, request, &other] { GoToBuilder(other, request); });
    auto popup = std::make_shared<GenericPopupRequest>("full_island");
    popup
        ->SetTexts(request->GetBuildingProperties().localizedName,
                   Format(Key("island_is_full"), {other.GetIslandName()}))
        .SetLeftButton({.text = Key("show_me"), .action = go})
        .SetRightButton(Key("perhaps_later"))
        .SetIcon(GetIcon(*request));
    _popups.RequestInActiveSequence(std::move(popup));
}

void BuildingBuilderRequestProcessor::ShowUnavailableSurface(const BuildingBuilderRequest& request) {
    using namespace Localization;
    const AnyBuildingProperties& kind = request.GetBuildingProperties();
    const LocalizedString surface = GetLocalizedName(kind.surfaceType);
    // Copies just the context, as the request is only borrowed here and may be gone when the
    // button is pressed. An island is closed only for a Default building; for an event building it
    // stays open.
    const engine::Callback<> explore(this, [this, context = kind.context] {
        if (context == GameContext::Default) {
            _islands.CloseCurrentIsland();
        }
        _popups.CloseAllOpenPopups(true);
    });
    auto popup = std::make_shared<GenericPopupRequest>("unavailable_surface");
    popup
        ->SetTexts(kind.localizedName, Format(Key("no_x_available_explore"), {surface}),
                   Format(Key("has_to_be_built_on_x"), {surface}))
        .SetLeftButton({.text = Key("explore"), .action = explore})
        .SetRightButton(Key("perhaps_later"))
        .SetIcon(GetIcon(request));
    _popups.RequestInActiveSequence(std::move(popup));
}

} // namespace vtl
