#include "ScreenSupport/EventIslandGame.h"

#include "Definitions/EventIslands/EventIslandBuildingProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/Mission/M2MEventIslandEvent.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Tutorials/TutorialManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Support/PlayedCity.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <filesystem>
#include <sstream>

namespace tests {
namespace {

using namespace vtl;

constexpr int LevelForAllEvents = 15;

// The calendar's lines begin with five numbers.
std::string FindCalendarEvent(const server::StandInServer& server, std::string_view bundle) {
    std::istringstream calendar(server.Read("server/calendar.txt"));
    for (std::string line; std::getline(calendar, line);) {
        // The quotes belong to the search, so a bundle whose name is only a part of another's
        // doesn't match it. What is returned begins at the line's first quote: the numbers are
        // dropped, and the JSON members are left for Publish to insert.
        if (line.find(fmt::format("\"{}\"", bundle)) != line.npos) {
            return line.substr(line.find('"'));
        }
    }
    throw engine::Error(fmt::format("The calendar has no event '{}'.", bundle));
}

// Returns when the player left it.
engine::DateTime WriteTown(const std::string& dataFolder) {
    PlayedCity city;
    city.game->ReachLevel(LevelForAllEvents);
    city.GetMayor().Build("cottage", GridIndex{17, 22});
    city.GetMayor().Build("bakery", GridIndex{21, 25});
    StorageDictionary manager = city.Save().GetStorageDict("TutorialManager");
    city.game->model->StopGame();
    // Tutorials stay switched on, but each type is marked as completed under its number, so none
    // of these begins in the finished town.
    manager.Set(TutorialManager::IsSwitchedOffKey, false);
    for (const TutorialType type : engine::EnumValues<TutorialType>()) {
        manager.GetStorageDict("Tutorials").GetStorageDict(std::to_string(int(type))).Set("IsCompleted", true);
    }
    city.Save();
    // The town is copied because city, with its folder, ends with this function. The time returned
    // below becomes the start of the new game's clock, which therefore goes on where the save
    // stops.
    std::filesystem::copy(city.folder.GetPath(), dataFolder, std::filesystem::copy_options::recursive);
    std::filesystem::remove(dataFolder + "/progress.dat"); // a script has a clock of its own
    return city.game->app.clock.utcNow;
}

} // namespace

// Members are initialized in the order of their declaration: the server needs the folder, and the
// search for the event needs the server. The town has to be written before the game is created on
// it. The first Publish finds no game yet and only gives the server an empty list of sales.
EventIslandGame::EventIslandGame(std::string_view bundle, Tutorials tutorials, std::string profile)
    : server(VTL_CONTENT, folder.GetPath() + "/server"),
      _tutorials(tutorials),
      _members(FindCalendarEvent(server, bundle)) {
    _options.profile = std::move(profile);
    _options.dataFolder = folder.GetPath();
    _options.server = server.GetUrl();
    _options.now = WriteTown(_options.dataFolder);
    server.Start();
    Publish();
    _game.emplace(_options, _tutorials);
    Play("begin \n wait 30s"); // right after a start an invitation may wait
}

void EventIslandGame::Quit() {
    // The time is read while the game still exists, because GetNow asks its clock. Start counts
    // the hours away from this value.
    _options.now = GetNow();
    GetStage().Quit();
    _game.reset();
}

void EventIslandGame::Start(double hoursAway) {
    // Counts from the time that Quit stored, so Quit has to come first. After it, an hoursAway of
    // 5 begins the game five hours later.
    _options.now = _options.now.value().AddHours(hoursAway);
    _game.emplace(_options, _tutorials);
    Play("tap playButton \n wait 4s");
}

engine::DateTime EventIslandGame::GetNow() const {
    // Without a game the time stands still at the moment of quitting, so an event announced then
    // has its hours counted from there.
    return _game ? AntiCheatDateTime::GetUtcNow() : _options.now.value();
}

std::int64_t EventIslandGame::Announce(double startHours, double endHours) {
    // Ids begin at 1. Nothing is ever taken out of the map, as Cancel only marks an entry, so the
    // size plus one is always a free id.
    const auto id = std::int64_t(_announcements.size()) + 1;
    // Timestamps are sent as whole seconds and can be rounded up. The second taken off keeps an
    // event that starts in 0 hours from lying in the future.
    _announcements[id] = {GetNow().AddHours(startHours).AddSeconds(-1), GetNow().AddHours(endHours)};
    Publish();
    return id;
}

void EventIslandGame::MoveEnd(std::int64_t id, double endHours) {
    _announcements.at(id).end = GetNow().AddHours(endHours);
    Publish();
}

void EventIslandGame::Cancel(std::int64_t id) {
    _announcements.at(id).isCancelled = true;
    Publish();
}

// The answer lists all announcements, cancelled ones with their mark. Each gets its own id and
// times, followed by the calendar's members as they stand.
void EventIslandGame::Publish() {
    std::vector<std::string> sales;
    for (const auto& [id, event] : _announcements) {
        sales.push_back(
            fmt::format(R"({{"id": {}, "start_timestamp": {:.0f}, "end_timestamp": {:.0f}, "cancelled": {}, {}}})", id,
                        event.start.GetUnixSeconds(), event.end.GetUnixSeconds(), event.isCancelled, _members));
    }
    const std::string answer = fmt::format(R"({{"sales": [{}]}})", fmt::join(sales, ","));
    server.SetAnswer("/liveops/", answer);
    // A running game is handed the answer directly, so a change takes effect without waiting for
    // its next request.
    if (_game) {
        Get<LiveOps>().GetLiveOpsEventsWebManager().ParseAnswer(answer);
    }
}

std::int64_t EventIslandGame::BeginEvent() {
    const std::int64_t id = Announce();
    Play("expect \"How to play\"");
    return id;
}

void EventIslandGame::LaunchIfMission() {
    // The cast gives null for an event of another mode and also when no event runs, and then
    // nothing happens. A mission gets exactly the parts that its launch asks for before it is
    // launched.
    if (auto* mission = dynamic_cast<M2MEventIslandEvent*>(FindEvent())) {
        Play(fmt::format("give M2M_RocketParts {}", mission->GetLaunchProgressor().GetTargetProgress()));
        mission->Launch();
    }
}

void EventIslandGame::Enter() {
    LaunchIfMission();
    GetEvent().OnPlayNowClicked();
    // Not each mode asks for a login, so it is answered only when its popup is requested. Tapping
    // without one would look for a button that isn't there.
    if (Get<PopupManager>().IsPopupRequested<LoginPopupRequest>()) {
        Play("tap socialLoginButton \n tap \"I am Alex\"");
    }
    Play("expect eventBanner \n wait 1s");
}

EventIslandEventBase* EventIslandGame::FindEvent() {
    for (const auto* manager : GetStage().GetGame().FindAll<EventIslandEventManagerBase>()) {
        if (EventIslandEventBase* event = manager->GetCurrentEvent()) {
            return event;
        }
    }
    return nullptr;
}

// The event's island must have a kind of this type and some unlocked land. A free place is sought
// from the first buildable cell of the first unlocked block. The building comes back through the
// callback, which has to run before BuyBuilding returns, since its result is used right after.
AnyBuilding& EventIslandGame::Build(BuildingType type) {
    EventIsland& island = GetEvent().GetEventIsland();
    const auto& kinds = GetEvent().GetProperties().buildings.GetAllBuildingProperties();
    const auto& kind = **std::ranges::find(kinds, type, &EventIslandBuildingProperties::buildingType);
    const auto* land = island.GetExpansionManager().FindExpansionBlocks(&ExpansionBlock::IsUnlocked).at(0);
    const GridIndex place = island.GetBuildingBuilder().FindOpenIndex(land->GetBuildableIndices().at(0), kind);
    engine::Ref<AnyBuilding> built;
    island.BuyBuilding(
        kind, {place, kind.size},
        {.cost = Currency::CashCurrency(0), .instant = true, .buildingObtainSource = BuildingObtainSource::Gift},
        [&](AnyBuilding* building) { built = building; });
    built->FinishConstruction(false);
    return *built;
}

void EventIslandGame::UnlockAllLand() {
    auto& land = GetEvent().GetEventIsland().GetExpansionManager();
    // The closest block is looked up anew after each purchase, because a bought block can bring
    // others within reach.
    while (ExpansionBlock* block = land.FindClosestUnlockableExpansionBlock({})) {
        block->TryPurchase({});
    }
}

} // namespace tests
