/*
 * Follows the player from the shop through the purchase and confirmation popups to the placing of
 * one given type of building. Each popup sets the matching state, and giving up on the way leads
 * back to OpenShop. The tutorial finishes when placing ends with such a building on the island,
 * without waiting for its construction.
 */
#include "Model/Tutorials/FirstMinutes/BuildTutorial.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Tutorials/TutorialManagerProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"

namespace vtl {

const BuildingProperties& BuildTutorial::GetBuildingToBuild() const {
    return *GetProperties().buildingProperties;
}

bool BuildTutorial::IsCorrectBuildingType(const AnyBuilding& building) const {
    return building.GetBuildingProperties().buildingType == GetBuildingToBuild().buildingType;
}

void BuildTutorial::ShopPopupCorrectTabOpened() {
    // Given before the building is selected, so that a lack of money cannot block the next step.
    GiveWhatIsMissing(GetDependencies().buildingsManager.GetConstructionCost(GetBuildingToBuild()));
    SetCurrentState(TutorialState::SelectBuilding);
}

void BuildTutorial::OnIslandOpened(BuildableIsland& island) {
    _whileOnIsland.Add(island.BuildingAddedEvent,
                       [this](AnyBuilding& building, IslandId) { OnBuildingAdded(building); });
    _whileOnIsland.AddPlain(island.GetBuildingBuilder().StopBuildingEvent, [this] { OnPlacingEnded(); });
}

void BuildTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsRequest<PurchaseBuildingPopupRequest>(request)) {
        SetCurrentState(TutorialState::ConfirmBuilding);
    } else if (IsRequest<BuildConfirmPopupRequest>(request)) {
        SetCurrentState(TutorialState::ConfirmBuild);
    }
}

void BuildTutorial::OnPopupClosed(const PopupRequest&) {
    const BuildableIsland* island = GetCurrentIsland();
    // A closed popup means giving up only if no other popup is showing and no building is being
    // placed. Otherwise the player is still on the way, and a reset would throw away the progress.
    if (!GetDependencies().popups.IsShowingPopup() && !(island && island->GetBuildingBuilder().IsActive())) {
        SetCurrentState(TutorialState::OpenShop);
    }
}

void BuildTutorial::OnBuildingAdded(AnyBuilding& building) const {
    // Other buildings keep their normal duration, and so does one that is not under construction.
    if (IsCorrectBuildingType(building) && building.GetState() == BuildingState::Constructing) {
        building.OverrideConstructionDuration(BuildDuration);
    }
}

void BuildTutorial::OnPlacingEnded() {
    const BuildableIsland* island = GetCurrentIsland();
    const auto isCorrect = [this](AnyBuilding& building) { return IsCorrectBuildingType(building); };
    // The end of placing does not tell whether it succeeded, so the island is searched. A building
    // of this type that stood there before counts as well.
    if (island && island->GetGridObjectCollection().HasBuilding(isCorrect)) {
        Finish();
    } else {
        SetCurrentState(TutorialState::OpenShop);
    }
}

} // namespace vtl
