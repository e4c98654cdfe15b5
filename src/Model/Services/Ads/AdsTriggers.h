#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Core/Ads/AdEnums.h"

namespace vtl {

class PopupManager;
class RewardedAdsManager;
class TutorialIntermediary;

// Shows ads that nobody has asked for, as often as their limits allow, but never into a tutorial, nor over what keeps
// the screen: a way through the city that a popup leads, say, or a hunt against the clock.
class AdsTrigger : public engine::Subscriber {
public:
    virtual ~AdsTrigger() = default;
    void Release() { EndLife(); }

    virtual bool IsReady() const;

protected:
    AdsTrigger(RewardedAdsManager& ads, VideoSource source, const TutorialIntermediary& tutorials,
               const PopupManager& popups)
        : _popups(popups),
          _ads(ads),
          _source(source),
          _tutorials(tutorials) {}

    // It looks again a frame later: the same occasion may be about to open a popup or begin a tutorial.
    void Trigger();

    const PopupManager& _popups;

private:
    void TryShowAd();

    RewardedAdsManager& _ads;
    VideoSource _source;
    const TutorialIntermediary& _tutorials;
};

// When the last popup has closed.
class InterstitialAdsTrigger : public AdsTrigger {
public:
    InterstitialAdsTrigger(RewardedAdsManager& ads, const TutorialIntermediary& tutorials, PopupManager& popups);

    bool IsReady() const override;
};

// When the game comes back from the background.
class AppOpenAdsTrigger : public AdsTrigger {
public:
    AppOpenAdsTrigger(RewardedAdsManager& ads, const TutorialIntermediary& tutorials, const PopupManager& popups)
        : AdsTrigger(ads, VideoSource::AppOpen, tutorials, popups) {}

    void ApplicationPause(bool paused);
};

} // namespace vtl
