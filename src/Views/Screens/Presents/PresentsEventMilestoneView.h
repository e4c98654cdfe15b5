/*
 * Declares the card for a single milestone. It stores no progress or collected flag but asks the
 * event and the milestone each time, so UpdateView can be repeated whenever something changes,
 * once Initialize has set the pointers.
 */
#pragma once

#include "Model/Economy/Presents/PresentsEvent.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Ladders/LadderSegment.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// A card of the ladder. Milestones are collected in their order.
class PresentsEventMilestoneView : public engine::Component {
public:
    FIELDS(engine::Component, _reward, _rewardSource, _segment, _collectedRoot, _collectButton, _missingRoot,
           _missingIcon, _missingText, _lastChanceButton)
    METHODS(engine::Component, OnCollectButtonClicked, OnLastChanceClicked)

    void Initialize(PresentsEvent& event, std::size_t index);
    void UpdateView();
    engine::Routine PlayAnimation(); // fills its bar with the tickets that weren't shown yet

    void OnCollectButtonClicked();
    void OnLastChanceClicked();

private:
    // An event whose progress was never shown has no value here and counts as 0, so the first
    // animation fills from the start.
    std::int64_t GetShownProgress() const { return _event->GetLastShownProgress().value_or(0); }

    engine::Ref<CurrencyView> _reward;
    engine::Ref<CurrencyAnimationSource> _rewardSource;
    engine::Ref<LadderSegment> _segment;
    engine::Ref<engine::SceneObject> _collectedRoot, _collectButton, _missingRoot;
    engine::Ref<CurrencyIconView> _missingIcon;
    engine::Ref<VTLText> _missingText;
    engine::Ref<CurrencyButton> _lastChanceButton;
    // These pointers don't own anything: the event and its milestones must outlive the card.
    PresentsEvent* _event = nullptr;
    PresentsEventMilestone *_milestone = nullptr, *_previous = nullptr;
};

} // namespace vtl
