/*
 * Runs a calendar from which one present a day can be claimed. Presents are dealt in bags: one is
 * drawn at random from the last bag, and once that bag is used up the next is created. A claim
 * sets today's flag, passes the reward to the distributor and refills the bags; when the daily
 * manager reports a lapsed day, the flag is cleared and the new present is announced by popup.
 * Bags, colours, flag and daily manager are stored together, so a later session continues from the
 * same state.
 */
#include "Model/Economy/AdventCalendar/AdventCalendarEvent.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/PopupReservation.h"
#include "Model/Core/Rewards/RewardDistributor.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace vtl {
namespace {

constexpr int ColourCount = 4;

// The result serves as an index, so the count must be above zero; GetRandomReward returns early
// when nothing is left to draw.
int RollBelow(std::size_t count) {
    return engine::Application::Get().GetRandom().Range(0, int(count));
}

// No present looks like the one beside it or above it.
std::vector<PresentColours> GenerateColours(int count) {
    constexpr int Columns = 6;
    std::vector<PresentColours> colours;
    while (std::ssize(colours) < count) {
        const auto colour = PresentColours(RollBelow(ColourCount));
        // Looks back one place for the neighbour and six for the present above: the one at index 7
        // is compared with those at 6 and 1. At most two of the four colours are ruled out, so a
        // fitting one is left and the loop can end.
        const auto repeats = [&](int back) { return std::ssize(colours) >= back && colours.end()[-back] == colour; };
        if (!repeats(1) && !repeats(Columns)) {
            colours.push_back(colour);
        }
    }
    return colours;
}

} // namespace

// Colours are rolled only when none are stored, so presents keep their look between sessions. The
// ads manager has to exist before the bags are read, because every reward keeps a reference to it.
AdventCalendarEvent::AdventCalendarEvent(const Setup& setup, const Dependencies& dependencies)
    : GameplayEventOf(setup),
      _notifications(dependencies.notifications),
      _rewards(dependencies.rewards),
      _rewardedAds(dependencies.ads.CreateRewardedAdsManager(GetStorage().GetStorageDict("RewardedAdsManager"),
                                                             GetProperties().rewardedAds, GetGameContext())),
      _dailyManager(GetStorage().GetStorageDict("AdventCalendarDailyManager"), dependencies.runner,
                    GetProperties().dayRefreshTimeOffsetMinutes),
      _itemColours(GetStorage().Contains("ItemColours") ? GetStorage().GetEnums<PresentColours>("ItemColours")
                                                        : GenerateColours(GetTotalEventDays())),
      _hasClaimedRewardToday(GetStorage().Get("HasClaimedRewardToday", false)),
      _lastClaimed(GetStorage(), "LastClaimed") {
    _rewardBags = GetStorage().GetModels("weeks", [&](StorageDictionary bag) {
        return bag.GetModels("rewards", [&](const StorageDictionary& reward) {
            return std::make_shared<AdventCalendarReward>(reward, *_rewardedAds, dependencies.buildings);
        });
    });
    _dailyManager.DayLapsedEvent.Subscribe(this, &AdventCalendarEvent::OnDayLapsed);
    _notifications.RegisterNotificationProvider(*this);
}

StorageDictionary AdventCalendarEvent::Serialize() {
    std::vector<StorageDictionary> bags;
    for (const RewardBag& bag : _rewardBags) {
        bags.emplace_back().Set("rewards", bag);
    }
    // The base class writes its part first and this class adds to the same dictionary. The keys
    // have to match those that the constructor reads.
    StorageDictionary storage = GameplayEvent::Serialize();
    storage.Set("RewardedAdsManager", _rewardedAds->Serialize());
    storage.Set("HasClaimedRewardToday", _hasClaimedRewardToday);
    storage.Set("weeks", bags);
    _lastClaimed.Write(storage, "LastClaimed");
    storage.SetEnums("ItemColours", _itemColours);
    storage.Set("AdventCalendarDailyManager", _dailyManager.Serialize());
    return storage;
}

// A present that the player has already looked into.
void AdventCalendarEvent::CollectWhatIsReady() {
    // GetRandomReward prefers a revealed present, so an unrevealed result means that none is
    // waiting, and it stays unclaimed. No view takes part here, hence the null source, and the
    // number of claims so far stands in for the chosen index.
    if (AdventCalendarReward* next = GetRandomReward(); next && next->HasBeenRevealed()) {
        ClaimReward(CountClaimedRewards(), *next, nullptr);
    }
}

void AdventCalendarEvent::EnterEnabledState() {
    // The first bag has to exist before a present can be drawn. The day is lapsed before the
    // announcement, since that may clear the claimed flag on which the announcement depends.
    TryCreateNextRewardBag();
    _dailyManager.TryLapseDay();
    _dailyManager.StartLapseDayRoutine();
    AnnouncePresent(); // of a day that may have begun unseen, in the session before
}

void AdventCalendarEvent::OnEnterState(State state) {
    GameplayEvent::OnEnterState(state);
    // Second chance for an announcement that was held back because the event was not active yet.
    TryAnnouncePresent();
}

void AdventCalendarEvent::ReleaseFromGame() {
    _notifications.UnregisterNotificationProvider(*this);
    _dailyManager.Release();
    GameplayEvent::ReleaseFromGame();
}

void AdventCalendarEvent::OnDayLapsed() {
    // Cleared before the event is raised, because CanClaimReward reads this flag.
    _hasClaimedRewardToday = false;
    CanClaimRewardChangedEvent.Raise(CanClaimReward());
    AnnouncePresent();
}

void AdventCalendarEvent::AnnouncePresent() {
    // Players who have not seen the info popup yet are not sent to the present; that popup's
    // button leads there itself.
    _isPresentUnannounced = HasShownInfoPopup() && CanClaimReward();
    TryAnnouncePresent();
}

void AdventCalendarEvent::TryAnnouncePresent() {
    // The order matters: while the event is inactive the exchange is not evaluated and the flag
    // survives for a later try. Once active, the flag is used up even if the popup was already
    // requested.
    if (IsActive() && std::exchange(_isPresentUnannounced, false) &&
        !GetPopupManager().IsPopupRequested<AdventCalendarEventPopupRequest>()) {
        GetPopupManager().RequestPatiently(std::make_shared<AdventCalendarEventPopupRequest>(*this));
    }
}

int AdventCalendarEvent::GetTotalEventDays() const {
    // Counts dates and leaves out the end date: from 1 to 25 December makes 24 days, and the
    // current day runs from 1 on the first to 24 on the 24th.
    return (GetEndTime().GetDate() - GetStartTime().GetDate()).GetDays();
}

int AdventCalendarEvent::GetCurrentEventDay() const {
    return (AntiCheatDateTime::GetUtcNow().GetDate() - GetStartTime().GetDate()).GetDays() + 1;
}

bool AdventCalendarEvent::HaveAllRewardsBeenClaimed() const {
    const int day = GetCurrentEventDay(), days = GetTotalEventDays();
    // Nothing more can come if the last day's present is taken, the days are over, or as many
    // presents were claimed as there are days. Missed days make the first two cases necessary,
    // since the count then stays below the total.
    return (day == days && _hasClaimedRewardToday) || day > days || CountClaimedRewards() >= days;
}

int AdventCalendarEvent::CountClaimedRewards() const {
    return int(std::ranges::count_if(std::views::join(_rewardBags), &AdventCalendarReward::HasBeenClaimed));
}

void AdventCalendarEvent::TryCreateNextRewardBag() {
    // An unfinished last bag stays in use, which makes this method harmless to call repeatedly.
    if (!_rewardBags.empty() && !std::ranges::all_of(_rewardBags.back(), &AdventCalendarReward::HasBeenClaimed)) {
        return;
    }
    const auto& bags = GetProperties().rewardBags;
    // The index is the number of bags made so far, so it must be read before the new one is added.
    // With two configured bags the indices run 0, 1, 1, 1: the last one repeats. At least one bag
    // must be configured.
    const auto rewards = bags[std::min(_rewardBags.size(), bags.size() - 1)].CreateRewards();
    RewardBag& bag = _rewardBags.emplace_back();
    for (const Reward& reward : rewards) {
        bag.push_back(std::make_shared<AdventCalendarReward>(reward, *_rewardedAds));
    }
}

AdventCalendarReward* AdventCalendarEvent::GetRandomReward() const {
    if (!CanClaimReward() || _rewardBags.empty()) {
        return nullptr;
    }
    // The copy shares its rewards with the real bag: erasing here removes nothing there, but
    // changes to a drawn reward last.
    RewardBag left = _rewardBags.back();
    std::erase_if(left, [](const auto& reward) { return reward->HasBeenClaimed(); });
    // A revealed present goes before a new draw, so closing and reopening the popup cannot swap it
    // for another.
    if (const auto revealed = std::ranges::find_if(left, &AdventCalendarReward::HasBeenRevealed);
        revealed != left.end()) {
        return revealed->get();
    }
    if (left.empty()) {
        return nullptr;
    }
    AdventCalendarReward* drawn = left[RollBelow(left.size())].get();
    // Done only on a fresh draw, so a reward that the player has already seen is not exchanged.
    drawn->ExchangeWorthless(GetBalance().GetRewardWorth());
    return drawn;
}

bool AdventCalendarEvent::ClaimReward(int popupItemIndex, AdventCalendarReward& reward,
                                      const engine::Ref<engine::Subscriber>& source) {
    if (_hasClaimedRewardToday || reward.HasBeenClaimed()) {
        return false;
    }
    // Marked before the refill below, which needs to see this present as claimed to know that the
    // bag is used up. The reference stays valid when bags are added, as the bags hold their
    // rewards by shared pointer.
    reward.SetRewardClaimed(popupItemIndex);
    _hasClaimedRewardToday = true;
    _lastClaimed = AntiCheatDateTime::GetUtcNow();
    _rewards.AddPendingReward(reward.GetReward(),
                              {.context = GetGameContext(),
                               .buildingObtainSource = BuildingObtainSource::AdventCalendarEvent,
                               .currenciesEarnedReason = CurrenciesEarnedReason::AdventCalendarEvent,
                               .flyingCurrenciesData = {.earnSource = source}});
    TryCreateNextRewardBag();
    CanClaimRewardChangedEvent.Raise(false);
    Analytics::LogEvent("advent_calendar_reward_claimed", {{"claimed_reward", ToText(reward.GetReward())}});
    return true;
}

const AdventCalendarReward* AdventCalendarEvent::FindClaimedReward(int popupItemIndex) const {
    for (const auto& reward : std::views::join(_rewardBags)) {
        if (reward->HasBeenClaimed() && reward->GetPopupItemIndex() == popupItemIndex) {
            return reward.get();
        }
    }
    return nullptr;
}

// An event that was prolonged has more presents than colours.
const AdventCalendarEventPresentAssets& AdventCalendarEvent::GetPresentSpriteForItemIndex(int index) const {
    // Beyond the stored colours the index wraps around: with 24 colours, index 25 gives 25 % 4 =
    // 1. Blue is handled by the default case.
    switch (index < std::ssize(_itemColours) ? _itemColours[index] : PresentColours(index % ColourCount)) {
    case PresentColours::Green:
        return GetAssets()->greenPresentAssets;
    case PresentColours::Red:
        return GetAssets()->redPresentAssets;
    case PresentColours::Yellow:
        return GetAssets()->yellowPresentAssets;
    default:
        return GetAssets()->bluePresentAssets;
    }
}

void AdventCalendarEvent::TryOpenEventPopup() {
    // A popup that is already requested is hurried instead of being requested a second time.
    GetPopupManager().Hurry(PopupsOfType<AdventCalendarEventPopupRequest>());
    if (!GetPopupManager().IsPopupRequested<AdventCalendarEventPopupRequest>()) {
        GetPopupManager().RequestSinglePopup(std::make_shared<AdventCalendarEventPopupRequest>(*this));
    }
}

std::shared_ptr<InfoPanelsPopupRequest> AdventCalendarEvent::CreateInfoPopupRequest(bool showBackground) {
    const AdventCalendarEventAssets& assets = *GetAssets();
    auto request = std::make_shared<InfoPanelsPopupRequest>("popup_advent_calendar_help", *this, showBackground);
    request->buttonText = Localization::Key(HasShownInfoPopup() ? "continue_message_simple" : "play_now");
    request->buttonCallback = {this, [this] {
                                   // Lives until the callback ends, and so spans both the closing
                                   // of the open popups and the request for the event popup.
                                   const PopupReservation noOther(GetPopupManager());
                                   GetPopupManager().CloseAllOpenPopups(true);
                                   TryOpenEventPopup();
                               }};
    request->infoPanels = {
        InfoPanelData::Of(GradientFrameStyleType::InfoPanel_Green, assets.panelOneAssets),
        InfoPanelData::Of(GradientFrameStyleType::InfoPanel_Gold, assets.panelTwoAssets),
        {.text = assets.panelThreeText.GetLocalization(),
         .buildingReward = BuildingReward::WithDefaultAccessory(*GetProperties().helpPopupBuilding)}};
    return request;
}

std::vector<NotificationData> AdventCalendarEvent::GetNotifications() {
    std::vector<NotificationData> notifications;
    // The texts come from the assets, so without them there is nothing to say.
    if (!HasLoadedAssets()) {
        return notifications;
    }
    const auto now = AntiCheatDateTime::GetUtcNow();
    const auto remind = [&](const RemoteLocalizationAsset& text, engine::DateTime due) {
        // No reminder falls on or after the end of the event.
        if (due < GetEndTime()) {
            notifications.emplace_back(NotificationId::AdventCalendar, NotificationChannelId::Events,
                                       (due - now).GetTotalSeconds(),
                                       Localization::Format(text.GetLocalization(), {GetTitle()}));
        }
    };
    const int daysLeft = GetTotalEventDays() - GetCurrentEventDay();
    // Of 24 days, day 21 leaves 3 and gets the daily text. Days 22 and 23 get the last-days text,
    // but only if the last claim is at least a day old. Day 24 gets neither.
    if (daysLeft > 2) {
        remind(GetAssets()->dailyNotificationText, GetNoonOfNextPresent());
    } else if (daysLeft > 0 && now >= _lastClaimed.Get().AddDays(1)) {
        remind(GetAssets()->lastDaysNotificationText, GetNoonOfNextPresent());
    }
    if (CanClaimReward()) {
        remind(GetAssets()->forgotCollectNotificationText, now.AddMinutes(30));
    }
    return notifications;
}

// Tomorrow on the player's clock, where the day of the presents may end in the afternoon.
engine::DateTime AdventCalendarEvent::GetNoonOfNextPresent() const {
    // Today's midnight plus 36 hours is noon tomorrow. If days change at 15:00 and the player
    // claims on Monday at 16:00, Tuesday noon still belongs to the claimed day, so the reminder
    // moves to Wednesday.
    const auto noon = AntiCheatDateTime::GetToday().AddHours(36);
    const bool isTooEarly = _hasClaimedRewardToday && noon.ToUtc() < _dailyManager.GetEndTimestampUTC();
    return (isTooEarly ? noon.AddDays(1) : noon).ToUtc();
}

} // namespace vtl
