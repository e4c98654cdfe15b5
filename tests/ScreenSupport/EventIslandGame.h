#pragma once

#include "Model/EventIslands/Events/EventIslandEventBase.h"
#include "ScreenSupport/ScriptedGame.h"
#include "Support/TemporaryFolder.h"
#include "server/StandInServer.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace tests {

// The real program, with a server that runs nothing but events of one island of its calendar. The player has the level
// for them and stands in the city.
//
//     tests::EventIslandGame game("pumpkin-hollow");
//     game.BeginEvent();
//     game.Enter();
//     game.Play("tap warehouseButton");
class EventIslandGame {
public:
    static constexpr double EventHours = 72;

    // By the name of the island's bundle. Of the tutorials only those of events can be on.
    explicit EventIslandGame(std::string_view bundle, Tutorials tutorials = Tutorials::Off,
                             std::string profile = "small-phone");

    void Play(std::string_view lines) { _game->Play(lines); }
    std::string Look() { return _game->Look(); }
    vtl::Stage& GetStage() { return _game->GetStage(); }
    template <class T>
    T& Get() {
        return _game->Get<T>();
    }

    // What the server says: a game that runs hears it at once, any other at its start. Hours count from now.
    std::int64_t Announce(double startHours = 0, double endHours = EventHours); // a new event, whose id it is
    void MoveEnd(std::int64_t id, double endHours);
    void Cancel(std::int64_t id);

    std::int64_t BeginEvent(); // announces one, and waits for the popup that explains it
    void Enter();              // through that popup or the button of the HUD, and whatever the mode asks first

    vtl::EventIslandEventBase* FindEvent(); // null if none runs
    template <class Mode = vtl::EventIslandEventBase>
    Mode& GetEvent() {
        return dynamic_cast<Mode&>(*engine::Ref<vtl::EventIslandEventBase>(FindEvent()));
    }

    // For nothing, on the event's island.
    vtl::AnyBuilding& Build(vtl::BuildingType type); // the first such kind, finished
    void UnlockAllLand();                            // its chests stay closed

    void Quit();
    void Start(double hoursAway = 0); // until the city is shown, perhaps under popups

    TemporaryFolder folder;
    vtl::server::StandInServer server;

private:
    struct Announcement {
        engine::DateTime start, end;
        bool isCancelled = false;
    };

    engine::DateTime GetNow() const;
    void Publish();
    void LaunchIfMission(); // for nothing, and without its scene

    vtl::Options _options;
    Tutorials _tutorials;
    std::string _members; // of the calendar's event, as JSON
    std::map<std::int64_t, Announcement> _announcements;
    std::optional<ScriptedGame> _game;
};

} // namespace tests
