#pragma once

#include "Engine/Network/SteppedTransport.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GamesService/SocialServicesManager.h"
#include "Support/TestApplication.h"
#include "server/StandInServer.h"

#include <gtest/gtest.h>

#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace vtl {

// What has come of a call.
template <class T>
struct Outcome {
    // The answer's code counts only after exactly one callback without an error. No callback, or a
    // second one, gives the error's code instead.
    PellorAPIResponseCode GetCode() const { return calls == 1 && !isError ? answer.responseCode : error.errorCode; }
    // Reports an error but still returns the answer, which is then default-made, so the test goes
    // on with empty values and does not stop.
    const T* operator->() const {
        EXPECT_FALSE(isError) << error.errorMessage;
        return &answer;
    }

    // Counts callbacks of both kinds, which reveals a call that ends twice.
    int calls = 0;
    bool isError = false;
    T answer;
    PellorErrorResponse error;
};

// The backend's client without a game, and the stand-in server behind real HTTP.
class BackendTest : public testing::Test {
protected:
    using Code = PellorAPIResponseCode;
    using Player = std::unique_ptr<PellorBackendInstance>;

    static constexpr char Digest[] = "5BAA61E4C9B93F3F0682250B6CF8331B7EE68FD8";

    // Stands between the client and the real transport. While tamper is set, nothing reaches the
    // server, so its record and its data stay as they are.
    struct Network : engine::SteppedTransport {
        void Send(std::shared_ptr<engine::WebExchange> exchange) override {
            if (tamper) {
                tamper(*exchange);
            } else {
                engine::SteppedTransport::Send(std::move(exchange));
            }
        }

        std::function<void(engine::WebExchange&)> tamper; // answers in the server's place
    };

    BackendTest() {
        app.application.GetPhaseEvent(engine::FramePhase::Input).Subscribe([this] { network.Deliver(); });
        SetAddressOfAllServers(server.GetUrl());
        // Needed for TakeRequests, with which the tests look at what was asked.
        server.RememberRequests();
        server.Start();
    }

    // Makes the call, which has the two callbacks for its last arguments, and waits for its end.
    template <class T = PellorBaseAPIResponse, class API, class Method, class... A>
    Outcome<T> Ask(API& api, Method method, const A&... arguments) {
        // Shared with both callbacks, so one that comes after the wait has ended still writes into
        // living memory.
        const auto outcome = std::make_shared<Outcome<T>>();
        // The trailing auto... accepts callbacks that pass more than the answer. Adding to the old
        // count, not setting it to 1, keeps a second answer visible.
        const auto onAnswer = [outcome](const T& answer, auto...) { *outcome = {outcome->calls + 1, false, answer}; };
        const auto onError = [outcome](const PellorErrorResponse& error) {
            *outcome = {outcome->calls + 1, true, {}, error};
        };
        (api.*method)(arguments..., onAnswer, onError);
        // Waits for up to 30 frames of one second each, then the expectation below reports that no
        // callback came.
        for (int frame = 0; frame < 30 && outcome->calls == 0; ++frame) {
            Pass(1);
        }
        EXPECT_EQ(outcome->calls, 1);
        return *outcome;
    }

    // The clock jumps first and the frames follow, so they already see the new time. Pass(0, 6)
    // runs frames without adding seconds.
    void Pass(double seconds, int frames = 1) {
        app.clock.Advance(seconds);
        app.RunFrames(frames);
    }

    // Makes a client that is not signed in.
    static Player Connect(std::string gameVersion = "6.3.1", std::string key = {}, int cloudVersion = 4) {
        return std::make_unique<PellorBackendInstance>(
            PellorSettingsManager{GetServerAddress("backend"), "vtl6", std::move(key)}, "bundle",
            std::move(gameVersion), cloudVersion);
    }

    Player SignIn(const std::string& name, std::string gameVersion = "6.3.1", int cloudVersion = 4) {
        Player player = Connect(std::move(gameVersion), {}, cloudVersion);
        // The credential is built from the name alone and registering is allowed, so signing in
        // twice with one name gives two sessions of one account.
        Ask<UserAuthenticateResponse>(player->GetAuthenticationAPI().GetAuthenticator<PellorGooglePlayAuthentication>(),
                                      &PellorGooglePlayAuthentication::Authenticate, name + ":" + name, true);
        EXPECT_TRUE(player->IsAuthenticated());
        return player;
    }

    // The order of these members matters: the server keeps its data in the application's folder,
    // and the network is owned by the application, which hands back a reference.
    tests::TestApplication app{{.content = VTL_CONTENT}};
    server::StandInServer server{VTL_CONTENT, app.folder.GetPath() + "/server"};
    Network& network =
        static_cast<Network&>(app.application.AddService<engine::IWebTransport>(std::make_unique<Network>()));
};

} // namespace vtl
