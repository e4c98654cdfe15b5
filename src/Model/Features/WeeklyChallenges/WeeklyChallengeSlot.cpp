/*
 * Holds at most one weekly challenge and decides when the next one comes. A challenge is restored
 * from storage or popped from the pool, and collecting its reward brings the next at once.
 * Discarding it starts a cooldown first, which a rewarded video can cut short. Each change of
 * challenge goes through SetChallenge, which keeps the subscriptions, the pool and the cooldown in
 * step.
 */
#include "Model/Features/WeeklyChallenges/WeeklyChallengeSlot.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesPool.h"
#include "Model/Services/LiveOps/LiveOpsAnalyticsEvents.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"

#include <utility>

namespace vtl {

WeeklyChallengeSlot::WeeklyChallengeSlot(StorageDictionary storage, Dependencies dependencies)
    : _dependencies(std::move(dependencies)),
      _cooldownEnd(Moment::Find(storage, "CooldownEndDateTime")),
      _cooldownRoutine(_dependencies.runner, [this] { return CoolDown(); }) {
    if (const auto identifier = storage.Get<std::string>("CurrentChallengeIdentifier")) {
        if (auto stored = _dependencies.pool.CreateChallenge(storage.GetStorageDict("CurrentChallenge"), *identifier)) {
            SetChallenge(std::move(stored));
        } else {
            // The saved challenge could not be made again, so its identifier goes back to the pool
            // and the slot counts as empty.
            _dependencies.pool.PushChallenge(*identifier);
        }
    }
    // Waits out what is left of a saved cooldown. Otherwise EndCooldown fills an empty slot right
    // away, and does nothing if a challenge was restored.
    IsOnCooldown() ? _cooldownRoutine.StartRoutine(true) : EndCooldown();
}

StorageDictionary WeeklyChallengeSlot::Serialize() {
    StorageDictionary storage;
    if (_challenge) {
        storage.Set("CurrentChallengeIdentifier", _challenge->GetIdentifier());
        storage.Set("CurrentChallenge", *_challenge);
    }
    if (_cooldownEnd) {
        _cooldownEnd->Write(storage, "CooldownEndDateTime");
    }
    return storage;
}

void WeeklyChallengeSlot::Release() {
    _cooldownRoutine.Release();
    // Cleared before the challenge is released, so that nothing it raises meanwhile reaches the
    // slot.
    _whileHeld.Clear();
    if (_challenge) {
        _challenge->Release();
    }
    EndLife(); // a video may still be running
}

void WeeklyChallengeSlot::SetChallenge(std::shared_ptr<WeeklyChallenge> challenge) {
    _whileHeld.Clear();
    // The new challenge is in place before the old one is returned and released, so code called
    // from here already sees the new state. The local pointer keeps the old one alive until then.
    if (const auto old = std::exchange(_challenge, std::move(challenge))) {
        _dependencies.pool.PushChallenge(old->GetIdentifier());
        LiveOpsAnalyticsEvents::ChallengeDiscarded(_dependencies.liveOpsEvent.GetLiveOpsAnalyticsData(),
                                                   old->GetIdentifier());
        old->Release();
    }
    if (_challenge) {
        // A slot with a challenge has no cooldown. With null the end is left alone, which
        // DiscardChallenge relies on.
        _cooldownEnd.reset();
        _whileHeld.Add(_challenge->StateChangedEvent,
                       [this](QuestState before, QuestState now) { ChallengeStateChangedEvent.Raise(before, now); });
        _whileHeld.Add(_challenge->RewardCollectedEvent, [this] { RefreshChallenge(); });
    }
    ChallengeChangedEvent.Raise();
}

void WeeklyChallengeSlot::RefreshChallenge() {
    // If the event's target is reached or the pool has nothing to give, the slot keeps the
    // challenge it has, even a collected one.
    if (auto next = _dependencies.isTargetReached() ? nullptr : _dependencies.pool.PopChallenge()) {
        SetChallenge(std::move(next));
    }
}

void WeeklyChallengeSlot::TryCollectChallenge() const {
    // The copy keeps the challenge alive during Collect, as RewardCollectedEvent can make the slot
    // replace it.
    if (const auto challenge = _challenge) {
        challenge->Collect();
    }
}

void WeeklyChallengeSlot::TrySkipChallenge() const {
    if (_challenge) {
        _challenge->SkipChallenge();
    }
}

void WeeklyChallengeSlot::DiscardChallenge() {
    if (_challenge) {
        // Set before SetChallenge raises ChallengeChangedEvent, so that listeners find the
        // cooldown running. A discard at 10:00 with 4 cooldown hours gives 14:00, and from 14:00
        // sharp IsOnCooldown is false.
        _cooldownEnd = AntiCheatDateTime::GetUtcNow().AddHours(_dependencies.pool.GetCooldownHours());
        SetChallenge(nullptr);
        _cooldownRoutine.StartRoutine(true);
    }
}

bool WeeklyChallengeSlot::IsOnCooldown() const {
    return !_challenge && _cooldownEnd && AntiCheatDateTime::GetUtcNow() < *_cooldownEnd;
}

engine::DateTime WeeklyChallengeSlot::GetCooldownEndTime() const {
    return _cooldownEnd.value_or(AntiCheatDateTime::GetUtcNow());
}

bool WeeklyChallengeSlot::BringsAnotherChallenge() const {
    // Without a cooldown the end time is now, so this asks whether the event is still on. A
    // cooldown until 14:00 in an event that ends at 12:00 gives false.
    return GetCooldownEndTime() < _dependencies.liveOpsEvent.GetEndDateTime();
}

engine::Routine WeeklyChallengeSlot::CoolDown() {
    // Also passes early if a video has ended the cooldown. EndCooldown then runs a second time,
    // which changes nothing once a challenge is there.
    co_yield engine::WaitUntil([this] { return !IsOnCooldown(); });
    EndCooldown();
}

void WeeklyChallengeSlot::EndCooldown() {
    if (!_challenge) {
        _cooldownEnd.reset();
        RefreshChallenge();
    }
}

bool WeeklyChallengeSlot::SpeedupCooldown() {
    if (!IsOnCooldown()) {
        engine::Log::Error("Cannot speedup weekly challenge slot cooldown");
        return false;
    }
    // True or false is ShowAd's answer, not a sign that the cooldown is over; that happens when
    // EndCooldown is called back.
    return _dependencies.rewardedAds.ShowAd(
        {this, &WeeklyChallengeSlot::EndCooldown}, VideoSource::WeeklyChallengeSpeedupCooldown,
        IIconSettings::Sprite(UISpriteType::Wait), {true, [this] { return IsOnCooldown(); }});
}

} // namespace vtl
