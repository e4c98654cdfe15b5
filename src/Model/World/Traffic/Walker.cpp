/*
 * Ties a balloon to its walker: a click collects it, its expiry clears it, and removing the walker
 * makes it expire. Every change, including to null, raises both events after the new balloon is
 * stored.
 */
#include "Model/World/Traffic/Walker.h"

#include "Model/World/Balloons/WalkerBalloon.h"

namespace vtl {

void Walker::SetWalkerBalloon(std::shared_ptr<WalkerBalloon> balloon) {
    _balloon = std::move(balloon);
    if (_balloon) {
        _balloon->ExpiredEvent.Subscribe(this, &Walker::OnBalloonExpired);
    }
    ClickableChangedEvent.Raise();
    WalkerBalloonChangedEvent.Raise(_balloon);
}

void Walker::OnClicked() {
    if (_balloon) {
        _balloon->Collect();
    }
}

void Walker::OnRemoved() {
    if (_balloon) {
        _balloon->Expire();
    }
}

} // namespace vtl
