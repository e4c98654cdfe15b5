/*
 * Takes one building from the request to its place on the island. Starting sets _request and shows
 * a preview; FinishProcess then either moves the original or buys a new building. Both paths meet
 * in Complete, which informs the request, raises the finish event and goes on with the next copy
 * or ends the process. _request alone decides whether the builder is active, and CancelProcess
 * clears it together with _preview. A purchase may be answered late, so its callback carries its
 * own request, which Complete compares with the current one.
 */
#include "Model/World/Placement/BuildingBuilder.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Islands/BuildableIsland.h"

namespace vtl {

BuildingBuilder::BuildingBuilder(BuildableIsland& island, const FeatureFlagProperties& flags,
                                 const PopupManager& popups)
    : _island(island),
      _flags(flags),
      _popups(popups) {
    island.GetIsometricGrid().GridObjectRemovedEvent.Subscribe(this, &BuildingBuilder::OnGridObjectRemoved);
}

// What is being moved may go to the warehouse, or its demolition may end.
void BuildingBuilder::OnGridObjectRemoved(const IGridObject& object) {
    // For a new building the original is null, which never equals the address of a removed object.
    if (_preview && _preview->GetOriginalBuilding().get() == &object) {
        CancelProcess(false);
    }
}

GameContext BuildingBuilder::GetGameContext() const {
    return _island.GetGameContext();
}

void BuildingBuilder::StartBuilding(std::shared_ptr<BuildingBuilderRequest> request, GridIndex hint,
                                    bool moveCameraToTarget) {
    if (!IsActive()) {
        // ShowPreview reads the kind and the terms from _request, so it has to be set first.
        _request = std::move(request);
        ShowPreview(nullptr, FindOpenIndex(hint, _request->GetBuildingProperties()), false, moveCameraToTarget);
    }
}

void BuildingBuilder::StartMoving(std::shared_ptr<MoveBuildingBuilderRequest> request, bool moveCameraToTarget) {
    if (!IsActive()) {
        // Fetched before the request is moved away, and as a copy of the pointer.
        const auto building = request->GetBuilding();
        const std::optional<GridIndex> wayOut = moveCameraToTarget ? FindWayOut(*building) : std::nullopt;
        _request = std::move(request);
        ShowPreview(building, wayOut.value_or(building->GetArea().index), building->IsFlipped(), moveCameraToTarget);
    }
}

GridIndex BuildingBuilder::FindOpenIndex(GridIndex hint, const AnyBuildingProperties& kind) const {
    const GridSize size = _island.GetIsometricGrid().GetSize();
    // Without a valid hint the search starts in the middle of the grid.
    return BuildIndexFinder(_island, kind).FindIndex(hint.IsInvalid() ? GridIndex{size.u / 2, size.v / 2} : hint);
}

std::optional<GridIndex> BuildingBuilder::FindWayOut(const AnyBuilding& building) const {
    const RoadReach reach(_island);
    // The search for a place is only worth its cost if the building has no road and none can get
    // to it.
    if (building.HasRoad() || reach.GetsTo(building.GetArea())) {
        return std::nullopt;
    }
    const AnyBuildingProperties& kind = building.GetBuildingProperties();
    const GridArea place{FindOpenIndex(building.GetArea().index, kind), kind.size};
    // FindOpenIndex returns an index even if the building fits nowhere, so the place has to be
    // checked before it is offered.
    const bool isBetter = _island.CanPlaceBuilding(kind, place, kind.surfaceType) && reach.GetsTo(place);
    return isBetter ? std::optional(place.index) : std::nullopt;
}

LandToBuildOn BuildingBuilder::FindLandFor(const AnyBuildingProperties& kind) const {
    return BuildIndexFinder(_island, kind).FindLand();
}

void BuildingBuilder::ShowPreview(std::shared_ptr<AnyBuilding> original, GridIndex index, bool isFlipped,
                                  bool moveCameraToTarget) {
    const AnyBuildingProperties& kind = _request->GetBuildingProperties();
    const auto preview =
        std::make_shared<BuildingPreview>(kind, std::move(original), GridArea{index, kind.size}, isFlipped, _island,
                                          _request->GetBuildingSource(), _request->GetBuildingImageData());
    // Stored before the event, so that subscribers already find it in the builder. The local
    // pointer keeps the preview alive if one of them cancels the process.
    _preview = preview;
    StartBuildingEvent.Raise(preview, moveCameraToTarget);
}

void BuildingBuilder::FlipPreviewBuilding() {
    if (IsActive()) {
        _preview->Flip(!_preview->IsFlipped());
    }
}

bool BuildingBuilder::TryMoveToWarehouse() {
    // A new building has no original, so there is nothing to store and the answer is false.
    const auto building = IsActive() ? _preview->GetOriginalBuilding() : nullptr;
    return building && building->TryMoveToWarehouse();
}

void BuildingBuilder::CancelProcess(bool animated) {
    // Both members are emptied before the event is raised. Subscribers find the builder inactive,
    // and a second call does nothing.
    if (std::exchange(_request, nullptr)) {
        StopBuildingEvent.Raise(std::exchange(_preview, nullptr), animated);
    }
}

void BuildingBuilder::FinishProcess(const engine::Callback<AnyBuilding*>& onFinished) {
    const auto question = _question.lock();
    // While the popup from the last confirmation is still requested, another one is refused, as it
    // would start a second purchase.
    if (!IsActive() || !_preview->CanPlace() || (question && _popups.IsPopupRequested(question))) {
        onFinished(nullptr);
        return;
    }
    const auto moved = _preview->GetOriginalBuilding();
    if (!moved) {
        Buy(onFinished);
        return;
    }
    // The move comes before Complete, which looks for the next place from the building's new
    // index. The local pointer keeps the building alive when Complete drops the request and the
    // preview.
    _island.MoveBuilding(*moved, _preview->GetArea().index, _preview->IsFlipped());
    Complete(_request, *moved);
    onFinished(moved.get());
}

void BuildingBuilder::Buy(const engine::Callback<AnyBuilding*>& onFinished) {
    // Holds on to the request that was paid for, since _request may be another one or null by the
    // time of the answer.
    const auto onBought = [this, request = _request, onFinished](AnyBuilding* building) {
        _question = {};
        if (building) {
            Complete(request, *building);
        }
        // A building that was bought but stands on no island is answered with null as well,
        // although Complete has run for it.
        onFinished(building && building->GetBaseIsland() ? building : nullptr);
    };
    // Compared with the top popup after the call, this shows whether the purchase has opened one.
    const auto shownBefore = _popups.GetTopPopupRequest();
    const auto preview = _preview;
    _island.BuyBuilding(preview->GetBuildingProperties(), preview->GetArea(),
                        {.cost = _request->GetPrice(),
                         .instant = _request->IsInstantBuild(),
                         .level = _request->GetLevel(),
                         .isNewBuilding = _request->IsNewBuilding(),
                         .isFlipped = preview->IsFlipped(),
                         .buildingObtainSource = _request->GetBuildingObtainSource(),
                         .accessoryIndex = _request->GetBuildingImageData().accessoryIndex},
                        {this, onBought});
    // If the purchase was completed at once, Complete has already replaced or cleared _preview,
    // and a new popup is then not taken for a question about it.
    if (_preview == preview && _popups.GetTopPopupRequest() != shownBefore) {
        _question = _popups.GetTopPopupRequest();
    }
}

// A payment can be answered when the player has long gone on to something else.
void BuildingBuilder::Complete(std::shared_ptr<BuildingBuilderRequest> request, AnyBuilding& building) {
    // The request learns of the building even if it stands on no island; what follows is only for
    // one that does.
    request->OnBuildingBuilt(building);
    if (building.GetBaseIsland()) {
        // Construction is finished before the event, so that subscribers get the decoration in its
        // final state.
        if (request->IsInstantBuild() && _flags.decorationsInstantAutoFinishConstruction &&
            IsDecoration(request->GetBuildingProperties().buildingType) &&
            building.GetState() == BuildingState::WaitingForConstructionFinish) {
            building.FinishConstruction(request->IsNewBuilding());
        }
        FinishBuildingEvent.Raise(building);
    }
    // Also the case after a cancellation, when _request is null. The current process, if there is
    // one, must not be replaced or ended by an older purchase.
    if (request != _request) {
        return;
    }
    if (auto next = _flags.quickBuildEnabled ? request->TryCreateNextRequest() : nullptr) {
        _request = std::move(next);
        // Created only now that the last copy stands on the grid, so that its tiles count as taken
        // and its row can go on.
        const BuildIndexFinder finder(_island, _request->GetBuildingProperties());
        ShowPreview(nullptr, finder.FindNextIndex(building.GetArea().index), building.IsFlipped(), true);
    } else {
        CancelProcess(true);
    }
}

// The HUD regions are inverted: the four listed are those that stay visible, and the rest are
// hidden.
BuildConfirmPopupRequest::BuildConfirmPopupRequest(BuildingBuilder& builder,
                                                   std::shared_ptr<BuildingBuilderRequest> request,
                                                   bool moveCameraToTarget)
    : PopupRequest(
          {.context = builder.GetGameContext(),
           .dismissable = PopupDismissableType::None,
           .showModalBackground = false,
           .hiddenHudRegions = ~HUDRegionFlags{HUDRegionType::Level, HUDRegionType::CurrencyBars,
                                               HUDRegionType::PopulationBars, HUDRegionType::MagnifyingGlassButton}}),
      _builder(&builder),
      _request(std::move(request)),
      _moveCameraToTarget(moveCameraToTarget) {}

void BuildConfirmPopupRequest::StartBuilder(GridIndex hint) const {
    // The type of the request decides. A move ignores the hint, because it starts from the
    // building's own place. _request itself is kept, as only the cast copy of the pointer is moved
    // away.
    if (auto move = std::dynamic_pointer_cast<MoveBuildingBuilderRequest>(_request)) {
        _builder->StartMoving(std::move(move), _moveCameraToTarget);
    } else {
        _builder->StartBuilding(_request, hint, _moveCameraToTarget);
    }
}

} // namespace vtl
