/*
 * Runs the popup in which a building is placed, from the first preview to the confirmation or the
 * cancelling. The builder does the work; the popup shows its request, follows each preview to
 * explain obstacles, and passes on the taps. A builder can start a further preview after one is
 * placed, and the popup then stays open and follows that one. LeaveBuilder is the single way out,
 * whether the builder stops or the popup is closed first.
 */
#include "Views/Screens/Placing/BuildConfirmPopup.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Islands/SurfaceNames.h"
#include "Engine/Interface/Newcomers.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Views/World/Builders/BuildingBuilderView.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Islands/IslandView.h"
#include "Views/World/Islands/IslandsManagerView.h"

#include <utility>

namespace vtl {
namespace {

// Why it can't stand there, or what it would lack. Empty if there is nothing to say.
LocalizedString Explain(const BuildingPreview& preview, PlacementObstacle obstacle) {
    using Localization::Key;
    const AnyBuildingProperties& kind = preview.GetBuildingProperties();
    // What blocks the place comes first. Only when nothing does are the lacks looked at, and only
    // the first of road, power and tunnel is named.
    switch (obstacle) {
    case PlacementObstacle::WrongGround:
        // A kind that may stand on any land has no single ground to name, so it gets the general
        // text.
        return kind.surfaceType == SurfaceType::AnyTypeOfLand
                   ? Key("placing_in_the_way")
                   : Localization::Format(Key("has_to_be_built_on_x"), {GetLocalizedName(kind.surfaceType)});
    case PlacementObstacle::LockedLand:
        return Key("placing_land_first");
    case PlacementObstacle::Occupied:
        return Key("placing_in_the_way");
    case PlacementObstacle::Tutorial:
        return {}; // it has words of its own
    case PlacementObstacle::None:
        break;
    }
    if (!preview.HasRoad()) {
        const RoadType road = kind.GetFirstRequiredRoadType();
        return Key(road == RoadType::Railroad ? "placing_needs_rails"
                   : road == RoadType::Path   ? "placing_needs_path"
                                              : "placing_needs_road");
    }
    if (!preview.HasPower()) {
        return Key("placing_needs_power");
    }
    return preview.HasTunnel() ? LocalizedString() : Key("placing_needs_tunnel");
}

} // namespace

// The order matters: UpdateInfo reads the amount from _builder, and there is a preview to follow
// only once the builder has started. The events are subscribed after that, so the first preview is
// followed here and later ones in OnStartBuilding.
void BuildConfirmPopup::OnPopupOpen(BuildConfirmPopupRequest& request) {
    _builder = &request.GetBuildingBuilder();
    StartBuilder(request);
    UpdateInfo(*request.GetBuildingBuilderRequest());
    _builder->StartBuildingEvent.Subscribe(this, &BuildConfirmPopup::OnStartBuilding);
    _builder->StopBuildingEvent.Subscribe(this, &BuildConfirmPopup::OnStopBuilding);
    FollowPreview(*_builder->GetBuildingPreview());
}

void BuildConfirmPopup::StartBuilder(const BuildConfirmPopupRequest& request) {
    // Null if the current view is not an IslandView. Building then starts at grid index zero and
    // not under the camera, and the camera controller stays off.
    const auto* island = dynamic_cast<IslandView*>(GetViews().Get<IslandsManagerView>().GetCurrentIslandView());
    request.StartBuilder(island ? island->GetIsometricGridView().WorldPositionToGridIndex(
                                      island->GetIslandCameraOperatorView().GetCameraPosition())
                                : GridIndex::Zero);
    _cameraController->SetBuilderView(island ? &island->GetBuildingBuilderView() : nullptr);
}

void BuildConfirmPopup::UpdateInfo(const BuildingBuilderRequest& request) {
    const AnyBuildingProperties& kind = request.GetBuildingProperties();
    _buildingName->SetLocalizedString(kind.localizedName);
    _flipButton->SetInteractable(kind.canMirror);

    const BuildingSource source = request.GetBuildingSource();
    const bool isFromWarehouse = source == BuildingSource::Warehouse || source == BuildingSource::EventIslandWarehouse;
    _warehouseCloseIcon->SetActive(isFromWarehouse);
    _defaultCloseIcon->SetActive(!isFromWarehouse);

    // Null unless a standing building is being moved, which is the only case with a warehouse
    // button.
    const auto* move = dynamic_cast<const MoveBuildingBuilderRequest*>(&request);
    _warehouseButton->GetObject().SetActive(move && move->GetBuilding()->IsMoveToWarehouseEnabled());
    // The button can be visible and yet disabled: the first check is whether storing is enabled
    // for the building, this one whether it can be done now.
    _warehouseButton->SetInteractable(move && move->GetBuilding()->CanMoveToWarehouse());

    _timedRoot->SetActive(!request.IsInstantBuild());
    _instantRoot->SetActive(request.IsInstantBuild());
    OverrideCashBuildTime(request.GetDurationSeconds());
    // An invalid price or one of zero counts as free and hides the price. A price of 500 in cash
    // is shown but does not make the button a paying one; only gold does.
    const bool costs = request.GetPrice().IsValid() && request.GetPrice().GetValue() > 0;
    _confirmButton->SetPays(costs && request.GetPrice().ToCurrencyType() == CurrencyType::Gold);
    _confirmButton->SetLeadsOn(!_confirmButton->Pays()); // whoever spends no gold taps as quickly as others collect
    _price->GetObject().SetActive(costs);
    if (costs) {
        _price->Initialize(request.GetPrice());
    }
    UpdateAmountRemaining();
}

void BuildConfirmPopup::OverrideCashBuildTime(double seconds) {
    _duration->SetLocalizedString(Localization::TimeSpan(engine::TimeSpan::FromSeconds(seconds), true));
}

// The amount is optional. Without one the count is hidden, and the 0 only gives the text something
// to format.
void BuildConfirmPopup::UpdateAmountRemaining() {
    const auto amount = _builder->GetAmountRemaining();
    _buildCount->GetObject().SetActive(amount && GetSection<FeatureFlagProperties>(GetGame()).quickBuildEnabled);
    _buildCount->SetLocalizedString(
        Localization::Format("({0})", {Localization::Integer(amount.value_or(0), NumberFormatting::XTimes)}));
}

// Called for every new preview, because the events belong to the preview and not to the builder.
void BuildConfirmPopup::FollowPreview(BuildingPreview& preview) {
    preview.MovedEvent.Subscribe(this, [this](IGridObject&, GridArea, GridArea) { UpdateObstacle(); });
    preview.TutorialPlacementConditionDelegateChangedEvent.Subscribe(this, &BuildConfirmPopup::UpdateObstacle);
    // The events report changes only, so the starting place has to be judged at once.
    UpdateObstacle();
}

void BuildConfirmPopup::UpdateObstacle() {
    if (!_builder) { // what was to be moved goes back
        return;
    }
    const BuildingPreview& preview = *_builder->GetBuildingPreview();
    const PlacementObstacle obstacle = preview.GetObstacle();
    const bool fits = obstacle == PlacementObstacle::None;
    const LocalizedString explanation = Explain(preview, obstacle);
    // Gray is a matter of looks: the button still takes taps, and OnConfirmClicked answers them
    // with the refusal animation.
    _confirmButton->SetStyle(fits ? ButtonStyleType::RectangleLarge_Green : ButtonStyleType::RectangleLarge_Gray);
    // A building without power has no obstacle but an explanation, so the button is green and both
    // info and text show. On occupied ground the text replaces the info. A tutorial obstacle has
    // no text, so the info stays under a gray button. A building being moved shows no info at all.
    _infoRoot->SetActive(!preview.GetOriginalBuilding() && (fits || !explanation));
    _obstacle->GetObject().SetActive(bool(explanation));
    _obstacle->SetLocalizedString(explanation);
}

// False once the builder has been left, so nothing can be confirmed while the popup goes away.
bool BuildConfirmPopup::CanConfirm() const {
    return _builder && _builder->GetBuildingPreview()->CanPlace();
}

void BuildConfirmPopup::OnConfirmClicked() {
    // Taps can still arrive while the popup closes, and a second one must not finish the process
    // again.
    if (!_builder || IsClosing()) {
        return;
    }
    UpdateObstacle(); // a demolition may have made room
    // Asks the preview itself and does not go by the colour of the button.
    if (_builder->GetBuildingPreview()->CanPlace()) {
        _builder->FinishProcess();
    } else {
        _refusalTweener->PlayFromStart();
    }
}

void BuildConfirmPopup::OnFlipClicked() {
    if (_builder) {
        _builder->FlipPreviewBuilding();
    }
}

void BuildConfirmPopup::OnMoveToWarehouseClicked() {
    if (_builder && !IsClosing()) {
        _builder->TryMoveToWarehouse();
    }
}

void BuildConfirmPopup::OnStartBuilding(const std::shared_ptr<BuildingPreview>& preview, bool) {
    engine::Newcomers::Get().Add(_confirmButton->GetObject()); // the next one is paid for too
    UpdateAmountRemaining();
    FollowPreview(*preview);
}

// The builder is left before closing, so that OnPopupClosed finds none and does not cancel a
// process that has already stopped.
void BuildConfirmPopup::OnStopBuilding(const std::shared_ptr<BuildingPreview>&, bool) {
    LeaveBuilder();
    ClosePopup();
}

// A builder is still there only if the popup was closed before building stopped; then the process
// is cancelled. Its stop event no longer reaches this popup, as LeaveBuilder has unsubscribed.
void BuildConfirmPopup::OnPopupClosed() {
    if (const auto builder = LeaveBuilder()) {
        builder->CancelProcess(true);
    }
}

// Hands the builder out once and leaves null behind, so a second call does nothing and returns
// null. The camera controller is released in either case.
engine::Ref<BuildingBuilder> BuildConfirmPopup::LeaveBuilder() {
    _cameraController->SetBuilderView(nullptr);
    if (_builder) {
        _builder->StartBuildingEvent.Unsubscribe(this, &BuildConfirmPopup::OnStartBuilding);
        _builder->StopBuildingEvent.Unsubscribe(this, &BuildConfirmPopup::OnStopBuilding);
    }
    return std::exchange(_builder, nullptr);
}

} // namespace vtl
