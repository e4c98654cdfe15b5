/*
 * Plays a chest's life on the grid as phases: it drops in, idles locked or unlocked, opens, pays
 * out and leaves. Events of the chest model drive it, and Begin switches phase and replaces the
 * running routine, so that two sequences never move the lid together. The reward is earned at the
 * end of Open, and the collected event then starts Leave, which destroys the object.
 */
#include "Views/World/Fixtures/ExpansionChestView.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Rewards/Reward.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Scene/Waits.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Plings/SpawnedParticles.h"

#include <utility>

namespace vtl {

void ExpansionChestView::Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                                    const GridTileViewIslandViewDependencies& islandDependencies) {
    // Throws std::bad_cast for any other tile, which is what lets GetChest use a static_cast
    // later.
    auto& chest = dynamic_cast<ExpansionChest&>(tile);
    GridTileView::Initialize(tile, dependencies, islandDependencies);
    GetPart<CurrencyAnimationSource>().Initialize(chest);
    _raft->SetActive(GetIsometricGridView().GetIsometricGrid().GetSurfaceType(tile.GetArea().index) ==
                     SurfaceType::Water);

    if (chest.HasBeenShown()) {
        Begin(Phase::Idle);
    } else {
        // Marked as soon as the drop begins, so a view created again halfway through starts idle.
        chest.Shown();
        Begin(Phase::Entering, Enter());
    }
    if (ExpansionBlock* block = chest.GetExpansionBlock()) {
        block->UnlockedEvent.Subscribe(this, [this](const auto&...) { UpdateIdleState(); });
    }
    chest.OpenedEvent.Subscribe(this, &ExpansionChestView::OnOpened);
    chest.CollectedEvent.Subscribe(this, [this](const Reward& reward, const engine::Decimal& multiplier, auto) {
        OnCollected(reward, multiplier);
    });
}

ExpansionChest& ExpansionChestView::GetChest() const {
    return static_cast<ExpansionChest&>(GetGridObject());
}

void ExpansionChestView::Begin(Phase phase, engine::Routine routine) {
    _phase = phase;
    // Keeps a copy of the new routine so that the next Begin can stop it. With no routine given,
    // _routine becomes empty.
    StopRoutine(std::exchange(_routine, routine));
    UpdateIdleState();
    if (routine) {
        StartRoutine(std::move(routine));
    }
}

void ExpansionChestView::UpdateIdleState() {
    // From Opening on the chest counts as unlocked whatever the model says, so the lid frames stay
    // in use while it closes.
    const bool isUnlocked = _phase >= Phase::Opening || GetChest().IsOpenable();
    GetSpriteRenderer().SetSprite(isUnlocked ? _openingSprites.at(std::size_t(_lidFrame)) : _lockedSprite);
    _unlockedIdleObject->SetActive(isUnlocked && _phase == Phase::Idle);
    _idleTweener->PlayOrStop(isUnlocked && _phase == Phase::Idle);
}

engine::Routine ExpansionChestView::Enter() {
    _enterTweener->PlayFromStart();
    AudioManager::PlayClip(Clip::ChestAppear, true);
    // Waits for the end of the "fall" track only, so the thud comes at the landing and not after
    // the whole tween.
    co_yield engine::WaitWhile(
        [this] { return _enterTweener->GetTime() < _enterTweener->GetTrack("fall").GetEndTime(); });
    AudioManager::PlayClip(Clip::ChestHitFloor, true);
    co_yield engine::WaitWhile([this] { return _enterTweener->IsPlaying(); });
    Begin(Phase::Idle);
}

void ExpansionChestView::OnOpened() {
    // Ignores a repeated opening. A chest opened while still dropping cuts the entrance short;
    // otherwise Enter would later set the phase back to Idle.
    if (_phase < Phase::Opening) {
        _enterTweener->StopAndReset(true);
        Begin(Phase::Opening, Open());
    }
}

engine::Routine ExpansionChestView::Open() {
    _openedParticles->Play();
    AudioManager::PlayClip(Clip::ChestCollect);
    engine::Seconds opening(0.35);
    co_yield TurnLid(int(_openingSprites.size()) - 1);
    co_yield opening;
    SpawnFountain();
    // Comes last, because OnCollected replaces this routine with Leave.
    GetChest().EarnRewardWithPopup();
}

void ExpansionChestView::SpawnFountain() {
    AudioManager::PlayClip(Clip::ChestCoins);
    const auto currency = GetChest().GetExpansionChestProperties().TryGetOnlyCurrencyType();
    // Only a chest with a single currency type in the default context gets a fountain of that
    // currency; mixed rewards and other contexts get the generic one.
    if (currency && GetChest().GetGameContext() == GameContext::Default) {
        SpawnCurrencyParticles(ParticleType::Currency_Fountain, *_fountainParticlesParent).Play(*currency);
    } else {
        SpawnParticles(ParticleType::ExpansionChest_GenericFountain, *_fountainParticlesParent).Play();
    }
}

// Steps one frame every 0.03 seconds in either direction: from 0 to 7 takes seven steps, about
// 0.21 seconds. Does nothing if the lid is already there.
engine::Routine ExpansionChestView::TurnLid(int frame) {
    while (_lidFrame != frame) {
        _lidFrame += _lidFrame < frame ? 1 : -1;
        GetSpriteRenderer().SetSprite(_openingSprites.at(std::size_t(_lidFrame)));
        co_yield engine::Seconds(0.03);
    }
}

void ExpansionChestView::OnCollected(const Reward& reward, const engine::Decimal& multiplier) {
    GetPart<PlingManager>().ShowCurrencyPlings(GetPlingParent(), reward.GetCurrencies(), multiplier);
    Begin(Phase::Collected, Leave());
}

engine::Routine ExpansionChestView::Leave() {
    // Finishes opening a lid that was interrupted or never opened, so that it can close visibly.
    co_yield TurnLid(int(_openingSprites.size()) - 1);
    co_yield engine::Seconds(0.5);
    AudioManager::PlayClip(Clip::ChestClose);
    co_yield TurnLid(0);
    co_yield engine::Seconds(0.8);
    AudioManager::PlayClip(Clip::ChestDisappear);
    _exitTweener->PlayFromStart();
    co_yield engine::WaitWhile([this] { return _exitTweener->IsPlaying(); });
    GetObject().Destroy();
}

void ExpansionChestView::OnGridObjectViewRemoved() {
    // The picture may outlive its tile, and should not take taps meanwhile.
    GetPart<engine::Collider>().SetEnabled(false);
    StartRoutine(DestroyUnlessCollected());
}

// A chest leaves the grid before it tells that it was collected.
engine::Routine ExpansionChestView::DestroyUnlessCollected() {
    // Started outside Begin, so the switch to Collected does not stop it. After that switch Leave
    // destroys the object.
    co_yield engine::NextFrame();
    if (_phase != Phase::Collected) {
        GetObject().Destroy();
    }
}

} // namespace vtl
