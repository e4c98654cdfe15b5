/*
 * Two views that each bind an event island tutorial model and override the hooks deciding when a
 * state may show, which input is disabled and what the advisor says. The second builds on
 * EventIslandTutorialView instead of the default base, and it also watches the screen and keeps a
 * reference to a shop list from one call to the next.
 */
#pragma once

#include "Model/Tutorials/EventIslands/Mission/M2MBuildARocketTutorial.h"
#include "Model/Tutorials/EventIslands/Mission/M2MIntroTutorial.h"
#include "Views/Screens/Tutorials/EventIslands/EventIslandTutorialView.h"

namespace vtl {

class EventIslandShopPopup;
class EventIslandShopPopupBuildingContent;

class M2MBuildARocketTutorialView : public TutorialViewFor<M2MBuildARocketTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    AdvisorPositionType GetAdvisorPosition() const override { return AdvisorPositionType::Left; }
    CharacterType GetCharacter() const override { return CharacterType::M2MEvent; }
    void ShowState() override;
};

class M2MIntroTutorialView : public TutorialViewFor<M2MIntroTutorial, EventIslandTutorialView> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    static constexpr EventIslandShopTabs BuildingShopTab = EventIslandShopTabs::Generator;

    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    void ShowState() override;
    void WatchScreen() override;
    void OnHidden() override;

    void ShowWayToPower();
    void ShowWayToOxygen();
    void ShowOutro();
    // Takes a reference, so the caller must already have found the shop popup.
    void PointToPowerGenerator(EventIslandShopPopup& shop);
    void HighlightMissingOxygen(const AnyBuilding& building);

    // Empty until a list is held.
    engine::Ref<EventIslandShopPopupBuildingContent> _heldList; // it doesn't scroll meanwhile
};

} // namespace vtl
