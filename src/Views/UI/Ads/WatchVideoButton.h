#pragma once

#include "Views/UI/Widgets/ActivatableBehaviour.h"

#include <functional>

namespace vtl {

class RewardedAdsManager;
class VTLButton;

// Starts a feature's video. While none is ready it is grey, spins if one may come, and says why when it is tapped.
class WatchVideoButton : public ActivatableBehaviour {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(ActivatableBehaviour, OnClicked)

    // It works from Show on. The function says whether the video began.
    void Initialize(RewardedAdsManager& rewardedAds, std::function<bool()> tryWatchAd);
    void Deinitialize();
    void SetInteractable(bool interactable);

    void OnClicked();

protected:
    void ShowInternal() override;
    void HideInternal() override;

private:
    void UpdateVisuals();

    engine::Ref<VTLButton> _button;
    engine::Ref<engine::SceneObject> _videoIcon, _noAdsIcon, _spinner;
    RewardedAdsManager* _rewardedAds = nullptr;
    std::function<bool()> _tryWatchAd;
    bool _interactable = true;
};

} // namespace vtl
