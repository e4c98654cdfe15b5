/*
 * Declares a tutorial that is driven by popups and by the opening and closing of islands as much
 * as by its texts. The portal is chosen in the start check, and the states are compared by their
 * order, so a new one must be put where it belongs in the sequence.
 */
#pragma once

#include "Engine/Base/Ref.h"
#include "Model/Tutorials/Tutorial.h"

#include <vector>

namespace vtl {

class PortalBuilding;

ENUM(PortalBuildingTutorialState, None, OpenPopup, PopupAlreadyOpen, UnlockAnotherIsland, ClosePopupAndShowIsland,
     OneOfXPortsText, DifferentSurfacesText, CheckWorldmapButton, GoBackToCity)

// Explains the portals of the first island, and ends on the map.
class PortalBuildingTutorial : public StateTutorial<PortalBuildingTutorialState> {
public:
    using StateTutorial::StateTutorial;

    PortalBuilding* GetPortalBuilding() const { return _portal.Get(); } // the first on unlocked land; may be null
    std::vector<PortalBuilding*> GetPortalBuildings() const;            // wherever they stand

    void TextDismissed() override;
    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;

protected:
    bool HasReachedLevel() const override;
    bool HasMetHardStartRequirements() override;
    bool CanBeActiveOnIsland(const BaseIsland* island) const override;
    void OnIslandOpened(BuildableIsland& island) override;
    void OnBegin() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;
    // Applies in every state, so leaving the island early skips the remaining texts.
    void OnIslandClosed() override { SetCurrentState(TutorialState::GoBackToCity); }

private:
    const BuildableIsland& GetHomeIsland() const;
    bool IsIslandPopupRequested() const;

    // Not sought again when an island opens.
    engine::Ref<PortalBuilding> _portal;
};

} // namespace vtl
