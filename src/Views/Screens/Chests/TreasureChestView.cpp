/*
 * Plays a chest's opening and hands out its rewards one tap at a time. Initialize() queues
 * buildings and currencies as items and sets landmarks aside, since they are passed on together at
 * the end. Taps drive the animator, and the chest's opening, closing and landmark steps raise the
 * events that the popup and its opening view follow. _isDone ends the taking of taps, either
 * because the chest leaves or because just a landmark remains.
 */
#include "Views/Screens/Chests/TreasureChestView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Economy/Chests/TreasureChestRewards.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/World/Plings/SpawnedParticles.h"
#include "Views/World/RewardImages/RewardDistributorView.h"

namespace vtl {

void TreasureChestFlyingReward::Initialize(const RewardItemData& data) {
    constexpr float UnitsPerPixel = 0.003f;
    const auto sprite = data.GetSprite();
    // Cancels the sprite's own density, so size follows pixels alone. 300 pixels at 100 per unit
    // are 3 units, scaled by 0.3 to 0.9; at 200 per unit they are 1.5, scaled by 0.6 to the same
    // 0.9.
    const float size = sprite->pixelsPerUnit * UnitsPerPixel;
    _renderer->SetSprite(sprite);
    _renderer->GetTransform().SetLocalScale({size, size, 1});
}

void TreasureChestView::Initialize(const TreasureChestRewards& rewards, const RewardDistributorView& distributor,
                                   Tweener& cameraTweener) {
    _cameraTweener = &cameraTweener;
    _cameraTweener->StopAndReset();
    for (const auto& building : rewards.GetReward().GetBuildings()) {
        if (building->buildingProperties.buildingType == BuildingType::Landmark) {
            _landmarkRewards.push_back(building);
        } else {
            _items.push_back(distributor.GetRewardItemData(building));
        }
    }
    for (const Currency& currency : rewards.GetReward().GetCurrencies().ToCurrencyList()) {
        AddCurrencyItems(currency, distributor);
    }
    _chestLeaveTweener->FinishedPlayingEvent.Subscribe(this, &TreasureChestView::OnLeft);
}

void TreasureChestView::AddCurrencyItems(const Currency& currency, const RewardDistributorView& distributor) {
    // These come out one by one: three LevelUp make three items, while 500 gold makes one.
    const bool comesSingly =
        currency.IsMatchingName(CurrencyType::Crane) || currency.IsMatchingName(CurrencyType::LevelUp);
    if (const auto item = distributor.GetRewardItemData(comesSingly ? currency.MinValue(1) : currency)) {
        _items.insert(_items.end(), comesSingly ? std::size_t(currency.GetValue()) : 1, *item);
    }
}

void TreasureChestView::SetActive(bool isActive) {
    _isActive = isActive;
    _animationSfxTrigger->SetActive(isActive);
}

void TreasureChestView::Leave() {
    // Blocks further taps while the chest is on its way out, and keeps OnChestClosed from
    // announcing a close without a landmark.
    _isDone = true;
    AudioManager::PlayClip(Clip::TreasureChestLeaveRegular);
    _chestLeaveTweener->PlayFromStart();
    AudioManager::PlayClip(Clip::Woosh);
}

void TreasureChestView::Tap(engine::Vector3 place) {
    if (!_isActive || _isDone) {
        return;
    }
    auto& sparks = Instantiate(*_tapParticles, *_mouth);
    sparks.GetTransform().SetPosition(place);
    sparks.GetComponent<SpawnedParticles>()->Play();

    const double now = engine::Application::Get().GetTime().unscaled;
    const bool isAfterCooldown = now > _tapTimeStamp + TapCooldown;
    // Raised for taps within the cooldown too, and before the next reward, so that listeners can
    // clear the old one first.
    TreasureChestTappedEvent.Raise(isAfterCooldown, !HasMore());
    // Before the chest is open, quick taps all reach the animator; afterwards the cooldown gives
    // each reward its time. Leaving here without a new time stamp means that hasty taps don't
    // prolong the wait.
    if (_chestOpened && !isAfterCooldown) {
        return;
    }
    _tapTimeStamp = now;
    if (HasMore()) {
        if (_chestOpened) {
            GiveNextReward();
        }
        _animator->SetTrigger("Tapped");
    }
}

void TreasureChestView::GiveNextReward() {
    // All items are out and the landmark is next. A chest that holds nothing but landmarks gets
    // here straight from OnChestOpened.
    if (_rewardIndex >= _items.size()) {
        _isDone = true;
        _animator->SetBool("HasLandmark", true);
        return;
    }
    const RewardItemData& item = _items[_rewardIndex++];
    // Only currencies spray particles; a building just flies out.
    if (!item.buildingReward) {
        SpawnCurrencyParticles(ParticleType::Currency_TreasureChest, *_mouth).Play(item.currencyType);
        AudioManager::PlayClip(Clip::CurrencyFountain);
    }
    Instantiate(*_rewardFlyTemplate, *_mouth).Initialize(item);
    TreasureChestRewardFlyStartEvent.Raise(item);
    AudioManager::PlayClip(Clip::TreasureChestOpenTap);
    if (!HasMore()) {
        _animator->SetTrigger("Close");
    }
}

void TreasureChestView::OnChestOpened() {
    _chestOpened = true;
    _tapTimeStamp = engine::Application::Get().GetTime().unscaled; // the first thing gets its moment too
    // The tap that opened the chest already earns the first reward.
    GiveNextReward();
    TreasureChestOpenedEvent.Raise();
}

void TreasureChestView::OnChestLandmarkOpened() {
    _animationSfxTrigger->SetActive(false);
    _animator->SetBool("HasLandmark", false);
    // Comes last, because the popup answers it by removing this chest.
    TreasureChestLandmarkOpenedEvent.Raise(_landmarkRewards);
}

void TreasureChestView::OnChestClosed(int landmark) {
    if (landmark > 0) {
        _cameraTweener->PlayFromStart();
    }
    // A landmark has already set _isDone, so it needs its own condition. Without one, a player who
    // tapped on before the lid was shut has left, and the continue button mustn't appear again.
    if (landmark > 0 || !_isDone) {
        TreasureChestClosedEvent.Raise(landmark > 0);
    }
}

} // namespace vtl
