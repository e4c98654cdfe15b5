#pragma once

#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Widgets/ActivatableBehaviour.h"

#include <memory>

namespace vtl {

class LiveOpsEventQuery;

// Counts down to the end of one event, also when that is moved, and hides once it is over. Template: liveops/timer.
class LiveOpsEventTimerView : public engine::Component {
public:
    FIELDS(engine::Component, _root, _timerView)

    void TryInitialize(const std::shared_ptr<LiveOpsEvent>& event, bool mayShow = true); // hides without one
    void Initialize(const std::shared_ptr<LiveOpsEvent>& event);
    void Deinitialize();

private:
    void ShowTime();
    void OnStateChanged(LiveOpsEvent&, LiveOpsEventState) { ShowTime(); } // also when the end has moved

    engine::Ref<engine::SceneObject> _root;
    engine::Ref<TimerView> _timerView;
    std::shared_ptr<LiveOpsEvent> _liveOpsEvent;
};

// While it is shown itself, shows its root as long as a query has an active event. The root is an object below its own.
class LiveOpsEventUIElement : public ActivatableBehaviour {
public:
    FIELDS(ActivatableBehaviour, _root)

    void Initialize(LiveOpsEventQuery& query); // Show has to follow
    void Deinitialize() { Hide(); }

protected:
    virtual void ShowEvent(const std::shared_ptr<LiveOpsEvent>& event); // null if none is active

    void ShowInternal() override;
    void HideInternal() override;

private:
    engine::Ref<engine::SceneObject> _root;
    engine::Ref<LiveOpsEventQuery> _query;
};

class LiveOpsEventUIElementWithTimer : public LiveOpsEventUIElement {
public:
    FIELDS(LiveOpsEventUIElement, _timerView)

protected:
    void ShowEvent(const std::shared_ptr<LiveOpsEvent>& event) override;

private:
    void StartTimer(LiveOpsEvent& event);

    engine::Ref<TimerView> _timerView;
    std::shared_ptr<LiveOpsEvent> _liveOpsEvent;
};

} // namespace vtl
