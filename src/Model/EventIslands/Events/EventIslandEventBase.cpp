/*
 * Carries an event with its own island from its start to its end. The constructor restores the
 * saved progress, builds the ground and subscribes to the island; from then on buildings, profit,
 * chests and cranes feed one attention flag, while the state hooks give the start reward, claim
 * chests and close popups. The handlers in _whileRunning capture this, so they are cleared before
 * the ground is released or destroyed. At the end chests are claimed first, then the reward popups
 * are closed, and after that the player is sent home.
 */
#include "Model/EventIslands/Events/EventIslandEventBase.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Engine/Base/Text.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameplayFeatures/EventGameplayFeature.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/PopupReservation.h"
#include "Model/Core/Rewards/RewardPopupRequest.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Model/EventIslands/Ground/EventIslandFeatures.h"
#include "Model/Services/GameplayEvents/IEventLooks.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Tiles/ExpansionChest.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace vtl {
namespace {

// A block without a chest counts as None and so holds no milestone, like a block whose chest has a
// type other than these three.
bool HoldsMilestoneChest(ExpansionBlock& block) {
    using enum ExpansionChestType;
    const ExpansionChest* chest = block.GetChest();
    const auto type = chest ? chest->GetExpansionChestProperties().expansionChestType : None;
    return type == EarlyReward || type == MidReward || type == EndReward;
}

// The last step before a purchase on the island: a crane that has to be hired, or money that is missing, also gold.
bool AsksAboutPurchase(const PopupRequest& request) {
    // Missing money counts in every context, because the popup may be about gold as well. A
    // generic popup counts only with a context other than Default, so ordinary questions stay
    // open.
    return dynamic_cast<const NotEnoughCurrencyPopupRequest*>(&request) ||
           (request.GetContext() != GameContext::Default && dynamic_cast<const GenericPopupRequest*>(&request));
}

// The event itself, among the ways to earn.
class WholeEventIslandFeature : public EventGameplayFeatureWithUnlockLevel<EventIslandEventBase> {
public:
    using Earnings = std::function<std::vector<CurrencyType>()>;

    // The class itself serves as a mark: ApplyIslandAssets finds the event's own feature by a cast
    // to it and gives it the event icon instead of the small one.
    WholeEventIslandFeature(EventIslandEventBase& event, GameplayFeatureType type, Earnings getEarnableCurrencies,
                            AnimationBuilder callToAction)
        : EventGameplayFeatureWithUnlockLevel(event, type, {}),
          _getEarnableCurrencies(std::move(getEarnableCurrencies)),
          _callToAction(std::move(callToAction)) {}

    std::vector<CurrencyType> GetEarnableCurrencies() const override {
        // Calling an empty std::function would throw, so a mode that passed none gets an empty
        // list here.
        return _getEarnableCurrencies ? _getEarnableCurrencies() : std::vector<CurrencyType>();
    }
    AnimationBuilder CallToAction(CurrencyType) override { return _callToAction; }

private:
    Earnings _getEarnableCurrencies;
    AnimationBuilder _callToAction;
};

} // namespace

// Both references are kept, not copied, so the dependencies and properties have to outlive the
// event. The ground receives _runner, which is declared before it and is therefore built earlier
// and destroyed later. The storage keys and their defaults belong together with those in
// Serialize.
EventIslandEventBase::EventIslandEventBase(const Setup& setup, const EventIslandEventBaseProperties& properties,
                                           const EventIslandEventDependencies& dependencies)
    : GameplayEvent(setup),
      _dependencies(dependencies),
      _properties(properties),
      _levelRequirement(dependencies.xpLevel, properties.event.unlockLevel),
      _ground(std::make_unique<EventIslandGround>(GetStorage(), properties, _runner, dependencies.ground)),
      _hasGivenStartCurrencies(GetStorage().Get("HasGivenStartCurrencies", false)),
      _hasClickedPlayNowButton(GetStorage().Get("HasClickedPlayEventButton", false)),
      _hasOpenedIsland(GetStorage().Get("HasOpenedIsland", false)),
      _minutesPlayed(GetStorage().Get("MinutesPlayed", 0.0)),
      _specialChestsReached(GetStorage().Get("SpecialChestsReached", 0)) {
    FollowIsland();
    _whileRunning.AddPlain(_levelRequirement.UnlockedEvent, [this] { OnUnlocked(); });
    // A change between two other islands also ends up in AddTimePlayed, which adds nothing when no
    // visit is under way.
    _whileRunning.Add(dependencies.ground.islands.IslandChangedEvent, [this](BaseIsland*, BaseIsland* island) {
        island == &GetEventIsland() ? BeginVisit() : AddTimePlayed();
    });
    // A popup that sells for the island may still open after the event has expired, so each
    // opening checks again. Before that CloseSales does nothing.
    _whileRunning.AddPlain(GetPopupManager().PopupOpenedEvent, [this] { CloseSales(); });
    // Asked anew at each call, as the state changes while the features live. Expired counts too,
    // because the island stays until its rewards are collected.
    const auto isAvailable = [this] {
        return GetCurrentState() == GameplayEventState::Enabled || GetCurrentState() == GameplayEventState::Expired;
    };
    for (auto& feature : CreateEventIslandFeatures(*_ground, isAvailable)) {
        AddGameplayFeature(std::move(feature));
    }
}

// One that still runs when the game ends was never released, and nothing may hear its island go.
EventIslandEventBase::~EventIslandEventBase() {
    // _whileRunning is declared before _ground and would be destroyed after it, so without this
    // line a handler could still run while the ground is being torn down.
    _whileRunning.Clear();
    if (_runner.IsAvailable()) {
        _runner.Release();
    }
}

// Buildings that are there already when the constructor runs are followed one by one, and later
// ones through BuildingAddedEvent. Only the latter count as taking part in the event. This method
// just subscribes and doesn't update the attention status, which would call a virtual method from
// the constructor.
void EventIslandEventBase::FollowIsland() {
    EventIsland& island = GetEventIsland();
    std::ranges::for_each(island.GetGridObjectCollection().GetBuildings(),
                          [this](AnyBuilding* building) { FollowProfit(*building); });
    _whileRunning.Add(island.BuildingAddedEvent, [this](AnyBuilding& building, IslandId) {
        SetHasParticipated();
        FollowProfit(building);
        UpdateAttentionStatus();
    });
    _whileRunning.Add(island.BuildingUpgradedEvent, [this](AnyBuilding& building) {
        EventIslandAnalyticsEvents::EventIslandBuildingUpgraded(GetProgress(),
                                                                building.GetBuildingProperties().baseKey);
    });
    _whileRunning.Add(island.ExpansionUnlockedEvent, [this](ExpansionBlock& block) {
        UpdateAttentionStatus();
        if (HoldsMilestoneChest(block)) {
            // The number is the order in which such chests are reached, not their type. The count
            // is saved, so with one reached before a restart the next is still milestone 2. It
            // goes on past 3, though reports stop there.
            EventIslandAnalyticsEvents::EventIslandMilestone(GetProgress(), ++_specialChestsReached);
        }
    });
    _whileRunning.Add(island.GridObjectRemovedEvent, [this](IGridObject& object, IslandId) {
        // When a building that earns is gone, the answer about all profit being available may
        // change without a change of profit in the others.
        if (dynamic_cast<IProfitBuilding*>(&object)) {
            UpdateAttentionStatus();
        }
    });
    // A chest has left the grid before its block knows.
    const auto update = [this] { UpdateAttentionStatus(); };
    _whileRunning.AddPlain(island.GetExpansionManager().ExpansionChestChangedEvent, update);
    _whileRunning.AddPlain(_ground->GetCraneManager().BuildCountChangedEvent, update);
}

void EventIslandEventBase::FollowProfit(AnyBuilding& building) {
    // Buildings that earn nothing are skipped, so callers can pass whatever stands on the island.
    if (const auto* profitable = dynamic_cast<const IProfitBuilding*>(&building)) {
        _whileRunning.AddPlain(profitable->GetProfitCollectionHandler().AvailableProfitChangedEvent,
                               [this] { UpdateAttentionStatus(); });
    }
}

void EventIslandEventBase::AddGameplayFeature(std::unique_ptr<IGameplayFeature> feature) {
    // The vector owns the feature and the collection is given a reference. The feature is on the
    // heap, so that reference stays valid when the vector grows, until ReleaseFromGame deregisters
    // it.
    _dependencies.features.RegisterFeature(*_gameplayFeatures.emplace_back(std::move(feature)));
}

void EventIslandEventBase::AddEventFeature(GameplayFeatureType type,
                                           std::function<std::vector<CurrencyType>()> getEarnableCurrencies,
                                           AnimationBuilder callToAction) {
    AddGameplayFeature(std::make_unique<WholeEventIslandFeature>(*this, type, std::move(getEarnableCurrencies),
                                                                 std::move(callToAction)));
}

StorageDictionary EventIslandEventBase::Serialize() {
    StorageDictionary storage = GameplayEvent::Serialize();
    storage.Set("HasGivenStartCurrencies", _hasGivenStartCurrencies);
    // The key differs from the name of the field; the constructor reads the same one, and a change
    // in one place alone would make the player start from the explanation again.
    storage.Set("HasClickedPlayEventButton", _hasClickedPlayNowButton);
    storage.Set("HasOpenedIsland", _hasOpenedIsland);
    // The ground was handed the event's storage in the constructor, so nothing from this call is
    // put into the dictionary here.
    _ground->Serialize();
    storage.Set("MinutesPlayed", _minutesPlayed);
    storage.Set("SpecialChestsReached", _specialChestsReached);
    return storage;
}

// The order matters: with the subscriptions gone, nothing here reacts to the release of the
// ground. The features are deregistered while they still exist, and the runner goes after the
// ground that was built with it. The base class comes last.
void EventIslandEventBase::ReleaseFromGame() {
    _whileRunning.Clear();
    for (const auto& feature : _gameplayFeatures) {
        _dependencies.features.DeregisterFeature(*feature);
    }
    _levelRequirement.Release();
    _ground->Release();
    _runner.Release();
    GameplayEvent::ReleaseFromGame();
}

void EventIslandEventBase::EnterEnabledState() {
    TryEarnStartingCurrencies();
    UpdateAttentionStatus();
}

// Buildings that wait for their tap, and full tills: both may bring points.
void EventIslandEventBase::CollectWhatIsReady() {
    for (AnyBuilding* building : GetEventIsland().GetGridObjectCollection().GetBuildings()) {
        building->FinishConstruction(true);
        if (const auto* profitable = dynamic_cast<const IProfitBuilding*>(building)) {
            profitable->GetProfitCollectionHandler().CollectAll();
        }
    }
}

void EventIslandEventBase::EnterExpiredState() {
    // Chests are claimed right at the expiry, without waiting for the player to open them.
    ClaimChests();
    CloseSales();
    if (IsIslandOpen()) {
        // Unlike CloseSales, which runs again whenever a popup opens, this happens once, on
        // entering the state. Away from the island such questions aren't about it and stay open.
        GetPopupManager().CloseOpenPopups(AsksAboutPurchase, false);
    }
}

// The island stays until the rewards are collected, but nobody should pay for it any more.
void EventIslandEventBase::CloseSales() const {
    if (HasExpired() && IsIslandOpen()) {
        GetPopupManager().CloseOpenPopups(&PopupRequest::SellsForIsland, false);
    }
}

void EventIslandEventBase::EnterEndedState() {
    // Claims what is still unclaimed by now. It has to come before CollectShownRewards, so that
    // these rewards are already handed over when the reward popups are closed.
    ClaimChests();
    CollectShownRewards();
    SendPlayerHome();
    // Comes after the way home, because leaving the island raises IslandChangedEvent and its
    // handler adds the last visit to the minutes that are reported.
    EventIslandAnalyticsEvents::EventIslandEnded(GetProgress());
}

// Without its bundle the island has no HUD, and so no way back.
void EventIslandEventBase::OnEnterState(State state) {
    GameplayEvent::OnEnterState(state);
    if (state == State::LoadingAssets) {
        SendPlayerHome();
    }
}

void EventIslandEventBase::SendPlayerHome() const {
    if (IsIslandOpen()) {
        // Any other may be about something on the island, whatever its context.
        GetPopupManager().CloseOpenPopups(std::not_fn(&PopupRequest::OutlastsIsland), true);
        // Checks again whether the island is open, as closing the popups may have run code that
        // already left it.
        TryCloseEventIsland();
    }
}

const EventIslandEventBaseAssets* EventIslandEventBase::GetIslandAssets() const {
    // The cast isn't checked at run time, so the assets of every mode have to derive from
    // EventIslandEventBaseAssets. A null pointer stays null.
    return static_cast<const EventIslandEventBaseAssets*>(GetGameplayAssets());
}

CharacterType EventIslandEventBase::GetCharacterType() const {
    // A mode with an advisor of its own needs a case here; otherwise it shares the one of the
    // plain island event.
    switch (GetGameContext()) {
    case GameContext::LeaderboardEventIslandEvent:
        return CharacterType::LeaderboardEventIslandEvent;
    case GameContext::GoldPassEventIslandEvent:
        return CharacterType::GoldPassEventIslandEvent;
    case GameContext::MissionToMarsEvent:
        return CharacterType::M2MEvent;
    default:
        return CharacterType::EventIslandEvent;
    }
}

void EventIslandEventBase::ApplyIslandAssets(const Picture& smallIcon, const Picture& eventIcon) {
    // Dereferenced without a check, so this may be called only once the assets are there.
    const EventIslandEventBaseAssets& assets = *GetIslandAssets();
    ApplyCurrencyAssets(GetProps().craneCurrencyType, assets.eventCraneCurrencyAssets);
    ApplyCurrencyAssets(GetProps().cashCurrencyType, assets.eventCashCurrencyAssets);
    ApplyCharacter(GetCharacterType(), assets.tutorialCharacter);
    for (const auto& feature : _gameplayFeatures) {
        const GameplayFeatureType type = feature->GetGameplayFeatureType();
        if (dynamic_cast<const WholeEventIslandFeature*>(feature.get())) {
            ApplyFeatureIcon(type, eventIcon);
        } else {
            TellIfThere<IEventLooks>([&](IEventLooks& looks) { looks.SetFeature(type, nullptr, smallIcon, {}); });
        }
    }
    const auto withTitle = [this](const RemoteLocalizationAsset& text) {
        return Localization::Format(text.GetLocalization(), {GetTitle()});
    };
    GetEventIsland().SetNotificationTexts({.cranesReady = withTitle(assets.cranesReadyNotificationText),
                                           .profitReady = withTitle(assets.profitReadyNotificationText)});
}

void EventIslandEventBase::OnLiveOpsAssetsChanged() {
    GameplayEvent::OnLiveOpsAssetsChanged();
    // Entering the enabled state tries the same; whichever comes first gives the currencies, and
    // the saved flag stops the other.
    TryEarnStartingCurrencies();
}

void EventIslandEventBase::TryEarnStartingCurrencies() {
    // The state is tested first, so a call in another state leaves the flag alone and the reward
    // can still be given later. The flag is set before the reward is handed over, so a nested call
    // can't give it twice.
    if (GetCurrentState() == GameplayEventState::Enabled && !std::exchange(_hasGivenStartCurrencies, true)) {
        _dependencies.rewards.AddPendingReward(
            _properties.event.startReward, {.context = GetGameContext(),
                                            .buildingObtainSource = BuildingObtainSource::EventIslandStartingCurrencies,
                                            .currenciesEarnedReason = CurrenciesEarnedReason::StartingCurrencies,
                                            .flyingCurrenciesData = FlyingCurrenciesData::None()});
    }
}

bool EventIslandEventBase::HasPendingRewardAfterExpire() const {
    return GetEventIsland().HasUncollectedExpansionChests();
}

// Those on land that the player has.
void EventIslandEventBase::ClaimChests() const {
    // The event's own currencies and buildings are taken out first, since they are of no use once
    // it is over. If nothing else was in the chests, TryClaimReward drops the empty rest.
    TryClaimReward(WithoutWorthlessThings(GetEventIsland().GetExpansionManager().GetUnclaimedExpansionChestRewards()),
                   CurrenciesEarnedReason::ExpansionChest);
}

// Closing them pays, while the wallet still knows the event's currencies and the island takes its buildings.
void EventIslandEventBase::CollectShownRewards() const {
    // Compares with the context that TryClaimReward puts on its rewards, so reward popups of other
    // features stay where they are.
    const auto isOwn = [this](const RewardPopupRequest& request) { return request.GetContext() == GetGameContext(); };
    GetPopupManager().RemovePopupRequestsOfType<RewardPopupRequest>(true, isOwn);
}

Reward EventIslandEventBase::WithoutWorthlessThings(Reward reward) const {
    const auto& own = GetProps().eventCurrencies;
    // From event cash, gold and a building of the island only the gold is left, provided that gold
    // isn't listed in eventCurrencies. The reward was passed by value, so the caller's own copy
    // isn't touched.
    reward.RemoveCurrencies([&](const Currency& held) { return std::ranges::count(own, held.ToCurrencyType()) > 0; });
    reward.RemoveBuildings(
        [](const BuildingReward& building) { return building.buildingProperties.context != GameContext::Default; });
    return reward;
}

void EventIslandEventBase::TryClaimReward(Reward reward, CurrenciesEarnedReason reason) const {
    // Callers may pass whatever their filter left; nothing is handed on for an empty reward.
    if (!reward.IsEmpty()) {
        _dependencies.rewards.AddPendingReward(std::move(reward),
                                               {.context = GetGameContext(),
                                                .buildingObtainSource = GetProps().buildingObtainSource,
                                                .currenciesEarnedReason = reason});
    }
}

bool EventIslandEventBase::DetermineAttentionStatus() const {
    // One reason is enough. Until the player has chosen to play, the first holds whatever the
    // island looks like; after that it takes a free crane, an uncollected chest or profit that is
    // ready.
    return !_hasClickedPlayNowButton || _ground->GetCraneManager().GetAvailableCraneCount() > 0 ||
           GetEventIsland().HasUncollectedExpansionChests() || GetEventIsland().HasAllProfitAvailable();
}

void EventIslandEventBase::UpdateAttentionStatus() {
    // Below the required level the answer is no, whatever waits on the island. OnUnlocked
    // therefore has to ask again.
    const bool requiresAttention = _levelRequirement.IsUnlocked() && DetermineAttentionStatus();
    // The new value is stored before the event is raised, so listeners that ask RequiresAttention
    // see it. Two chests in a row raise the event once, as the second changes nothing.
    if (std::exchange(_requiresAttention, requiresAttention) != requiresAttention) {
        RequiresAttentionChangedEvent.Raise();
    }
}

void EventIslandEventBase::OnUnlocked() {
    UpdateAttentionStatus();
    TryShowInitialInfoPopup();
    OnLevelUnlocked();
}

std::shared_ptr<InfoPanelsPopupRequest> EventIslandEventBase::MakeInfoPopupRequest(std::string screenName,
                                                                                   bool showBackground) {
    auto request = std::make_shared<InfoPanelsPopupRequest>(std::move(screenName), *this, showBackground);
    // The text is chosen when the request is made, so a request made before the player's choice
    // keeps the first wording.
    request->buttonText = Localization::Key(_hasClickedPlayNowButton ? "continue_message_simple" : "play_now");
    request->buttonCallback = {this, &EventIslandEventBase::OnPlayNowClicked};
    // Points to a member of this event, so it is valid only as long as the event lives.
    request->levelRequirement = &_levelRequirement;
    return request;
}

std::vector<LocalizedString> EventIslandEventBase::GetNamesToExchange(const RemoteCurrencyAssets& points) const {
    return {GetIslandAssets()->eventCashCurrencyAssets.namePlural.GetLocalization(),
            points.namePlural.GetLocalization()};
}

LocalizedString EventIslandEventBase::WithRarityOf(const AnyBuildingProperties& prize,
                                                   const RemoteLocalizationAsset& text) {
    // The key is built from the rarity's text in lower case: a text of Rare would give
    // rarity_rare. A new rarity thus needs a localization under such a key.
    const LocalizedString rarity = Localization::Key("rarity_" + engine::ToLowerAscii(engine::ToText(prize.rarity)));
    return Localization::Format(text.GetLocalization(), {rarity});
}

void EventIslandEventBase::OnEventButtonClicked() {
    _hasClickedPlayNowButton ? OpenEventIsland(true) : TryShowInfoPopup(true, true);
}

void EventIslandEventBase::OnPlayNowClicked() {
    // The popup may still be open when the event expires, so the state is checked at the click and
    // not just when the button is shown.
    if (GetCurrentState() == GameplayEventState::Enabled) {
        _hasClickedPlayNowButton = true;
        // Has to follow the flag, which is itself one of the reasons for attention.
        UpdateAttentionStatus();
        OpenEventIsland(true);
    }
}

void EventIslandEventBase::OpenEventIsland(bool closeOpenPopups) {
    // Held to the end of the method, through the closing of the popups and the opening of the
    // island, and given up on the early return as well.
    const PopupReservation noOther(GetPopupManager());
    if (closeOpenPopups) {
        GetPopupManager().CloseAllOpenPopups(false);
    }
    // It may have ended with the popup that announced that; a link may ask for it before its bundle is there.
    if (GetCurrentState() == State::Ended || GetCurrentState() == State::LoadingAssets) {
        return;
    }
    _dependencies.ground.islands.OpenIsland(&GetEventIsland());
    _dependencies.returnHome();
    // The flag is saved, so joining is reported at the first opening and not again after a
    // restart.
    if (!std::exchange(_hasOpenedIsland, true)) {
        EventIslandAnalyticsEvents::EventIslandJoined(GetProgress());
    }
}

bool EventIslandEventBase::IsIslandOpen() const {
    return _dependencies.ground.islands.GetCurrentIsland() == &GetEventIsland();
}

void EventIslandEventBase::TryCloseEventIsland() const {
    if (IsIslandOpen()) {
        _dependencies.ground.islands.CloseEventIsland();
    }
}

void EventIslandEventBase::ShowBuildPopup(std::optional<EventIslandShopTabs> tab) {
    GetPopupManager().RequestSinglePopup(GetBuildPopupRequest(tab));
}

std::shared_ptr<PopupRequest> EventIslandEventBase::GetBuildPopupRequest(std::optional<EventIslandShopTabs> tab) {
    if (GetProps().buildType == EventIslandBuildType::Shop) {
        return std::make_shared<EventIslandShopPopupRequest>(*this, tab);
    }
    // Every build type other than Shop ends up here, where the tab isn't used.
    return std::make_shared<EventIslandBuildingWarehousePopupRequest>(*this);
}

void EventIslandEventBase::ApplicationPaused(bool paused) {
    if (IsIslandOpen()) {
        // Time in the background doesn't count: 90 seconds on the island, a pause of ten minutes
        // and 30 more seconds make 1.5 + 0.5 = 2 minutes.
        paused ? AddTimePlayed() : BeginVisit();
    }
}

void EventIslandEventBase::BeginVisit() {
    _islandOpenedTime = AntiCheatDateTime::GetUtcNow();
}

void EventIslandEventBase::AddTimePlayed() {
    // Taking the start time away makes a second call harmless, as when the game is paused and the
    // visit ends before it resumes.
    if (const auto opened = std::exchange(_islandOpenedTime, std::nullopt)) {
        _minutesPlayed += opened->GetSecondsSince() / 60;
    }
}

int EventIslandEventBase::GetTimeLeftInDays() const {
    // The cast cuts off the fraction: 2.9 days become 2, while 0.4 become 0 and are raised to 1. A
    // time already past gives 1 too.
    return std::max(int((GetEndTime() - AntiCheatDateTime::GetUtcNow()).GetTotalDays()), 1);
}

EventIslandAnalyticsEvents::Progress EventIslandEventBase::GetProgress() const {
    return {.eventId = GetLiveOpsEvent()->GetId(),
            .context = GetGameContext(),
            .eventCashLeft = GetBalance().GetValue(GetProps().cashCurrencyType),
            .minutesPlayed = _minutesPlayed};
}

} // namespace vtl
