/*
 * Takes the player from a portal on the home island to the island popup, then off the island and
 * back. Opening the popup leads to UnlockAnotherIsland; closing it too early falls back to
 * OpenPopup, and closing it in ClosePopupAndShowIsland goes on to the texts. Leaving the island
 * sets GoBackToCity, and the next island opened finishes the tutorial.
 */
#include "Model/Tutorials/City/PortalBuildingTutorial.h"

#include "Model/Core/Popups/PopupManager.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Tiles/PortalBuilding.h"

#include <algorithm>

namespace vtl {

const BuildableIsland& PortalBuildingTutorial::GetHomeIsland() const {
    return *GetDependencies().islands.GetIsland(IslandId::IslandA);
}

std::vector<PortalBuilding*> PortalBuildingTutorial::GetPortalBuildings() const {
    return GetHomeIsland().GetGridObjectCollection().FindSpecialBuildings<PortalBuilding>(
        &PortalBuilding::IsMainBuilding);
}

bool PortalBuildingTutorial::IsIslandPopupRequested() const {
    return GetDependencies().popups.IsPopupRequested<IslandPopupRequest>();
}

// Whoever asks for another island earlier need not wait for the level.
bool PortalBuildingTutorial::HasReachedLevel() const {
    return IsIslandPopupRequested() ||
           (Tutorial::HasReachedLevel() && GetManager().IsTutorialFinished(TutorialType::Expansion));
}

bool PortalBuildingTutorial::HasMetHardStartRequirements() {
    if (!Tutorial::HasMetHardStartRequirements() || GetCurrentIsland() != &GetHomeIsland()) {
        return false;
    }
    const auto portals = GetPortalBuildings();
    const auto found = std::ranges::find_if(portals, &PortalBuilding::IsOnUnlockedExpansion);
    _portal = found == portals.end() ? nullptr : *found;
    return bool(_portal);
}

bool PortalBuildingTutorial::CanBeActiveOnIsland(const BaseIsland* island) const {
    // Null has to be allowed, since the tutorial waits in GoBackToCity while no island is open.
    return !island || island == &GetHomeIsland();
}

// Who is back from the map has done what the last text says.
void PortalBuildingTutorial::OnIslandOpened(BuildableIsland&) {
    if (IsIn(TutorialState::GoBackToCity)) {
        Finish();
    }
}

void PortalBuildingTutorial::OnBegin() {
    SetCurrentState(IsIslandPopupRequested() ? TutorialState::PopupAlreadyOpen : TutorialState::OpenPopup);
}

void PortalBuildingTutorial::TextDismissed() {
    using enum PortalBuildingTutorialState;
    // These three states wait for an act instead of a text: opening the popup, closing it, and
    // leaving the island.
    if (!IsIn(OpenPopup) && !IsIn(ClosePopupAndShowIsland) && !IsIn(CheckWorldmapButton)) {
        AdvanceOrFinishAfter(GoBackToCity);
    }
}

bool PortalBuildingTutorial::CanInteractWithBuilding(IGridObject& object) const {
    return IsIn(TutorialState::OpenPopup) && &object == GetPortalBuilding();
}

void PortalBuildingTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsRequest<IslandPopupRequest>(request) && !IsIn(TutorialState::GoBackToCity)) {
        SetCurrentState(TutorialState::UnlockAnotherIsland);
    }
}

void PortalBuildingTutorial::OnPopupClosed(const PopupRequest& request) {
    using enum PortalBuildingTutorialState;
    // Relies on the order of the states. Closing the popup in UnlockAnotherIsland, for example,
    // returns to OpenPopup, while from OneOfXPortsText on it changes nothing.
    if (IsRequest<IslandPopupRequest>(request) && GetCurrentState() <= ClosePopupAndShowIsland) {
        SetCurrentState(IsIn(ClosePopupAndShowIsland) ? OneOfXPortsText : OpenPopup);
    }
}

} // namespace vtl
