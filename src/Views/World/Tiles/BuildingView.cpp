/*
 * Keeps what is seen of a building in step with its model. Initialize collects the parts,
 * subscribes to the building's events and then applies the current state by hand; after that the
 * handlers refresh the look, icons, sign, particles and yard. A yard stands while the building is
 * locked or under construction, and hides the building's own renderers. Changes in sorting order
 * or mirroring replace the yard, while the upgrade sign is kept and updated. The switches for
 * level icons and upgrade signs are shared by all views.
 */
#include "Views/World/Tiles/BuildingView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/World/BuildingComponents/BuildingViewComponent.h"
#include "Views/World/BuildingImages/BuildingParticles.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Overlays/OverlayLink.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Renderers/BuildingRendererGroup.h"
#include "Views/World/Tiles/UpgradeSign.h"
#include "Views/World/Yards/ConstructionYardAnimationView.h"

#include <ranges>
#include <utility>

namespace vtl {

namespace {

// Lives as an application service, so that each view reads the same switches and can subscribe to
// the same events. It is added on first use, with both switches off.
struct BuildingViewSwitches {
    static BuildingViewSwitches& Get() { return engine::Application::Get().GetOrAddService<BuildingViewSwitches>(); }

    bool areLevelIconsActive = false;
    bool areUpgradeSignsHidden = false;
    engine::Event<bool> levelIconsToggled;
    engine::Event<> upgradeSignsToggled;
};

// Lifts the sign above its building: at a sorting order of 40 the sign gets 50.
constexpr int UpgradeSignSortingOffset = 10;

} // namespace

bool BuildingView::AreLevelIconsActive() {
    return BuildingViewSwitches::Get().areLevelIconsActive;
}

bool BuildingView::AreUpgradeSignsHidden() {
    return BuildingViewSwitches::Get().areUpgradeSignsHidden;
}

void BuildingView::ToggleLevelIcons(bool active) {
    // The exchange stores the new value before the event is raised, so listeners that ask for the
    // switch already see it. Setting the same value again raises nothing.
    if (std::exchange(BuildingViewSwitches::Get().areLevelIconsActive, active) != active) {
        ToggleLevelIconEvent().Raise(active);
    }
}

void BuildingView::ToggleUpgradeSigns(bool hidden) {
    if (std::exchange(BuildingViewSwitches::Get().areUpgradeSignsHidden, hidden) != hidden) {
        ToggleUpgradeSignEvent().Raise();
    }
}

engine::Event<bool>& BuildingView::ToggleLevelIconEvent() {
    return BuildingViewSwitches::Get().levelIconsToggled;
}

engine::Event<>& BuildingView::ToggleUpgradeSignEvent() {
    return BuildingViewSwitches::Get().upgradeSignsToggled;
}

void BuildingView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                              const GridTileViewIslandViewDependencies& islandDependencies) {
    // The building and the parts are set before the base class is initialized, because hooks such
    // as OnHiddenChanged use them without a null check.
    _building = &dynamic_cast<AnyBuilding&>(tile);
    _plingManager = &GetPart<PlingManager>();
    _gridTileIconManager = &GetPart<GridTileIconManager>();
    _collider = &GetPart<engine::PolygonCollider>();
    _maxLevelParticlesView = &GetPart<BuildingParticlesView>();

    _gridTileIconManager->Initialize(islandDependencies.overlayManager);
    GetPart<CurrencyAnimationSource>().Initialize(*_building);
    _maxLevelParticlesView->Initialize(GetRendererGroup(), tile.GetArea().size);
    UpdateLook();
    GridTileView::Initialize(tile, dependencies, islandDependencies);
    InitializeComponents();
    Follow(*_building);
    // The subscriptions report only later changes, so the present state and road are applied here.
    // The call is virtual: a derived view's OnStateChanged runs during this Initialize.
    OnStateChanged(*_building, _building->GetState());
    OnHasRoadChanged(_building->HasRoad());
}

void BuildingView::InitializeComponents() {
    std::vector<BuildingViewComponent*> components;
    GetObject().CollectComponents(components);
    for (BuildingViewComponent* component : std::views::reverse(components)) {
        // A component that declines this building is removed from the object. One that accepts is
        // given the sorting order now, since OnSortingOrderChanged reaches only those already in
        // the list.
        if (component->TryInitialize(*_building, {*this, *_gridTileIconManager, *_plingManager, GetPlingParent()})) {
            component->SetSortingOrder(_sortingOrder);
            _buildingViewComponents.emplace_back(component);
        } else {
            component->Destroy();
        }
    }
}

void BuildingView::Follow(AnyBuilding& building) {
    building.StateChangedEvent.Subscribe(this, &BuildingView::OnStateChanged);
    building.StatsChangedEvent.Subscribe(this, &BuildingView::OnStatsChanged);
    building.HasRoadChangedEvent.Subscribe(this, &BuildingView::OnHasRoadChanged);
    building.UpgradeStartedEvent.Subscribe(this, &BuildingView::OnUpgradeStarted);
    building.UpgradeFinishedEvent.Subscribe(this, &BuildingView::OnUpgradeFinished);
    building.ConstructionRewardEarnedEvent.Subscribe(this, &BuildingView::OnConstructionRewardEarned);
    building.ConstructionFinishedEvent.Subscribe(this,
                                                 [] { AudioManager::PlayClip(Clip::ConstructionFinished, true); });
    building.AccessoryIndexChangedEvent.Subscribe(this, [this](AnyBuilding&, int, int) { UpdateLook(); });
}

bool BuildingView::IsInState(BuildingState state) const {
    return _building->GetState() == state;
}

void BuildingView::OnStateChanged(AnyBuilding&, BuildingState) {
    ToggleLockedState();
    ToggleConstructionYard();
    UpdateProgress();
}

void BuildingView::OnUpgradeStarted(AnyBuilding&) {
    UpdateProgress();
    AudioManager::PlayClip(Clip::UpgradeBuilding);
}

void BuildingView::OnUpgradeFinished(bool instant) {
    // An upgrade that takes time has its sound in OnUpgradeStarted.
    if (instant) {
        AudioManager::PlayClip(Clip::UpgradeBuilding);
    }
    // The look of the new level has to be in place before the overlay is positioned by it.
    UpdateLook();
    GetPart<OverlayLink>().UpdateOverlayPosition(); // it may have grown into its icons
    _gridTileIconManager->UpdateVisibility();
    UpdateProgress();
}

void BuildingView::OnConstructionRewardEarned(const Currency& reward, const engine::Decimal& multiplier) {
    const Clip clip = reward.ToCurrencyType() == CurrencyType::XP ? Clip::CollectXP : Clip::CollectCoinsCash;
    _plingManager->ShowCurrencyPlings(GetPlingParent(), reward, multiplier, clip);
}

void BuildingView::OnHiddenChanged(bool hidden) {
    GridTileView::OnHiddenChanged(hidden);
    // With a yard, visibility belongs to the yard, and the building stays hidden whatever the
    // argument says. This follows the base call, which deals with the same renderers.
    if (_constructionYard) {
        _constructionYard->OnHiddenChanged(hidden);
        GetRendererGroup().SetHidden(true);
    }
    _collider->SetEnabled(!hidden && !_constructionYard);
    UpdateUpgradeSign();
    UpdateMaxLevelParticles();
}

void BuildingView::OnSortingOrderChanged(int sortingOrder) {
    GridTileView::OnSortingOrderChanged(sortingOrder);
    // Remembered for a sign or component that is made later and has missed this call.
    _sortingOrder = sortingOrder;
    if (_upgradeSign) {
        _upgradeSign->UpdateSortingOrder(sortingOrder + UpgradeSignSortingOffset);
    }
    for (const auto& component : _buildingViewComponents) {
        component->SetSortingOrder(sortingOrder);
    }
    RenewConstructionYard();
}

void BuildingView::OnFlipped(IGridObject& object) {
    GridTileView::OnFlipped(object);
    UpdateUpgradeSign();
    RenewConstructionYard();
}

void BuildingView::UpdateLook() {
    // A renderer group of another kind has no levels or accessories to set, and is left as it is.
    if (auto* group = dynamic_cast<BuildingRendererGroup*>(&GetRendererGroup())) {
        group->SetAccessoryIndex(_building->GetAccessoryIndex());
        group->SetLevel(_building->GetProperties(), _building->GetCurrentLevel());
    }
}

void BuildingView::UpdateProgress() {
    ToggleWorkIcons();
    ToggleHasRoadIcon();
    UpdateLevelIcon();
    UpdateUpgradeSign();
    UpdateMaxLevelParticles();
}

void BuildingView::UpdateMaxLevelParticles() {
    // Each of the three conditions can change without the others, so this runs on changes of
    // visibility as well as of progress.
    _maxLevelParticlesView->Toggle(!IsHidden() && IsInState(BuildingState::Normal) && _building->IsMaxLevel());
}

void BuildingView::UpdateUpgradeSign() {
    const int level = _building->GetCurrentLevel(), maximum = _building->GetBuildingProperties().maximumLevel;
    // A sign is due in two cases: an upgrade is possible and the player's last rewarded level is
    // at least 10, or the building is at its maximum. So a building at level 3 of 5 gets none for
    // a player at level 9, but one at 5 of 5 does. Requiring a maximum of at least 1 keeps a
    // building at 0 of 0 from counting as complete.
    const bool isOffered =
        GetDependencies().xpLevel.GetLastRewardedLevel() >= MinUpgradeSignLevel && _building->CanUpgrade();
    if (AreUpgradeSignsHidden() || !(isOffered || (maximum >= 1 && level == maximum))) {
        if (_upgradeSign) {
            // Hidden rather than destroyed, so that the same sign can be shown again.
            _upgradeSign->Hide();
        }
        return;
    }
    if (!_upgradeSign) {
        auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
        _upgradeSign = &templates.Instantiate<UpgradeSign>("world/upgrade-sign", GetObject());
        _upgradeSign->UpdateSortingOrder(_sortingOrder + UpgradeSignSortingOffset);
    }
    _upgradeSign->Show(_building->IsFlipped(), level, maximum);
}

void BuildingView::ToggleConstructionYard() {
    // Going from locked to constructing keeps the yard and only starts its animation. The
    // renderers are paused when a yard is made and resumed when it is removed for good.
    if (IsInState(BuildingState::Locked) || IsInState(BuildingState::Constructing)) {
        if (!_constructionYard) {
            _constructionYard = &ConstructionYardAnimationView::Create(*this, GetDependencies().timing);
            GetRendererGroup().SetPaused(true);
        }
        IsInState(BuildingState::Locked) ? _constructionYard->ShowFullScaffolding()
                                         : _constructionYard->StartAnimation();
    } else if (_constructionYard) {
        _constructionYard->GetObject().Destroy();
        GetRendererGroup().SetPaused(false);
    } else {
        // There was no yard and none is needed, so visibility hasn't changed.
        return;
    }
    // Hands the current visibility to the yard or, once that is gone, gives the building its
    // renderers and collider back.
    OnHiddenChanged(IsHidden());
}

// A yard is sorted and mirrored when it is made, and catches up with the work by itself.
void BuildingView::RenewConstructionYard() {
    if (_constructionYard) {
        // The reference isn't cleared by hand: this relies on it testing as empty once its object
        // is destroyed. Otherwise ToggleConstructionYard would reuse the old yard instead of
        // making a new one.
        _constructionYard->GetObject().Destroy();
        ToggleConstructionYard();
    }
}

} // namespace vtl
