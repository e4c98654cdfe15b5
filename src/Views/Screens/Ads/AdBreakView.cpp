/*
 * Mutes the audio and switches off the back button handler while the ad pool reports a running ad,
 * and undoes both afterwards.
 */
#include "Views/Screens/Ads/AdBreakView.h"

#include "Model/Services/Ads/AdProviderPool.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

void AdBreakView::Initialize(AdProviderPool& pool, engine::Component& backButtonHandler) {
    _backButtonHandler = &backButtonHandler;
    pool.WatchingAdChangedEvent.Subscribe(this, &AdBreakView::OnWatchingAdChanged);
    // Catches an ad that was already running before the subscription.
    OnWatchingAdChanged(pool.IsWatchingAd());
}

void AdBreakView::OnWatchingAdChanged(bool isWatching) {
    // A repeated report changes nothing, so each Mute() is matched by one Unmute().
    if (_isMuted != isWatching) {
        _isMuted = isWatching;
        isWatching ? AudioManager::Mute(AudioTypeFlags::All) : AudioManager::Unmute();
        _backButtonHandler->SetEnabled(!isWatching);
    }
}

void AdBreakView::OnDestroyed() {
    if (_isMuted) {
        AudioManager::Unmute();
    }
}

} // namespace vtl
