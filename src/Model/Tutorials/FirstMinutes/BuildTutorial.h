#pragma once

#include "Model/Tutorials/Tutorial.h"

namespace vtl {

class AnyBuilding;
struct BuildingProperties;

ENUM(BuildTutorialState, None, OpenShop, SelectTab, SelectBuilding, ConfirmBuilding, ConfirmBuild)

// Through the shop to the first home, shop or community building. Money that is missing is given, and the building is
// done in no time.
class BuildTutorial : public StateTutorial<BuildTutorialState> {
public:
    static constexpr int BuildDuration = 5; // seconds

    using StateTutorial::StateTutorial;

    const BuildingProperties& GetBuildingToBuild() const;

    // Told by the view.
    void ShopPopupWrongTabOpened() { SetCurrentState(TutorialState::SelectTab); }
    void ShopPopupCorrectTabOpened();

protected:
    void OnIslandOpened(BuildableIsland& island) override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    bool IsCorrectBuildingType(const AnyBuilding& building) const;
    void OnBuildingAdded(AnyBuilding& building) const;
    void OnPlacingEnded();
};

} // namespace vtl
