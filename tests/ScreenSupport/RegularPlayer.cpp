/*
 * Plays simulated days in a scripted game: an arrival restarts the stage or lets time pass away
 * from it, a visit goes round the islands and takes what the model has to give, and closing the
 * diary turns the outcome into a DiaryDay. Steps that may bring up a popup are followed by Settle,
 * which taps and follows tutorials until an island takes input again. Listeners added in each game
 * book income and spending into _today as they happen; the rest is read from the model when the
 * day closes.
 */
#include "ScreenSupport/RegularPlayer.h"

#include "App/Script/Hand.h"
#include "App/Script/Sight.h"
#include "App/Script/TutorialSight.h"
#include "App/Script/WayHome.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/Guid.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Processes/UpspeedableProcess.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Conversions/CurrencyConversionManager.h"
#include "Model/Economy/Trader/CurrenciesTrader.h"
#include "Model/Economy/VideoButton/HUDVideoButtonManager.h"
#include "Model/Economy/VideoButton/HUDVideoButtonOffer.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Model/Features/Citydex/CitydexManager.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Traffic/Walker.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/Investor.h"

#include <algorithm>
#include <numeric>
#include <span>
#include <string_view>
#include <utility>

namespace tests {
namespace {

using namespace vtl;

constexpr double AnimationFrame = 1.0 / 3; // the longest that the engine takes as it is
constexpr double IdleFrame = 20;

// Before any other button.
constexpr const char* WelcomeButtons[] = {"smallCollectButton", "collectButton", "watchButton",
                                          "hireButton",         "claimButton",   "launchButton"};

// These are no greeting: they come of what the player has just collected, agreed to or tapped.
constexpr std::string_view PopupsInReply[] = {"TreasureChestPopupRequest", "LevelUpPopupRequest",
                                              "OneTimeOfferPopupRequest", "NewsletterPopupRequest",
                                              "OngoingQuestsPopupRequest"};

std::vector<int> GetVisitHours(Habit habit) {
    return habit == Habit::ThreeTimesADay ? std::vector{8, 13, 19} : std::vector{19};
}

engine::DateTime GetTime() {
    return engine::Application::Get().GetClock().GetUtcNow();
}

// Starts the server first, as its address goes into the options. This runs while _game is being
// initialised, so _server and _firstMidnight must be declared before _game.
Options GetOptionsOfRegular(server::StandInServer& server, std::uint64_t seed, engine::DateTime start) {
    server.Start();
    return {.profile = "small-phone", .server = server.GetUrl(), .seed = seed, .now = start};
}

std::shared_ptr<PopupRequest> FindLowestPopup(const Stage& stage) {
    const auto* popups = stage.FindGame() ? &stage.GetGame().Get<PopupManager>() : nullptr;
    return popups && popups->IsShowingPopup() ? popups->GetOpenedPopupRequests().front() : nullptr;
}

// On days of doubling the video button is looked for alone first, because both collect buttons
// stand before it in WelcomeButtons. False means that nothing was tapped, and Settle then leads on
// by other means.
bool TapWelcomeButton(Stage& stage, bool doublesRewards) {
    auto button = doublesRewards ? Sight::FindReachable({"watchButton"}) : std::nullopt;
    button = button ? button : Sight::FindFirstReachable(WelcomeButtons);
    if (button) {
        Hand(stage).Tap(button->place);
    }
    return button.has_value();
}

// The rate of the first recipe from cash to gold, or 0 without one: 1000 cash for 5 gold gives
// 0.005. The casts come before the division, which in whole numbers would give 0.
double GetGoldForCash(const CurrencyConversionManager& conversions) {
    for (const auto& recipe : conversions.GetAvailableConversions()) {
        if (recipe.fromCurrency.IsMatchingName(CurrencyType::Cash) &&
            recipe.toCurrency.IsMatchingName(CurrencyType::Gold)) {
            return double(recipe.toCurrency.GetValue()) / double(recipe.fromCurrency.GetValue());
        }
    }
    return 0;
}

} // namespace

// Members are made in the order of their declaration: the log listener comes before the server and
// the game, so that errors from starting them are caught too. The calendar day moves the first
// midnight, so 3 starts on 28 January at the habit's first hour.
RegularPlayer::RegularPlayer(std::uint64_t seed, int calendarDay, Habit habit)
    : _habit(habit),
      _log([this](const engine::LogMessage& message, bool) {
          if (message.type == engine::LogType::Error || message.type == engine::LogType::Assert) {
              const std::scoped_lock lock(_errorMutex);
              _errors.push_back("The log has an error: " + message.text);
          }
      }),
      _server(VTL_CONTENT, _serverFolder.GetPath()),
      _firstMidnight(engine::DateTime(2027, 1, 25, 0, 0, 0, engine::DateTimeKind::Utc).AddDays(calendarDay)),
      _calendar(_server, _firstMidnight),
      _game(GetOptionsOfRegular(_server, seed, _firstMidnight.AddHours(GetVisitHours(habit).front())), Tutorials::On),
      _lastArrival(_firstMidnight) {
    // A restart makes a new game with managers of its own, so the listeners have to be added
    // again.
    _game.GetStage().DoInEveryGame([this](const Game& game) { Follow(game); });
    _game.Play("offers on \n ads all \n begin");
}

void RegularPlayer::Follow(const Game& game) {
    if (auto& application = engine::Application::Get(); !application.FindService<RepeatableGuids>()) {
        application.AddService(std::make_unique<RepeatableGuids>(std::uint64_t(GetTime().GetTicks())));
    }
    _popupsOfTheGame.clear();
    _ofTheGame.Add(game.Get<Balance>().CurrenciesEarnedEvent,
                   [this](const Currencies& earned, CurrenciesEarnedReason reason, const FlyingCurrenciesData&) {
                       _today.sources[reason] += earned;
                       _today.earned += earned;
                   });
    _ofTheGame.Add(game.Get<Balance>().CurrenciesSpentEvent,
                   [this](const Currencies&, std::span<const Balance::Item> items) {
                       for (const auto& [price, reason] : items) {
                           _today.purposes[reason] += price;
                       }
                   });
    FollowRewardsOfEvents(game);
}

// Replaces the first visit of day 1: 60 minutes in rounds of 20 seconds, so at most 180 rounds.
// CloseDiary returns a copy and _today stays open, so PlayDay's result for day 1 includes this
// hour.
DiaryDay RegularPlayer::PlayFirstHour() {
    _hasPlayedFirstHour = true;
    Settle();
    _today.greetings.push_back(_popupsOfTheGame);
    Visit(60, 20);
    return CloseDiary();
}

DiaryDay RegularPlayer::PlayDay() {
    if (!_hasPlayedFirstHour) {
        PlayFirstHour();
    }
    const std::vector<int> hours = GetVisitHours(_habit);
    for (const int hour : hours) {
        // On day 1 the first hour has stood in for the first visit: with three visits those at 13
        // and 19 are left, with one there is none.
        if (_today.number > 1 || hour > hours.front()) {
            Arrive(hour);
            Visit(10, 200);
        }
    }
    const DiaryDay day = CloseDiary();
    // After CloseDiary, which adds today's earnings to those of the days before by itself; in the
    // other order today would count twice.
    _earnings.push_back(day.earned);
    const bool skipsDays = _habit == Habit::EverySecondEvening;
    _today = {.number = day.number + (skipsDays ? 2 : 1), .isOneOfFew = skipsDays};
    return day;
}

// Overnight the phone has closed the game; after the other absences it begins a new one by itself.
void RegularPlayer::Arrive(int hour) {
    Stage& stage = _game.GetStage();
    // Day 1 begins at _firstMidnight, hence the 1 taken off. From 19:10 on day 1 to 8:00 on day 2
    // it is 12 hours and 50 minutes, or 46200 seconds.
    const double away = (_firstMidnight.AddDays(_today.number - 1).AddHours(hour) - GetTime()).GetTotalSeconds();
    hour == GetVisitHours(_habit).front() ? stage.Restart(away) : stage.StayAway(away);
    _lastArrival = GetTime();
    for (int i = 0; i < 3; ++i) { // some popups wait for the server
        Wait(2);
        Settle();
    }
    std::erase_if(_popupsOfTheGame, [](const auto& popup) { return std::ranges::count(PopupsInReply, popup) > 0; });
    _today.greetings.push_back(_popupsOfTheGame);
}

// Once round all islands, then on the first one. The island of an event takes as long again.
void RegularPlayer::Visit(int minutes, int secondsPerRound) {
    const engine::DateTime end = GetTime().AddMinutes(minutes);
    const auto& islands = _game.Get<IslandsManager>();
    for (const auto& island : islands.GetIslands() | std::views::reverse) {
        if (island->IsUnlocked()) {
            GoTo(*island);
            TendIsland();
        }
    }
    // At least one round, even if the tour has used up the time. A round lasts no less than
    // secondsPerRound, since next is fixed before its work begins; ten minutes with 200 seconds
    // allow three at most.
    do {
        const engine::DateTime next = GetTime().AddSeconds(secondsPerRound);
        GoTo(*islands.GetIsland(IslandId::IslandA));
        CollectGoals();
        OpenChests();
        SpinWheel();
        Trade();
        WatchVideoGift();
        PlayEventsOfTheCity();
        TendIsland();
        WaitUntil(next);
        Settle();
    } while (GetTime() < end);
    // After the last round, so that the works it began are included. The event islands take their
    // own time beyond end and may leave the player there; the next visit's GoTo leads back.
    HurryWorks();
    PlayEventIslands();
}

void RegularPlayer::Wait(double seconds) {
    WaitUntil(GetTime().AddSeconds(seconds));
}

// A time already past returns at once. A wait of 50 seconds goes in steps of 20, 20 and 10; a rest
// below a third of a second is rounded up to that, so the clock may end slightly late.
void RegularPlayer::WaitUntil(engine::DateTime time) {
    while (GetTime() < time) {
        _game.GetStage().Step(std::clamp((time - GetTime()).GetTotalSeconds(), AnimationFrame, IdleFrame));
    }
}

// Runs twice on day 1, after the first hour and at the end. So the warehouse list is emptied
// first, while what was counted along the way stays.
DiaryDay RegularPlayer::CloseDiary() {
    const auto& islands = _game.Get<IslandsManager>();
    _today.level = _game.Get<XPLevel>().GetLevel();
    _today.islands = islands.GetIslandsUnlocked();
    _today.hasWonAll = islands.AreAllIslandsUnlocked() && _today.level == _game.Get<XPLevel>().GetMaxLevel();
    _today.buildings = islands.GetTotalBuildingCount();
    _today.warehouse.clear();
    for (const auto& entry : _game.Get<BuildingWarehouseManager>().GetNewBuildings()) {
        _today.warehouse.push_back(entry->GetName());
    }
    _today.openQuests = int(std::ranges::count(_game.Get<QuestsManager>().GetOngoingQuestsManager().GetOngoingQuests(),
                                               QuestState::InProgress, &Quest::GetState));
    _today.wallet = _game.Get<Balance>().GetCurrentBalance();
    // Today and up to six entries before it: with ten entries the last six are added, with two
    // both.
    const auto daysBefore = std::min<std::ptrdiff_t>(std::ssize(_earnings), 6);
    _today.earnedInAWeek = std::accumulate(_earnings.end() - daysBefore, _earnings.end(), _today.earned);
    _today.onSale = Investor(_game.GetStage().GetGame(), _calendar).GetAllOnSale();
    _today.goldForCash = GetGoldForCash(_game.Get<CurrencyConversionManager>());
    _today.endedEvents = _calendar.TakeEnded(_lastArrival);
    // The listener writes under the same lock. Swapping in an empty list keeps a second closing
    // from adding the same errors again; they are appended because the first hour may have left
    // some.
    const std::scoped_lock lock(_errorMutex);
    std::ranges::move(std::exchange(_errors, {}), std::back_inserter(_today.errors));
    return _today;
}

void RegularPlayer::Settle() {
    constexpr int MostRounds = 1000, RoundsOfPatience = 60, RoundsOfWelcome = 15;
    Stage& stage = _game.GetStage();
    std::shared_ptr<PopupRequest> lastPopup;
    // The number of tries since the last new popup, without the rounds that follow a tutorial; it
    // decides below how hard to push.
    for (int round = 0, tries = 0; round < MostRounds; ++round) {
        stage.Step(AnimationFrame);
        Tutorial* tutorial = stage.FindGame() ? _game.Get<TutorialManager>().GetActiveTutorial() : nullptr;
        if (tutorial && TutorialSight::IsShown()) {
            FollowTutorial(*tutorial);
            continue;
        }
        if (!tutorial && IsIslandTakingInput(stage)) {
            // Forgotten here, so that a tutorial that comes up after this counts as begun again
            // even if it is the same object.
            _followed = nullptr;
            return;
        }
        const auto popup = FindLowestPopup(stage);
        // lastPopup changes only when there is a popup, so one that vanishes for a round and comes
        // back isn't noted twice.
        if (popup && popup != std::exchange(lastPopup, popup)) {
            const PopupRequest& request = *popup;
            _popupsOfTheGame.push_back(GetFriendlyName(typeid(request)));
            tries = 0;
        }
        stage.Step(AnimationFrame);
        stage.LookAround();
        // Every 60th try runs the opening script again. Otherwise a welcome button is tapped if
        // there is one, but after 15 tries with a popup LeadOn takes over. Its number stays 0 for
        // three tries and then grows, to 1 at the fourth and 13 at the sixteenth; without a popup
        // it stays 0.
        if (++tries % RoundsOfPatience == 0) {
            _game.Play("begin");
        } else if ((popup && tries > RoundsOfWelcome) || !TapWelcomeButton(stage, _today.number % 2 == 0)) {
            LeadOn(stage, popup && tries > 3 ? std::size_t(tries - 3) : 0);
        }
    }
    throw engine::Error("The player never gets back to an island.\n" + _game.Look());
}

void RegularPlayer::FollowTutorial(Tutorial& tutorial) {
    if (std::exchange(_followed, &tutorial) != &tutorial) {
        ++_today.tutorials[tutorial.GetTutorialType()];
    }
    const auto& stats = _game.Get<GameStats>();
    const int built = stats.TotalNumberOfBuildingsBuilt.GetValue() + stats.NumberOfRoadsBuilt.GetValue();
    // Steps since the number of buildings and roads last changed: after a total of 4, totals of 5,
    // 5, 5 and 6 give 1, 2, 3 and 1. The diary keeps the longest such run for each type of
    // tutorial.
    _stepsInARow = std::exchange(_builtBefore, built) == built ? _stepsInARow + 1 : 1;
    int& most = _today.lessonSteps[tutorial.GetTutorialType()];
    most = std::max(most, _stepsInARow);
    _game.Play("follow 1");
}

void RegularPlayer::GoTo(BaseIsland& island) {
    if (auto& islands = _game.Get<IslandsManager>(); islands.GetCurrentIsland() != &island) {
        islands.OpenIsland(&island);
        Settle();
    }
}

void RegularPlayer::TendIsland() {
    constexpr int MostWorks = 12; // that a player begins in one go
    const Game& game = _game.GetStage().GetGame();
    const Mayor mayor(game);
    // Taken once and compared with the current island before further works, because settling can
    // lead to another island.
    Island& island = mayor.GetIsland();
    mayor.CollectAll();
    if (const auto walker = game.Get<IslandsManager>().FindWalker(&Walker::IsClickable)) {
        walker->OnClicked();
    }
    Settle();
    ConvertInto(CurrencyType::M2M_RocketParts); // before the cash is spent
    Investor investor(game, _calendar);
    if (investor.TakeKeyDeal()) {
        ++_today.deals["building for keys"];
        CountWork(island);
    }
    if (game.Get<IslandsManager>().GetCurrentIsland() == &island && investor.TakeUpSale()) {
        CountWork(island);
    }
    for (int i = 0; i < MostWorks && game.Get<IslandsManager>().GetCurrentIsland() == &island; ++i) {
        OpenLandChests(island);
        // The map starts at 0 for an island, so streets are drawn at the first look with unlocked
        // land and then whenever the count has changed, say from 3 blocks to 4.
        if (const int land = island.GetExpansionManager().GetNumberOfUnlockedExpansions();
            std::exchange(_landWithStreets[island.GetIslandId()], land) != land) {
            mayor.DrawStreets();
            Settle();
        }
        if (!investor.Invest()) {
            return;
        }
        CountWork(island);
    }
}

void RegularPlayer::CountWork(Island& island) {
    ++_today.worksBegun;
    island.GetBuildingBuilder().CancelProcess(false); // it offers the next decoration
    Settle();
}

void RegularPlayer::OpenLandChests(const BaseIsland& island) {
    for (ExpansionBlock* block : island.GetExpansionManager().GetAllExpansionBlocks()) {
        if (block->IsUnlocked() && block->GetChest()) {
            block->GetChest()->EarnRewardWithPopup();
            Settle();
        }
    }
}

void RegularPlayer::CollectGoals() {
    auto& manager = _game.Get<QuestsManager>();
    // A list of its own, so collecting may change those of the managers meanwhile. The quest for
    // all daily quests comes after them and its state is read at its turn, so it can be collected
    // in the same round as the last of them.
    Quests quests = manager.GetDailyQuestsManager().GetDailyQuests();
    quests.push_back(manager.GetDailyQuestsManager().GetAllDailyQuestsQuest());
    if (manager.GetOngoingQuestsManager().GetLevelRequirement().IsUnlocked()) {
        std::ranges::copy(manager.GetOngoingQuestsManager().GetOngoingQuests(), std::back_inserter(quests));
    }
    for (const auto& quest : quests) {
        if (quest->GetState() == QuestState::Achieved) {
            quest->Collect();
            Settle();
        }
    }
    for (const auto& page : _game.Get<CitydexManager>().GetAllCategories()) {
        if (_game.Get<CitydexManager>().GetLevelRequirement().IsUnlocked() && page->GetRewards().HasPendingReward()) {
            page->GetRewards().TryCollectNextReward();
            Settle();
        }
    }
}

void RegularPlayer::OpenChests() {
    auto& chests = _game.Get<TreasureChestManager>();
    if (chests.HasOpenableWoodenChest() && chests.TryOpenWoodenChest()) {
        Settle();
    }
    // Keys go to the types in the order of the list, each being bought until CanOpenChest refuses.
    for (const TreasureChestType type : TreasureChestManager::PaidChestTypes) {
        while (chests.CanOpenChest(type)) {
            chests.BuyChestWithKeys(chests.GetTreasureChest(type));
            Settle();
        }
    }
}

void RegularPlayer::SpinWheel() {
    auto& wheel = _game.Get<WheelOfFortune>();
    while (wheel.GetLevelRequirement().IsUnlocked() && wheel.CanPlay()) {
        if (wheel.CanAffordNormalCost()) {
            wheel.NormalSpin();
        } else if (wheel.TryFreeSpin()) {
            Settle();
        }
        // If neither kind of spin gave a reward, CanPlay could stay true and the loop would go on
        // without end.
        if (!wheel.GetPendingReward()) {
            return;
        }
        wheel.CollectReward({});
        Settle();
    }
}

// Only for cash that won't be missed.
void RegularPlayer::Trade() {
    const auto& trader = _game.Get<CurrenciesTrader>();
    const auto offer = trader.GetCurrentOffer();
    // Five times the cash must be there: an offer for 200 is taken with 1000, not with 900.
    if (offer && _game.Get<Balance>().CanAfford(offer->GetFromCurrencies().Multiply(CurrencyType::Cash, 5))) {
        offer->Purchase({});
        ++_today.deals["trader"];
        Settle();
    }
}

void RegularPlayer::WatchVideoGift() {
    if (const auto offer = _game.Get<HUDVideoButtonManager>().GetCurrentOffer(); offer && offer->IsVisible()) {
        offer->WatchVideo(GameContext::Default);
        ++_today.deals["gift for a video"];
        Settle();
    }
}

// Before leaving: videos halve the dearest wait, and the cheapest is ended if that costs next to nothing.
void RegularPlayer::HurryWorks() {
    constexpr int MostGold = 2;
    auto works = _game.Get<CraneManager>().GetOccupiedCranes();
    if (works.empty()) {
        return;
    }
    // From the lowest cost to the highest. The stable sort keeps equal ones in their order, so the
    // choice of first and last doesn't vary between runs. A single work is both the cheapest and
    // the dearest.
    std::ranges::stable_sort(works, {},
                             [](const auto& work) { return work->upspeedableProcess->GetUpspeedCost().GetValue(); });
    const auto cheapest = works.front()->upspeedableProcess, dearest = works.back()->upspeedableProcess;
    if (const Currency price = cheapest->GetUpspeedCost();
        cheapest->CanSpeedUpWithCurrency() && price.GetValue() <= MostGold && _game.Get<Balance>().CanAfford(price)) {
        cheapest->PaidSpeedup();
        ++_today.deals["wait ended for gold"];
        Settle();
    }
    // Checked from left to right, so a video is started once both questions are answered with yes.
    // A halving that fails ends the loop.
    while (dearest->CanHalfTimeWithVideo() && dearest->GetRewardedAdsManager().IsReady() &&
           dearest->VideoHalfTime(nullptr)) {
        ++_today.deals["wait halved by a video"];
        Settle();
    }
}

} // namespace tests
