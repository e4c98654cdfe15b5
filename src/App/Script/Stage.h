#pragma once

#include "App/CommandLine.h"
#include "App/Script/Proofreader.h"
#include "App/Script/SlipFinder.h"
#include "App/StandIns/DesktopAdSdk.h"
#include "Engine/Base/DateTime.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Ref.h"

#include <functional>
#include <memory>
#include <mutex>
#include <set>
#include <string>
#include <vector>

namespace vtl {

class Game;
class PopupManager;
class Program;

// The real program with a clock that is stepped instead of waited for. No frame is drawn, and what other threads load
// or servers answer is there by the next one: the same steps and seed give the same game. An exception or an error in
// the log ends the step in which it happened with an Error.
class Stage : private engine::LogOutput {
public:
    static constexpr double FrameSeconds = 1.0 / 30;

    explicit Stage(Options options);
    ~Stage() override;

    Program& GetProgram() const { return *_program; }
    Game* FindGame() const; // null while none runs
    Game& GetGame() const;  // then an Error

    void Step(double seconds = FrameSeconds);
    void Wait(double seconds);
    // Whether it came true before so many seconds were over.
    bool WaitUntil(const std::function<bool()>& condition, double seconds);
    void LookAround(); // until all that has just come takes taps and keys
    // Now if a game runs, and at the end of the frame in which a later one starts. In place of the last such action.
    void DoInEveryGame(std::function<void(const Game&)> action);
    void StayAway(double seconds);
    void Restart(double secondsAway = 0);
    void SetAdFill(TestAdFill fill); // for the ads that are loaded from now on, also after a restart
    // If the options ask for proofreading: an Error with all so far that a player couldn't read or would hit by
    // mistake.
    void CheckScreens();
    // An Error if the game could not be saved.
    void Quit();
    void SetOffersWelcome(bool areWelcome); // whether their popups may come unasked; holds over restarts
    void Tolerate(std::string error);       // from now on, those that hold this text; never exceptions

private:
    void OnMessage(const engine::LogMessage& message) override;
    void Start();
    void CheckLog();
    void PrepareNewGame();
    void Proofread();

    Options _options;
    bool _areOffersWelcome = false;
    engine::DateTime _now;
    TestAdFill _adFill = TestAdFill::Rewarded;
    std::mutex _logMutex;
    std::set<std::string> _tolerated;
    std::string _failure; // the first since the last look
    Proofreader _proofreader;
    SlipFinder _slipFinder;
    int _framesUnread = 0;
    std::vector<std::string> _flaws;
    std::unique_ptr<Program> _program;
    std::function<void(const Game&)> _prepareGame;
    engine::Ref<PopupManager> _ofPreparedGame; // goes with it
};

} // namespace vtl
