/*
 * Shows one island and what the player can do with it. OnPopupOpen finds the island, then the
 * portal, then the ContentType, and fills the views from these; OnPopupOpened adds the sound and
 * the tooltip once the popup is up. A purchase goes from a price button to Unlock, which starts
 * the process and closes the popup. Much of the code relies on the ContentType to know which of
 * the island and portal pointers are set.
 */
#include "Views/Screens/Islands/IslandPopup.h"

#include "Definitions/Buildings/SpecialTiles.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Processes/CurrencyUpspeedableProcess.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/OverworldManager.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Views/Screens/Common/Processes/UpspeedableProcessView.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Store/PurchaseButton.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"
#include "Views/UI/Widgets/LockIconViews.h"
#include "Views/World/Map/IslandIconView.h"

#include <algorithm>
#include <functional>

namespace vtl {

using Localization::Key;

void IslandPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _header, _eventHeader, _islandIconView, _lock, _surfaces, _surfaceTemplate, _lockedTooltip);
    BIND_FIELDS(binder, _unlockRoot, _instantButton, _timedButton, _unlockingRoot, _processView);
    BIND_FIELDS(binder, _unlockedRoot, _unavailableRoot, _promise, _celebration);
}

void IslandPopup::OnInitialized() {
    // Made once and used for every opening; the elements go back to it through PushAll.
    _surfacePool.emplace(*_surfaceTemplate, GetObject());
}

void IslandPopup::OnPopupOpen(IslandPopupRequest& request) {
    BaseIsland* island = GetIslands().GetBaseIsland(request.GetIslandId());
    // Gives null for a missing island and for one that is not an Island, such as a visited one.
    _ownIsland = dynamic_cast<Island*>(island);
    // A portal named by the request wins. One is searched for only when the request has none and
    // the island exists.
    _portal = request.GetPortalBuilding() || !island ? request.GetPortalBuilding() : FindOwnPortal(*island);
    // Reads _ownIsland and _portal, so both must be set by now.
    _content = ChooseContent(island);

    // With BuildingLocked the prices can be seen but not used. Both of these types are chosen only
    // when _ownIsland is set, which ShowPrices relies on.
    const bool hasPrices = _content == ContentType::Unlock || _content == ContentType::BuildingLocked;
    auto& events = GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager();
    RefillAfter(events.GetQuery(LiveOpsEventType::Island).ActiveEventChangedEvent);
    _islandIconView->Initialize(GetIslands(), request.GetIslandId());
    // Done even without an island, so that the surfaces of the one shown before do not stay.
    _surfacePool->PushAll();
    if (island) {
        ShowSurfaceTypes(*island);
    }
    _unlockRoot->SetActive(hasPrices);
    std::shared_ptr<LiveOpsEvent> sale;
    if (hasPrices) {
        ShowPrices(events);
        // The sales can be read only after ShowPrices has set up the buttons. The header takes the
        // one that ends first.
        sale = GetEventWithFirstEndTime({_timedButton->GetSale(), _instantButton->GetSale()});
    }
    _eventHeader->Show(sale.get(), PopupHeaderStyleType::Rounded_White);
    ShowContent(island);
}

void IslandPopup::OnPopupOpened() {
    // ShowContent has switched this on only for an unlocked island that was never opened.
    if (_celebration->IsActive()) {
        AudioManager::PlayClip(Clip::NewBuilding);
    }
    // Both the text and the "show me" action use the portal unchecked, so without one there is no
    // tooltip.
    if (_content == ContentType::BuildingLocked && _portal) {
        _lockedTooltip->Initialize({DescribeTheWay(), Key("show_me"), {this, &IslandPopup::OnShowMeClicked}});
        _lockedTooltip->GetTooltipDisplayHandler().Show();
    }
}

void IslandPopup::OnPopupClosed() {
    _eventHeader->Hide();
    _islandIconView->Deinitialize();
    _processView->Deinitialize();
    _lockedTooltip->Deinitialize();
    _portal = nullptr;
}

BaseIslandsManager& IslandPopup::GetIslands() const {
    return GetGame().Get<OverworldManager>().GetCurrentIslandsManager();
}

// Prefers the first portal that leads to an unlocked island. With portals to a locked A and an
// unlocked B it returns the one to B; if both are locked, the first one; with no portals, null.
std::shared_ptr<PortalBuilding> IslandPopup::FindOwnPortal(const BaseIsland& island) const {
    const auto portals = island.GetGridObjectCollection().FindSpecialBuildings<PortalBuilding>();
    const auto homeward = std::ranges::find_if(portals, [this](const PortalBuilding* portal) {
        return GetIslands().IsUnlocked(portal->GetUnlocksIslandId());
    });
    return portals.empty() ? nullptr : Share(homeward != portals.end() ? **homeward : *portals.front());
}

// The order of the checks matters. Unlocked is tested before _ownIsland, so a visited island that
// is unlocked can still be opened, and one that is not ends up as Locked, without prices.
IslandPopup::ContentType IslandPopup::ChooseContent(const BaseIsland* island) const {
    if (!island) {
        return ContentType::Unavailable;
    }
    if (GetIslands().IsUnlocked(island->GetIslandId())) {
        return ContentType::Unlocked;
    }
    if (!_ownIsland) {
        return ContentType::Locked;
    }
    if (_ownIsland->GetLockState() == IslandLockState::Unlocking) {
        return ContentType::Unlocking;
    }
    // The portal has to stand on another island and on unlocked land. One found by FindOwnPortal
    // stands on this very island, so it leads to BuildingLocked.
    const bool isAtPortal = _portal && _portal->GetBaseIsland() != island && _portal->IsOnUnlockedExpansion();
    return isAtPortal ? ContentType::Unlock : ContentType::BuildingLocked;
}

void IslandPopup::ShowContent(const BaseIsland* island) {
    const bool isUnlocking = _content == ContentType::Unlocking, isUnlocked = _content == ContentType::Unlocked;
    _unlockingRoot->SetActive(isUnlocking);
    _unlockedRoot->SetActive(isUnlocked);
    _unavailableRoot->SetActive(_content == ContentType::Unavailable || _content == ContentType::Locked);
    const bool isNew = isUnlocked && _ownIsland && !_ownIsland->HasBeenOpened();
    // Hidden for BuildingLocked and for an unlocked island that has been opened before; shown in
    // all other cases.
    _promise->SetActive(_content != ContentType::BuildingLocked && (isNew || !isUnlocked));
    _celebration->SetActive(isNew);

    _header->SetTitle(island ? island->GetIslandName() : Key("quorvel.coming"));
    const bool showsLock = island && !isUnlocked;
    _header->SetSubtitle(showsLock ? Key(isUnlocking ? "unlocking_verb" : "locked") : LocalizedString());
    showsLock ? _lock->Show(isUnlocking, isUnlocking) : _lock->Hide();

    _lockedTooltip->Deinitialize();
    // A refill can find the process finished, so the old view is dropped before a new one is set
    // up.
    _processView->Deinitialize();
    if (isUnlocking) {
        _processView->Initialize(_ownIsland->GetUnlockUpspeedableProcess(),
                                 IIconSettings::Island(island->GetIslandId()), {this, [this] { ClosePopup(); }});
    }
}

// The shares are copied to be sorted, largest first: 0.2, 0.5 and 0.3 are shown as 0.5, 0.3, 0.2.
void IslandPopup::ShowSurfaceTypes(const BaseIsland& island) {
    const auto& shares = island.GetIsometricGrid().GetSurfaceTypePercentages();
    std::vector<std::pair<SurfaceType, float>> sorted(shares.begin(), shares.end());
    std::ranges::stable_sort(sorted, std::greater(), &std::pair<SurfaceType, float>::second);
    for (const auto& [type, share] : sorted) {
        _surfacePool->Pop(*_surfaces).Initialize(type, share);
    }
}

void IslandPopup::ShowPrices(LiveOpsEventQueryManager& events) {
    const auto offer = [&](PurchaseButton& button, bool isInstant, LocalizedString duration) {
        // The island and the flag are captured by value, as they are locals that end with this
        // call.
        const auto getPrice = [&events, island = _ownIsland, isInstant] {
            return GetIslandPrice(events, isInstant ? island->GetInstantPrice() : island->GetTimedPrice(), isInstant);
        };
        button.Show({.getPrice = getPrice,
                     .onBuy = [this, isInstant](const Currency& price) { Unlock(price, isInstant); },
                     .upperText = std::move(duration),
                     .isInteractable = _content == ContentType::Unlock});
    };
    const auto duration = engine::TimeSpan::FromSeconds(_ownIsland->GetUnlockDurationSeconds());
    offer(*_timedButton, false, Localization::TimeSpan(duration, true));
    offer(*_instantButton, true, Key("instant"));
}

// Needs a portal. The full directions fit only a portal on this island whose other end is known;
// otherwise a general text is used.
LocalizedString IslandPopup::DescribeTheWay() const {
    const BaseIsland* otherEnd = GetIslands().GetBaseIsland(_portal->GetUnlocksIslandId());
    if (_portal->GetBaseIsland() != _ownIsland.Get() || !otherEnd) {
        return Key("expansion_building_locked");
    }
    return Localization::Format(
        Key("island_unlock_instructions4"),
        {_ownIsland->GetIslandName(), _portal->GetPortalBuildingProperties().localizedName, otherEnd->GetIslandName()});
}

void IslandPopup::Unlock(const Currency& price, bool instant) {
    _ownIsland->StartUnlocking(price, instant);
    ClosePopup();
}

// Asks again whether the island is unlocked, and does nothing if it is not.
void IslandPopup::OnOpenIslandClicked() {
    if (const IslandId id = GetRequest().GetIslandId(); GetIslands().IsUnlocked(id)) {
        GetIslands().OpenIsland(id);
        ClosePopup();
    }
}

void IslandPopup::OnShowMeClicked() {
    const auto& islands = GetGame().Get<IslandsManager>();
    AnimationBuilder way;
    // On an unlocked island the way is the nearest expansion to unlock toward the portal.
    // Otherwise it is the portal at the other end, which is then pressed. If neither is found, the
    // builder stays empty and nothing is played.
    if (islands.IsUnlocked(_portal->GetIslandId())) {
        way = GameAnimationFactory::TryShowNearestUnlockableExpansionForGridObject(*_portal);
    } else if (PortalBuilding* otherEnd = islands.GetConnectedPortalBuilding(*_portal)) {
        way = ShowGridObjectAnimationBuilder(*otherEnd, &PortalBuilding::OnPressed);
    }
    if (way) {
        GetGame().Get<GameAnimationQueue>().PlayAnimation(std::move(way));
    }
}

} // namespace vtl
