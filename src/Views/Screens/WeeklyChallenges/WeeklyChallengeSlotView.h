/*
 * Declares the view of one challenge slot, which its owner ties to the model with Initialize and
 * releases with Deinitialize. Clicks go straight to the slot and draw nothing here; the slot's
 * events then bring the view up to date.
 */
#pragma once

#include "Model/Features/WeeklyChallenges/WeeklyChallengeSlot.h"
#include "Views/Screens/Quests/QuestItemView.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// A challenge with its score and the ways to be rid of it, or the wait for the next.
class WeeklyChallengeSlotView : public engine::Component {
public:
    FIELDS(engine::Component, _challenge, _score, _skipButton, _skipRoot, _discardButton, _noChallengeGroup, _waitText,
           _timer, _watchVideoButton)
    METHODS(engine::Component, OnDiscardClicked, OnSkipClicked)

    void Initialize(WeeklyChallengeSlot& slot, PopupManager& popups);
    // Ends subscriptions, timer and child views, but leaves _slot and _popups as they are.
    void Deinitialize();

    // The whole button, for a tutorial to leave its mask open around.
    const engine::RectTransform& GetDiscardButtonTutorialMaskArea() const { return *_discardButton; }
    // Needs Initialize first, as does the skip: _slot is null until then.
    void OnDiscardClicked() { _slot->DiscardChallenge(); }
    void OnSkipClicked() { _slot->TrySkipChallenge(); }

private:
    void ShowSlot();
    void ShowWait();
    void ShowButtons();

    engine::Ref<QuestItemView> _challenge;
    engine::Ref<CurrencyView> _score;
    engine::Ref<CurrencyButton> _skipButton;
    engine::Ref<engine::RectTransform> _discardButton;
    engine::Ref<engine::SceneObject> _skipRoot, _noChallengeGroup;
    engine::Ref<VTLText> _waitText;
    engine::Ref<TimerView> _timer;
    engine::Ref<WatchVideoButton> _watchVideoButton;
    // Not owned, and neither is _popups.
    WeeklyChallengeSlot* _slot = nullptr;
    PopupManager* _popups = nullptr;
    // Filled by Initialize and emptied by Deinitialize; its handlers use this view and the slot.
    Subscriptions _whileShown;
};

} // namespace vtl
