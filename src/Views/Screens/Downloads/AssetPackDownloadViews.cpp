/*
 * Shows the download of an asset pack in a popup and on a HUD button. Both read the state and
 * progress from an IAssetPackLoader and keep no copy of them. The popup starts the loader and
 * polls it each frame in ProgressRoutine until it is no longer pending, then closes or turns to
 * its error look. The button refreshes on events, polls only its fill, and opens the popup on a
 * click.
 */
#include "Views/Screens/Downloads/AssetPackDownloadViews.h"

#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Widgets/AnimatedToggle.h"
#include "Views/World/Islands/IslandsManagerView.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace vtl {

void AssetPackDownloadPopup::VisitFields(engine::FieldBinder& binder) {
    PopupFor::VisitFields(binder);
    BIND_FIELDS(binder, _header, _bottomText, _progressBar, _toggle, _regularIcon, _regularRoot, _errorIcon,
                _retryButton);
}

void AssetPackDownloadPopup::OnPopupOpen(AssetPackDownloadPopupRequest& request) {
    _toggle->Toggle(GetGame().Get<AssetPacksManager>().GetDontShowDownloadPopupAgainThisSession(), false);
    request.GetAssetPackLoader().SetCanRequestUserActions(true);
    request.GetAssetPackLoader().StartDownloadRoutine(false);
    StartRoutine(ProgressRoutine());
}

void AssetPackDownloadPopup::OnPopupClose(bool instant) {
    // Ends the polling, so that ProgressRoutine can't ask a closing popup to close again.
    StopAllRoutines();
    GetPopupManager().CloseAllPopupsOnTopOf(GetPopupRequest(), instant);
}

engine::Routine AssetPackDownloadPopup::ProgressRoutine() {
    const IAssetPackLoader& loader = GetRequest().GetAssetPackLoader();
    UpdateVisuals();
    // The bar is drawn once and a frame passes before the state is checked, even if the pack is no
    // longer pending at the start.
    do {
        ShowProgress();
        co_yield engine::NextFrame();
    } while (loader.GetState() == AssetPackState::Pending);

    if (loader.GetState() == AssetPackState::Error) {
        _progressBar->SetError(Localization::Key("download_manager_download_failed"));
        // The second call switches to the error look; the first, before the loop, restores the
        // regular one after a retry.
        UpdateVisuals();
    } else {
        ClosePopup();
    }
}

// Frame by frame, so an animation of the bar would never get anywhere.
void AssetPackDownloadPopup::ShowProgress() {
    const IAssetPackLoader& loader = GetRequest().GetAssetPackLoader();
    // The size is unsigned and the bar takes signed numbers, so it is capped before the cast; a
    // larger one would turn negative.
    const auto total =
        std::int64_t(std::min<std::uint64_t>(loader.GetAssetPackFileSize(), std::numeric_limits<std::int64_t>::max()));
    // The loader's percentage is a fraction: 0.25 of 2000 bytes shows as 500.
    _progressBar->SetProgress(std::llrint(double(total) * loader.GetDownloadPercentage()), total);
}

void AssetPackDownloadPopup::UpdateVisuals() {
    using Localization::Key;
    const bool hasFailed = GetRequest().GetAssetPackLoader().GetState() == AssetPackState::Error;
    _header->ApplyStyle(hasFailed ? PopupHeaderStyleType::Square_Red : PopupHeaderStyleType::Square_White);
    _header->SetTitle(hasFailed ? Key("oops_something_went_wrong") : Key("download_in_progress"));
    _bottomText->SetLocalizedString(hasFailed ? Key("QVP_ERROR") : Key("download_pictures_explanation"));
    _regularIcon->SetActive(!hasFailed);
    _regularRoot->SetActive(!hasFailed);
    _errorIcon->SetActive(hasFailed);
    _retryButton->SetActive(hasFailed);
}

void AssetPackDownloadPopup::OnRetryClicked() {
    // The loader starts before the new routine, since that routine picks its look from the
    // loader's state as it begins. The old routine is stopped so that two never drive the bar at
    // once.
    GetRequest().GetAssetPackLoader().StartDownloadRoutine(true);
    StopAllRoutines();
    StartRoutine(ProgressRoutine());
}

void AssetPackDownloadPopup::OnDontShowMessageClicked() {
    _toggle->Toggle(!_toggle->IsActive(), true);
    // Reads the toggle after it was flipped, so the new choice is stored.
    GetGame().Get<AssetPacksManager>().SetDontShowDownloadPopupAgainThisSession(_toggle->IsActive());
}

void AssetPackDownloadHUDButton::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _fill);
}

void AssetPackDownloadHUDButton::OnInitialized() {
    _loader = &GetGame().Get<AssetPacksManager>().GetAssetPackLoader(AssetPackType::IslandBackgrounds);
    // Generic, because the two events pass different arguments and neither is needed.
    const auto refresh = [this](auto&&) { Refresh(); };
    _loader->StateChangedEvent.Subscribe(this, refresh);
    GetViews().Get<IslandsManagerView>().IslandChangedEvent.Subscribe(this, refresh);
    Refresh();
}

void AssetPackDownloadHUDButton::Refresh() {
    const BaseIslandView* island = GetViews().Get<IslandsManagerView>().GetCurrentIslandView();
    // Shown only while the pack is missing and the current island is one that uses it. Between
    // islands there may be no view or no island, hence the null checks.
    SetAvailable(_loader->GetState() != AssetPackState::Available && island && island->GetIsland() &&
                 IsInAssetPack(island->GetIsland()->GetIslandId()));
    ShowBadge(_loader->GetState() == AssetPackState::Error);
}

void AssetPackDownloadHUDButton::OnUpdate() {
    // Nothing to show until OnInitialized has set the loader.
    if (_loader) {
        _fill->SetFillAmount(_loader->GetDownloadPercentage());
    }
}

void AssetPackDownloadHUDButton::OnClicked() {
    RequestPopup(std::make_shared<AssetPackDownloadPopupRequest>(*_loader));
}

} // namespace vtl
