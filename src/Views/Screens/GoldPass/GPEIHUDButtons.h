#pragma once

#include "Engine/Interface/UIImage.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"
#include "Views/Screens/EventIslands/EventIslandEventView.h"
#include "Views/Screens/EventIslands/EventIslandHUDButtons.h"
#include "Views/UI/Text/NumberTweener.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/UI/Widgets/BadgeView.h"

#include <cstddef>

namespace vtl {

// The way from the city to the event. It shines for the owner of the pass.
class GoldPassEventIslandEventButton : public EventIslandEventButton {
public:
    FIELDS(EventIslandEventButton, _shine)

private:
    void InitializeEvent(EventIslandEventBase& event) override;
    void ShowPass(GoldPassEventIslandEvent& event);

    engine::Ref<engine::SceneObject> _shine;
};

// Beside a button of the event's HUD: gives it another look for the owner of the pass.
class GPEIHUDButtonBGStyler : public engine::Component {
public:
    FIELDS(engine::Component, _activeButtonStyle)

    void Initialize(GPEIRewardTrack& track);

private:
    void ApplyStyle();

    ButtonStyleType _activeButtonStyle = ButtonStyleType::GoldPass_Round_Active;
};

// Opens the track. Its ring fills from milestone to milestone as the points land, and its badge counts the rewards of
// those that the ring has passed.
class GPEIRewardTrackHUDButton : public EventIslandHUDButton {
public:
    FIELDS(EventIslandHUDButton, _radial, _numberTweener, _milestoneReachedTweener, _countBadge, _exclamationBadge)

    void OnClicked() override;

private:
    void OnInitialized() override;
    void OnUpdate() override;
    void UpdateBadge();

    engine::Ref<engine::UIImage> _radial;
    engine::Ref<NumberTweener> _numberTweener;
    engine::Ref<Tweener> _milestoneReachedTweener;
    engine::Ref<BadgeView> _countBadge;
    engine::Ref<engine::SceneObject> _exclamationBadge;
    GPEIRewardTrack* _track = nullptr;
    std::size_t _passedMilestones = 0;
    float _fill = 0; // that the ring has, or is on its way to
};

} // namespace vtl
