#pragma once

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Support/TemporaryFolder.h"
#include "Support/TestAudio.h"
#include "Support/TestNetwork.h"

#include <string>
#include <string_view>
#include <vector>

namespace tests {

// Clocks that stand still until the test moves them.
class TestClock : public engine::IClock {
public:
    engine::DateTime utcNow{2024, 5, 1, 12, 0, 0, engine::DateTimeKind::Utc};
    double sinceStart = 0;
    double sinceBoot = 1000;
    std::string bootId = "first";

    engine::DateTime GetUtcNow() const override { return utcNow; }
    double GetSecondsSinceStart() const override { return sinceStart; }
    double GetSecondsSinceBoot() const override { return sinceBoot; }
    std::string GetBootId() const override { return bootId; }

    // Time passes as it does for a player: all clocks go on.
    void Advance(double seconds);
};

class TestDevice : public engine::IDevice {
public:
    std::vector<std::string> openedAddresses;
    void OpenAddress(const std::string& address) override { openedAddresses.push_back(address); }
};

// Keeps what is logged instead of printing it. An error or exception that no test asked for fails the test.
class TestLog : public engine::LogOutput {
public:
    ~TestLog() override;
    void OnMessage(const engine::LogMessage& message) override;

    // Whether a message of that type holds the text; it then counts as expected.
    bool Expect(engine::LogType type, std::string_view text);
    void ForgiveErrors(); // all so far, but no exceptions
    std::vector<engine::LogMessage> messages;
};

// A running application whose frames the test steps. Every test begins with a fresh one.
class TestApplication {
public:
    // Empty folders of its own, unless the test names others: to come back to a save, or to play the real game.
    struct Places {
        std::string data;
        std::string content;
        engine::DateTime utcNow = TestClock().utcNow;
    };
    TestApplication() : TestApplication(Places()) {}
    explicit TestApplication(const Places& places);

    // Links built content into its own folder, where the test can add scenes and templates.
    void TakeContent(const std::string& content) const;

    // Frames of a sixtieth of a second.
    void RunFrames(int count = 1);
    void RunSeconds(double seconds);
    // Four frames a second: enough for whatever goes by the clock, such as people who come and go.
    void RunSecondsCoarsely(double seconds);

    TestLog log;
    TemporaryFolder folder;
    TestClock& clock;
    TestDevice& device;
    engine::Application application;
    TestNetwork& network;
    TestAudio& audio;

private:
    std::string OrOwn(const std::string& named, std::string_view own) const;
    TestApplication(const Places& places, std::unique_ptr<TestClock> newClock, std::unique_ptr<TestDevice> newDevice);
};

} // namespace tests
