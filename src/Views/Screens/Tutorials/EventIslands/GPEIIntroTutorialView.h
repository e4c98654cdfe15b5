#pragma once

#include "Model/Tutorials/EventIslands/GPEIIntroTutorial.h"
#include "Views/Screens/EventIslands/EventIslandShopPopupContents.h"
#include "Views/Screens/Tutorials/EventIslands/EventIslandTourView.h"
#include "Views/UI/Ladders/LadderStrip.h"

namespace vtl {

class GPEIIntroTutorialView : public EventIslandTourView<GPEIIntroTutorial> {
public:
    using EventIslandTourView::EventIslandTourView;

private:
    static constexpr auto TutorialShopTab = EventIslandShopTabs::Residential;

    bool CanShowState() const override;
    InputHandlerFlags GetDisabledInput() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    DialogPositionType GetDialogPosition() const override;
    void ShowState() override;
    void WatchScreen() override;
    void OnHidden() override;

    bool IsAtRewardTrack() const;
    void ShowRewardTrack();
    void ShowShop();
    void ExplainConstructionReward();

    engine::Ref<LadderStrip> _heldTrack;
    engine::Ref<EventIslandShopPopupBuildingContent> _heldList;
};

} // namespace vtl
