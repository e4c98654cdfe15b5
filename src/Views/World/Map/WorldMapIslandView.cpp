/*
 * Ties one island of the world map to its models and shows its name, lock, progress, owned share
 * and portals. Initialize hands over the services and has to come first; InitializeWorldMapIsland
 * then binds the islands and may be repeated, as it releases the former ones itself. Events of the
 * player's own island lead back to UpdateVisuals or UpdateOwnedShare, which read the state afresh
 * from the models. A click scrolls the camera and then opens the island or requests a popup,
 * depending on its lock.
 */
#include "Views/World/Map/WorldMapIslandView.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/Button.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Processes/CurrencyUpspeedableProcess.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIslandsManager.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/UI/Widgets/LockIconViews.h"
#include "Views/World/Cameras/WorldMapCameraOperatorView.h"
#include "Views/World/Map/IslandIconView.h"
#include "Views/World/Map/WorldMapCloudController.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Overlays/GridTileIconManager.h"

#include <utility>

namespace vtl {

void WorldMapIslandView::VisitFields(engine::FieldBinder& binder) {
    WorldMapObjectView::VisitFields(binder);
    BIND_FIELDS(binder, _islandId, _islandIconView, _islandName, _button, _lockIcon, _gridTileIconManager);
    BIND_FIELDS(binder, _islandUnlockedContainer, _islandUnlockedPctText, _invitation, _celebration);
}

void WorldMapIslandView::Initialize(const Dependencies& dependencies) {
    _popupManager = &dependencies.popupManager;
    _camera = &dependencies.camera;
    _markerTemplate = &dependencies.markerTemplate;
    _markerParent = &dependencies.markerParent;
    _gridTileIconManager->Initialize(dependencies.overlayManager);
    dependencies.inputDisableRequestHandler.RegisterInputHandler(*this);
}

void WorldMapIslandView::InitializeWorldMapIsland(BaseIslandsManager& islands, IWorldMapIsland* worldMapIsland) {
    DeinitializeWorldMapIsland();
    _islands = &islands;
    _worldMapIsland = worldMapIsland;
    // Two lookups, because the name only needs a BaseIsland, while lock events, progress and owned
    // share need an Island and are left out if there is none.
    _ownIsland = islands.GetIsland<Island>(_islandId);
    const BaseIsland* island = islands.GetBaseIsland(_islandId);
    _islandName->SetLocalizedString(island ? island->GetIslandName() : LocalizedString());
    _islandIconView->Initialize(islands, _islandId);
    if (_ownIsland) {
        _ownIsland->LockStateChangedEvent.Subscribe(this, &WorldMapIslandView::OnLockStateChanged);
        _ownIsland->GetExpansionManager().ExpansionUnlockedEvent.Subscribe(this,
                                                                           &WorldMapIslandView::OnExpansionUnlocked);
    }
    UpdateVisuals();
}

void WorldMapIslandView::DeinitializeWorldMapIsland() {
    _islandIconView->Deinitialize();
    // Must run while the island still lives, since both events are reached through it.
    if (const auto island = std::exchange(_ownIsland, nullptr)) {
        island->LockStateChangedEvent.Unsubscribe(this, &WorldMapIslandView::OnLockStateChanged);
        island->GetExpansionManager().ExpansionUnlockedEvent.Unsubscribe(this,
                                                                         &WorldMapIslandView::OnExpansionUnlocked);
    }
    _islands = nullptr;
    _worldMapIsland = nullptr;
}

void WorldMapIslandView::UpdateInvitation() {
    // OnEnabled can call this before any island is bound; the invitation is then simply off.
    _invitation->SetActive(_ownIsland && _ownIsland->IsUnlocked() && !_ownIsland->HasBeenOpened());
}

void WorldMapIslandView::UpdateVisuals() {
    const bool isUnlocking = _ownIsland && _ownIsland->GetLockState() == IslandLockState::Unlocking;
    // Reads _islands without a check, so UpdateVisuals may only be called between
    // InitializeWorldMapIsland and DeinitializeWorldMapIsland.
    _islands->IsUnlocked(_islandId) ? _lockIcon->Hide() : _lockIcon->Show(isUnlocking, isUnlocking);
    // Without an entry on the map the island counts as not revealed and gets the marker.
    SetVisible(_worldMapIsland && _worldMapIsland->HasBeenRevealed());
    UpdateProgress();
    UpdateOwnedShare();
    UpdateInvitation();
}

void WorldMapIslandView::UpdateProgress() {
    const auto process = _ownIsland ? _ownIsland->GetUnlockUpspeedableProcess() : nullptr;
    // Toggled on every update, so the bar also goes away once there is no process any more.
    if (auto* bar =
            _gridTileIconManager->ToggleIcon<ProgressOverlay>(GridTileIconType::ProgressOverlay, bool(process))) {
        bar->Initialize(process, ProgressBarType::Building_Green);
    }
}

void WorldMapIslandView::UpdateOwnedShare() {
    const bool isOwned = _ownIsland && _ownIsland->IsUnlocked();
    _islandUnlockedContainer->SetActive(isOwned);
    if (isOwned) {
        const float share = _ownIsland->GetExpansionManager().GetPercentageOfUnlockedElements();
        _islandUnlockedPctText->SetLocalizedString(Localization::Percentage(share, 0));
    }
}

void WorldMapIslandView::SetVisible(bool isVisible) {
    constexpr float MarkerHeight = 175;
    // The marker exists just while the island is hidden. Testing _marker as well keeps repeated
    // calls with the same value from making a second one.
    if (isVisible && _marker) {
        _marker->Destroy();
    } else if (!isVisible && !_marker) {
        _marker = &Instantiate(*_markerTemplate, *_markerParent);
        // The marker has a parent of its own, so the point 175 units along the island's negative z
        // axis is converted to world space first.
        _marker->GetTransform().SetPosition(GetTransform().ToWorld({0, 0, -MarkerHeight}));
        _marker->GetTransform().SetLocalDegrees(GetTransform().GetLocalDegrees());
        if (auto* shape = _marker->GetComponent<engine::SpriteRenderer>()) {
            shape->SetSprite(GetSprite(_islandId));
        }
    }
    _button->GetObject().SetActive(isVisible);
    WorldMapObjectView::SetVisible(isVisible);
}

void WorldMapIslandView::Celebrate() {
    _celebration->PlayFromStart();
    AudioManager::PlayClip(Clip::Woosh);
    AudioManager::PlayClip(Clip::NewBuilding, false, 1, WorldMapCloudController::FlightSeconds);
}

void WorldMapIslandView::OnIslandClicked() {
    // Only clicks are held back while the camera is being moved or the island is hidden; code that
    // calls SelectIsland directly is not.
    if (IsVisible() && !_camera->IsInteracting()) {
        SelectIsland();
    }
}

void WorldMapIslandView::SelectIsland() {
    if (!_islands) {
        return;
    }
    // The camera moves in any case. For an island that is neither unlocked nor unlockable, nothing
    // else happens.
    _camera->ScrollToObject(GetObject(), WorldMapCloudController::FlightSeconds);
    if (_islands->IsUnlocked(_islandId)) {
        _islands->OpenIsland(_islandId);
    } else if (_islands->IsUnlockable(_islandId)) {
        _popupManager->RequestSinglePopup(std::make_shared<IslandPopupRequest>(_islandId));
    }
}

void WorldMapIslandView::EnableInput() {
    // Separate from the active state that SetVisible controls: enabling input does not bring back
    // the button of a hidden island.
    _button->SetInteractable(true);
}

void WorldMapIslandView::DisableInput() {
    _button->SetInteractable(false);
}

} // namespace vtl
