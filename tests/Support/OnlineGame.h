#pragma once

#include "Engine/Base/DateTime.h"
#include "Model/Core/Game/Game.h"
#include "Model/Session/Model.h"
#include "Support/TestApplication.h"
#include "server/StandInServer.h"

#include <functional>
#include <memory>
#include <string>

namespace tests {

// The real game without a screen and past its first tutorial, with the stand-in server behind real HTTP. The server's
// clock follows the game's; its calendar is empty until the test says otherwise.
class OnlineGame {
public:
    OnlineGame();
    ~OnlineGame();

    // Asks the servers as every start does. A game that runs quits first, and nothing of it may be used afterwards.
    void Start(double secondsAway = 0);
    void Quit();
    void Wait(double seconds) const; // the last frames are short enough for a few questions and answers

    // Out of any other account, and into a new one of that name. Returns the user's id.
    std::string SignIn(const std::string& name) const;

    // The server's list of events. In it "start": N and "end": N count hours from the test's beginning.
    std::string SetEvents(std::string sales); // returns the whole answer

    template <class T>
    T& Get() const {
        return model->GetGame()->Get<T>();
    }
    vtl::GameServer& GetGameServer() const { return model->GetForever().GetGameServer(); }
    bool Logged(engine::LogType type, std::string_view text) const { return app->log.Expect(type, text); }

    const engine::DateTime beginning = TestClock().utcNow;
    TemporaryFolder folder;
    vtl::server::StandInServer server;
    bool forgivesErrors = false; // in the log, where bad answers leave many; exceptions still fail the test
    std::string device;          // another name, such as "/tablet", has a save of its own from the next start on
    std::function<void(engine::Application&)> addServices; // at every start
    std::unique_ptr<TestApplication> app;
    std::unique_ptr<vtl::Model> model;

private:
    void Run(engine::Routine routine) const;
    void ForgiveErrors() const;

    vtl::GameRows _rows;
    engine::DateTime _now = beginning;
};

} // namespace tests
