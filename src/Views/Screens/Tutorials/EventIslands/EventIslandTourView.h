#pragma once

#include "Foundation/Localizations/Localization.h"
#include "Model/Tutorials/EventIslands/EventIslandTour.h"
#include "Views/Screens/Tutorials/EventIslands/EventIslandTutorialView.h"
#include "Views/World/Islands/BaseIslandView.h"

namespace vtl {

// What the views of all tours show alike.
template <class TTour>
class EventIslandTourView : public TutorialViewFor<TTour, EventIslandTutorialView> {
public:
    using State = typename TTour::TutorialState;
    using TutorialViewFor<TTour, EventIslandTutorialView>::TutorialViewFor;

protected:
    // Overrides call these.
    void WatchScreen() override {
        if (_isOnWayBack && this->CanShowOnIsland() &&
            !this->GetIslandView().GetIslandCameraOperatorView().IsAnimating()) {
            this->GetTutorial().CameraMovedToStartExpansion();
        }
    }
    void OnHidden() override { _isOnWayBack = false; }
    bool CenterAtEnd() const override {
        this->CenterOn(this->GetTutorial().GetFirstExpansionBlock());
        return true;
    }

    TutorialView::SpokenText GetTimeLeftText() const {
        return this->Text("event_island_tutorial_temporary_island_disappears_in_x", this->GetTimeLeft());
    }

    void MoveToStartExpansion() {
        _isOnWayBack = true;
        CenterAtEnd();
    }

    // The states from TemporaryIslandText to InvestText, in a mode whose buildings wait in a warehouse.
    void ShowWayToWarehouse() {
        switch (this->GetState()) {
        case State::TemporaryIslandText:
            return this->Explain(GetTimeLeftText());
        case State::StartFromScratchText:
            return this->Explain(this->Text("event_island_tutorial_starting_from_scratch"));
        case State::XpLevelText:
            return this->Explain(this->Text("event_island_tutorial_xp_level_does_not_matter"));
        case State::SupplyBuildings:
            this->ShowStartBuildings();
            return this->Explain(this->Text("event_island_tutorial_supply_buildings"));
        case State::InvestText:
            return this->Explain(this->Text("event_island_tutorial_invest_wisely"));
        default:
            this->PointTo(this->GetEventHUDRegion(HUDRegionType::WarehouseButton));
            return this->Say(this->Text("event_island_tutorial_use_the_building_warehouse"));
        }
    }

private:
    bool _isOnWayBack = false; // with the camera
};

} // namespace vtl
