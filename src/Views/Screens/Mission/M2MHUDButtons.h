#pragma once

#include "Views/Screens/EventIslands/EventIslandEventView.h"
#include "Views/Screens/EventIslands/EventIslandHUDButtons.h"
#include "Views/UI/CurrencyBars/CountingBar.h"

#include <memory>
#include <vector>

namespace engine {
class RectTransform;
struct Sprite;
} // namespace engine

namespace vtl {

class Balance;
class CurrencyIconView;
class M2MEventIslandEvent;
class M2MRewardTrack;
class ProgressBar;
class Tweener;

// The rocket on the button in the city. It fills as parts land on it, and it pulses while it waits for the launch.
class M2MHudButton : public CountingBar {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(M2MEventIslandEvent& event);
    void Deinitialize();

private:
    std::int64_t GetEndValue() const override;
    void ShowValue(std::int64_t value) override;
    void OnProgressChanged();

    engine::Ref<engine::UIImage> _rocketImage, _fillBackgroundImage, _fillImage;
    engine::Ref<Tweener> _scaleTweener;
    M2MEventIslandEvent* _event = nullptr;
    Subscriptions _whileShown;
};

class M2MEventButton : public EventIslandEventButton {
private:
    void InitializeEvent(EventIslandEventBase& event) override;
    void DeinitializeEvent() override;
};

// What has been mined, over a bar with a marker for each milestone.
class M2MRewardTrackGauge : public CountingBar {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    engine::Event<> MilestoneReachedEvent;

    void Initialize(const M2MRewardTrack& track, Balance& balance);

private:
    std::int64_t GetEndValue() const override;
    void ShowValue(std::int64_t value) override;

    engine::Ref<CurrencyIconView> _icon;
    engine::Ref<VTLText> _amount;
    engine::Ref<ProgressBar> _progressBar;
    engine::Ref<engine::SceneObject> _markerTemplate, _markersParent;
    std::shared_ptr<const engine::Sprite> _onSprite, _offSprite;

    const M2MRewardTrack* _track = nullptr;
    std::vector<engine::Ref<engine::UIImage>> _markers;
};

class M2MRewardTrackHUDButton : public EventIslandHUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
};

} // namespace vtl
