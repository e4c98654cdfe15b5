/*
 * Stands in for the games service of a phone. Signing in means picking an invented player on a
 * sheet, whose name is kept in the preferences and serves as the display name. Achievement steps
 * are kept in a map, read from a file in the constructor and written back when the application
 * pauses or quits. The sheet that shows them and the file use the same text.
 */
#include "App/StandIns/DesktopGamesSdk.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Base/Log.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"
#include "Views/UI/Scenes/Loader.h"

#include <fmt/format.h>
#include <sstream>
#include <utility>

namespace vtl {

namespace {

constexpr auto GamesPlayerKey = "StandIn_GamesPlayer";

} // namespace

DesktopGamesSdk::DesktopGamesSdk() {
    auto& application = engine::Application::Get();
    application.PausedEvent.Subscribe(this, &DesktopGamesSdk::OnPaused);
    application.QuitEvent.Subscribe(this, &DesktopGamesSdk::Write);
    engine::Guard("DesktopGamesSdk", [&] {
        const auto& files = application.GetFiles();
        std::istringstream lines(files.Exists(GetFilePath()) ? files.Read(GetFilePath()) : "");
        std::string id;
        // Has to match what ListAchievements writes: an id, white space and a number. Reading ends
        // at the first pair that doesn't parse, and an id that comes twice keeps its last number.
        for (std::int32_t steps = 0; lines >> id >> steps;) {
            _steps[id] = steps;
        }
    });
}

std::string DesktopGamesSdk::GetFilePath() {
    return engine::Application::Get().GetFiles().GetPersistentFolder() + "/achievements.txt";
}

// Only stores the name, without asking or telling anyone. The sign-in sheet uses it too, before it
// reports success.
void DesktopGamesSdk::SignInAs(const std::string& player) {
    engine::Application::Get().GetPreferences().SetText(GamesPlayerKey, player);
}

std::string DesktopGamesSdk::GetUserDisplayName() const {
    return engine::Application::Get().GetPreferences().GetText(GamesPlayerKey);
}

void DesktopGamesSdk::Authenticate(engine::Callback<SignInStatus> onAnswer) {
    if (Loader::IsLoading()) { // a phone, too, asks nothing when a game merely starts
        onAnswer(SignInStatus::Canceled);
        return;
    }
    // Makes the sheet's answer for one player. Callback and name are copied at both levels,
    // because the answer is tapped when this method is long over.
    const auto signInAs = [onAnswer](const std::string& player) {
        const auto signIn = [onAnswer, player] {
            SignInAs(player);
            onAnswer(SignInStatus::Success);
        };
        return PhoneSheet::Answer{.label = "I am " + player, .action = signIn};
    };
    // Each answer leads to one status, so that success, an internal error and a cancelled sign-in
    // can all be tried out. The back key counts as Cancel.
    PhoneSheet::Show({"Test sign-in",
                      "This stands in for the games service of a phone. Its players are invented.",
                      {signInAs("Alex"),
                       signInAs("Robin"),
                       {.label = "Fail", .action = [onAnswer] { onAnswer(SignInStatus::InternalError); }},
                       {.label = "Cancel",
                        .action = [onAnswer] { onAnswer(SignInStatus::Canceled); },
                        .name = "closeButton",
                        .isBack = true}}});
}

// The stand-in server takes the code at its word.
void DesktopGamesSdk::RequestServerSideAccess(engine::Callback<const std::string&> onCode) {
    // The code is just the user's id and display name with a colon between them.
    onCode(GetUserId() + ":" + GetUserDisplayName());
}

void DesktopGamesSdk::ShowAchievements() {
    PhoneSheet::Show(
        {"Test achievements", ListAchievements(), {{.label = "Close", .name = "closeButton", .isBack = true}}});
}

void DesktopGamesSdk::SetStepsAtLeast(const std::string& achievementId, std::int32_t steps,
                                      engine::Callback<bool> onAnswer) {
    // Only raises: after 5 steps, a report of 3 changes nothing. Zero and less are ruled out
    // first, as the lookup would add an entry for the id. The answer is true in either case.
    if (steps > 0 && steps > _steps[achievementId]) {
        _steps[achievementId] = steps;
        _hasNews = true;
    }
    onAnswer(true);
}

std::string DesktopGamesSdk::ListAchievements() const {
    std::string lines;
    for (const auto& [id, steps] : _steps) {
        lines += fmt::format("{}\t{}\n", id, steps);
    }
    return lines;
}

// What can't be written is reported again at the next start.
void DesktopGamesSdk::Write() {
    // Pausing and quitting may both call this, and the flag lets only the first write the same
    // news. It falls before the write, so after a failure only new steps bring another attempt,
    // with the whole list.
    if (!std::exchange(_hasNews, false)) {
        return;
    }
    try {
        engine::Application::Get().GetFiles().Write(GetFilePath(), ListAchievements());
    } catch (const std::exception& failure) {
        engine::Log::Warning("Failed to list the achievements: {}", failure.what());
    }
}

} // namespace vtl
