/*
 * Imitates a games service whose player is just a name, from which the user id and the server code
 * are made. Sign-ins wait in a list until the test answers them, while a request for the server
 * code is answered at once. Achievements are only written down.
 */
#pragma once

#include "Engine/Scene/Application.h"
#include "Model/Services/GamesService/GamesSdk.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace tests {

// A games service to which Alex is signed in, unless the test says otherwise.
class TestGamesSdk : public vtl::IGamesSdk {
public:
    static TestGamesSdk& Install(engine::Application& application) {
        return static_cast<TestGamesSdk&>(application.AddService<IGamesSdk>(std::make_unique<TestGamesSdk>()));
    }

    std::string player = "Alex";                              // empty: nobody
    std::vector<engine::Callback<vtl::SignInStatus>> signIns; // for the test to answer
    std::map<std::string, std::int32_t> steps;

    bool IsAuthenticated() const override { return !player.empty(); }
    // The answer alone signs nobody in or out: IsAuthenticated looks at player, which the test
    // sets itself.
    void Authenticate(engine::Callback<vtl::SignInStatus> onAnswer) override { signIns.push_back(onAnswer); }
    std::string GetUserId() const override { return "id-" + player; }
    std::string GetUserDisplayName() const override { return player; }
    void RequestServerSideAccess(engine::Callback<const std::string&> onCode) override {
        // For Alex the code is "id-Alex:Alex".
        onCode(GetUserId() + ":" + player);
    }
    void ShowAchievements() override {}
    void SetStepsAtLeast(const std::string& id, std::int32_t count, engine::Callback<bool>) override {
        steps[id] = count;
    }
    // Kept in the same map as progress, as a single step.
    void UnlockAchievement(const std::string& id, engine::Callback<bool>) override { steps[id] = 1; }
};

} // namespace tests
