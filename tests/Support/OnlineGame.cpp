#include "Support/OnlineGame.h"

#include "Support/Tutorials.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Network/SteppedTransport.h"
#include "Engine/Scene/SettingsLibrary.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Session/AllRows.h"

#include <fmt/format.h>

namespace tests {

OnlineGame::OnlineGame() : server(VTL_CONTENT, folder.GetPath() + "/server") {
    vtl::AddAllRows(_rows);
    server.SetFile("server/calendar.txt", "");
    server.RememberRequests();
    server.Start();
}

OnlineGame::~OnlineGame() {
    ForgiveErrors();
}

void OnlineGame::ForgiveErrors() const {
    if (app && forgivesErrors) {
        app->log.ForgiveErrors();
    }
}

void OnlineGame::Start(double secondsAway) {
    Quit();
    // Quit has just brought _now up to date. With device "/tablet" the data lies in a subfolder,
    // otherwise in the temporary folder itself.
    app = std::make_unique<TestApplication>(TestApplication::Places{
        .data = folder.GetPath() + device, .content = VTL_CONTENT, .utcNow = _now.AddSeconds(secondsAway)});
    engine::Application& application = app->application;
    auto transport = std::make_unique<engine::SteppedTransport>();
    // The raw pointer is taken here because the next line moves the transport into the
    // application, which then owns it.
    application.GetPhaseEvent(engine::FramePhase::Input).Subscribe([stepped = transport.get()] { stepped->Deliver(); });
    application.AddService<engine::IWebTransport>(std::move(transport));
    application.AddService(std::make_unique<engine::SpriteLibrary>(application.GetContent()));
    application.AddService(
        std::make_unique<engine::SettingsLibrary>(application.GetContent(), application.GetScenes()));
    vtl::SetAddressOfAllServers(server.GetUrl());
    vtl::Privacy::Get().SetAnswered(true);
    if (addServices) {
        addServices(application);
    }
    model = std::make_unique<vtl::Model>(_rows);
    // Run returns only when its routine is over, so each sync ends before the next begins, and all
    // of them before the game starts.
    Run(GetGameServer().GetWebService().SyncWithServer());
    Run(GetGameServer().GetMABManager().SyncWithServer());
    Run(GetGameServer().GetIAPStore().SyncWithServer());
    Run(GetGameServer().GetPellorServer().SyncWithServer());
    Run(GetGameServer().GetCloudStorage().SyncWithServer());
    GetGameServer().GetCloudStorage().EnablePullOnAuthenticationChange();
    SwitchTutorialsOff(*model);
    model->StartGame().Get<vtl::TutorialIntermediary>().SetInitialTutorialFinished(true);
    Wait(0);
}

void OnlineGame::Quit() {
    if (app) {
        // The time must be read while the application still exists. The model is destroyed before
        // the application, and errors are forgiven last, so that those logged on the way out are
        // covered.
        _now = app->clock.utcNow;
        app->application.Quit();
        model = nullptr;
        ForgiveErrors();
        app = nullptr;
    }
}

void OnlineGame::Run(engine::Routine routine) const {
    model->GetForever().GetForeverRoutineRunner().StartRoutine(routine);
    while (!routine.IsOver()) {
        app->RunFrames();
    }
}

void OnlineGame::Wait(double seconds) const {
    // Every frame of more than a minute is also a save.
    for (const double step = seconds > 1000 ? seconds / 4 : std::max(seconds / 200, 0.25); seconds > 0;
         seconds -= step) {
        // Wait(100) takes 200 steps of 0.5 seconds, Wait(3600) four of 900. The minimum trims the
        // last step: Wait(0.3) advances 0.25 and then 0.05. Wait(0) skips the loop and runs just
        // the frames below.
        app->clock.Advance(std::min(step, seconds));
        app->application.RunFrame();
    }
    app->RunFrames(12);
}

std::string OnlineGame::SignIn(const std::string& name) const {
    vtl::PellorServer& backend = GetGameServer().GetPellorServer();
    auto& controller = backend.GetAuthenticationController();
    controller.SetSocialAuthenticationAllowed(false);
    controller.RegisterUsernamePassword(name, engine::Sha1("password"), {}, {});
    Wait(0);
    controller.SetSocialAuthenticationAllowed(true);
    Wait(0);
    return backend.IsAuthenticated() ? backend.GetCachedMasterAccountUserData()->userId
                                     : throw engine::Error(name + " could not sign in.");
}

std::string OnlineGame::SetEvents(std::string sales) {
    for (const std::string_view name : {"start", "end"}) {
        const auto key = fmt::format("\"{}\":", name);
        // "start": 2 becomes "start_timestamp" with the Unix seconds two hours after the
        // beginning. The new key no longer matches the search, which is what ends the loop.
        for (auto at = sales.find(key); at != sales.npos; at = sales.find(key)) {
            std::size_t length = 0;
            const double hours = std::stod(sales.substr(at + key.size()), &length);
            sales.replace(at, key.size() + length,
                          fmt::format("\"{}_timestamp\": {:.0f}", name, beginning.AddHours(hours).GetUnixSeconds()));
        }
    }
    std::string answer = R"({"sales": [)" + sales + "]}";
    server.SetAnswer("/liveops/", answer);
    return answer;
}

} // namespace tests
