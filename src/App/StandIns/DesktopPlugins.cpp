/*
 * Plays the phone's part for some calls to the system: files stand for installed apps, a sheet for
 * the store, and quitting for going to the background. Only the spinner is remembered between
 * calls.
 */
#include "App/StandIns/DesktopPlugins.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"

#include <algorithm>

namespace vtl {

bool DesktopPlugins::HasPackage(const std::string& packageName) {
    const auto& files = engine::Application::Get().GetFiles();
    // The whole name must match, so a file "game.txt" doesn't count as the package "game".
    return std::ranges::count(files.List(files.GetPersistentFolder() + "/apps"), packageName) > 0;
}

void DesktopPlugins::SetSpinnerVisible(bool visible) {
    auto& application = engine::Application::Get();
    // Asking twice makes no second spinner, of which _spinner would lose the first.
    if (visible && !_spinner) {
        _spinner = &application.GetService<engine::TemplateLibrary>().Instantiate(
            "stand-ins/spinner", application.GetScenes().GetLastingScene());
    } else if (!visible && _spinner) {
        _spinner->Destroy();
    }
}

void DesktopPlugins::OpenStore(const std::string& address) {
    PhoneSheet::Show({"The store",
                      "A phone would open this page now:\n" + address,
                      {{.label = "Back to the game", .name = "closeButton", .isBack = true}}});
}

void DesktopPlugins::MoveTaskToBack() {
    engine::Application::Get().Quit();
}

} // namespace vtl
