#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Ref.h"
#include "Foundation/Grid/GridIndex.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/World/Placement/BuildIndexFinder.h"
#include "Model/World/Placement/BuildingBuilderRequest.h"

namespace vtl {

class BuildableIsland;
class BuildingPreview;
class IGridObject;
class PopupManager;
struct FeatureFlagProperties;

// Places or moves one building on its island: shows a preview, which the player drags and then confirms or cancels.
// Nothing is paid or changed before that, and nothing of it is saved.
class BuildingBuilder : public engine::Subscriber {
public:
    BuildingBuilder(BuildableIsland& island, const FeatureFlagProperties& flags, const PopupManager& popups);

    // Raised again without a stop when the next copy follows; with whether the camera goes there.
    engine::Event<const std::shared_ptr<BuildingPreview>&, bool> StartBuildingEvent;
    engine::Event<const std::shared_ptr<BuildingPreview>&, bool> StopBuildingEvent; // with whether it is animated
    engine::Event<AnyBuilding&> FinishBuildingEvent;

    bool IsActive() const { return _request != nullptr; }
    GameContext GetGameContext() const;
    const std::shared_ptr<BuildingPreview>& GetBuildingPreview() const { return _preview; } // null unless it is active
    std::optional<int> GetAmountRemaining() const { return _request ? _request->GetAmountRemaining() : std::nullopt; }

    // Both do nothing while it is active. The preview appears on the best place near the hint; that of a building which
    // is moved where it stands, or on its way out if the camera can follow.
    void StartBuilding(std::shared_ptr<BuildingBuilderRequest> request, GridIndex hint, bool moveCameraToTarget);
    void StartMoving(std::shared_ptr<MoveBuildingBuilderRequest> request, bool moveCameraToTarget);
    GridIndex FindOpenIndex(GridIndex hint, const AnyBuildingProperties& kind) const;
    LandToBuildOn FindLandFor(const AnyBuildingProperties& kind) const;
    // A free place where a road can get to it, if none gets to where it stands.
    std::optional<GridIndex> FindWayOut(const AnyBuilding& building) const;

    void FlipPreviewBuilding();
    bool TryMoveToWarehouse(); // the building that is being moved
    void CancelProcess(bool animated);
    // Answers with the placed building; or with null, and the player can go on. While a popup asks for a crane or for
    // money the answer waits, maybe for ever.
    void FinishProcess(const engine::Callback<AnyBuilding*>& onFinished = {});

private:
    void OnGridObjectRemoved(const IGridObject& object);
    void ShowPreview(std::shared_ptr<AnyBuilding> original, GridIndex index, bool isFlipped, bool moveCameraToTarget);
    void Buy(const engine::Callback<AnyBuilding*>& onFinished);
    void Complete(std::shared_ptr<BuildingBuilderRequest> request, AnyBuilding& building);

    BuildableIsland& _island;
    const FeatureFlagProperties& _flags;
    const PopupManager& _popups;
    std::shared_ptr<BuildingBuilderRequest> _request;
    std::shared_ptr<BuildingPreview> _preview;
    std::weak_ptr<PopupRequest> _question; // which the last confirmation has led to
};

// The buttons that confirm, flip and cancel. Its popup starts the builder when it opens.
class BuildConfirmPopupRequest : public PopupRequest {
public:
    BuildConfirmPopupRequest(BuildingBuilder& builder, std::shared_ptr<BuildingBuilderRequest> request,
                             bool moveCameraToTarget);

    BuildingBuilder& GetBuildingBuilder() const { return *_builder; }
    const std::shared_ptr<BuildingBuilderRequest>& GetBuildingBuilderRequest() const { return _request; }
    bool SellsForIsland() const override { return true; }

    // Starts to build or to move, whichever the request is for.
    void StartBuilder(GridIndex hint) const;

private:
    engine::Ref<BuildingBuilder> _builder;
    std::shared_ptr<BuildingBuilderRequest> _request;
    bool _moveCameraToTarget;
};

} // namespace vtl
