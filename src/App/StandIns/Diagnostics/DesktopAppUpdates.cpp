/*
 * Plays a store's update with a file and two sheets. GetAppUpdateInfo reads the file anew for each
 * request, while StartUpdate and CompleteUpdate just pass on which button was pressed; nothing
 * here checks their order.
 */
#include "App/StandIns/Diagnostics/DesktopAppUpdates.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Device/NativeBindings.h"

#include <charconv>

namespace vtl {
namespace {

AppUpdateInfo ReadUpdateInfo() {
    const auto& files = engine::Application::Get().GetFiles();
    const std::string path = files.GetPersistentFolder() + "/app-update.txt";
    if (!files.Exists(path)) {
        // No file means no update, which isn't an error.
        return {};
    }
    try {
        // Trimmed because from_chars doesn't skip leading space.
        const std::string text(engine::Trim(files.Read(path)));
        AppUpdateInfo info{.isUpdateAvailable = true};
        // Reads digits up to the first other character: "612 beta" gives 612, while "v612" or a
        // number too big for the field gives the error.
        const auto read = std::from_chars(text.data(), text.data() + text.size(), info.availableVersionCode);
        return read.ec == std::errc() ? info : AppUpdateInfo{.error = "app-update.txt holds no version code"};
    } catch (const engine::FileError& failure) {
        return {.error = failure.what()};
    }
}

} // namespace

void DesktopAppUpdates::GetAppUpdateInfo(engine::Callback<const AppUpdateInfo&> onInfo) {
    // onInfo is copied, as the lambda may run after this call has returned.
    engine::Application::Get().InvokeOnMainThread([onInfo] { onInfo(ReadUpdateInfo()); });
}

void DesktopAppUpdates::StartUpdate(engine::Callback<bool> onDone) {
    PhoneSheet::Show(
        {"Test update: nothing is downloaded",
         "The store has a newer version of the game.",
         {{.label = "Update", .action = [onDone] { onDone(true); }, .name = "updateButton"},
          {.label = "No thanks", .action = [onDone] { onDone(false); }, .name = "closeButton", .isBack = true}}});
}

// onError hears only of "Fail"; closing the game gives no answer.
void DesktopAppUpdates::CompleteUpdate(engine::Callback<const std::string&> onError) {
    PhoneSheet::Show(
        {"Test update: nothing is installed",
         "A phone would close the game now and start the new one.",
         {{.label = "Close the game", .action = [] { VTLApp::ForceQuit(); }, .name = "installButton"},
          {.label = "Fail", .action = [onError] { onError("ErrorInternalError"); }, .name = "closeButton"}}});
}

} // namespace vtl
