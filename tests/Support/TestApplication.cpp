/*
 * Runs an engine application whose time, files, network and sound are under the test's control.
 * The constructor gives the clock and the device to the application but keeps references to them,
 * then adds network and audio as services. The frame methods advance the clock before each frame,
 * so a frame already sees its new time. Messages gather in the log, and errors or exceptions still
 * there at its end become test failures.
 */
#include "Support/TestApplication.h"

#include "Support/TestFiles.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <filesystem>

namespace tests {
namespace {

// Registers the service under its interface, where the engine looks for it, and casts back to the
// type just made so the test can reach its extra members.
template <class Interface, class Service>
Service& AddTo(engine::Application& application) {
    return static_cast<Service&>(application.AddService<Interface>(std::make_unique<Service>()));
}

} // namespace

using engine::LogMessage;
using engine::LogType;

void TestClock::Advance(double seconds) {
    utcNow = utcNow.AddSeconds(seconds);
    sinceStart += seconds;
    sinceBoot += seconds;
}

void TestLog::OnMessage(const LogMessage& message) {
    messages.push_back(message);
}

bool TestLog::Expect(LogType type, std::string_view text) {
    const auto found = std::ranges::find_if(messages, [&](const LogMessage& message) {
        return message.type == type && message.text.find(text) != std::string::npos;
    });
    if (found == messages.end()) {
        return false;
    }
    // Each call uses up one message: an error logged twice has to be expected twice.
    messages.erase(found);
    return true;
}

void TestLog::ForgiveErrors() {
    std::erase_if(messages, [](const LogMessage& message) { return message.type == LogType::Error; });
}

// The log is the first member of TestApplication and so the last to be destroyed: it still exists
// while the application shuts down.
TestLog::~TestLog() {
    for (const auto& message : messages) {
        if (message.type != LogType::Log && message.type != LogType::Warning) {
            ADD_FAILURE() << "Unexpected in the log: " << engine::ToText(message.type) << ": " << message.text << " "
                          << message.trace;
        }
    }
}

TestApplication::TestApplication(const Places& places)
    : TestApplication(places, std::make_unique<TestClock>(), std::make_unique<TestDevice>()) {}

// The clock and device references are bound before the pointers are moved away, because both are
// declared before application.
TestApplication::TestApplication(const Places& places, std::unique_ptr<TestClock> newClock,
                                 std::unique_ptr<TestDevice> newDevice)
    : clock(*newClock),
      device(*newDevice),
      application({.clock = std::move(newClock),
                   .files = std::make_unique<TestFiles>(OrOwn(places.data, "/data"), OrOwn({}, "/cache")),
                   .device = std::move(newDevice),
                   .contentFolder = OrOwn(places.content, "/content"),
                   .randomSeed = 1}),
      network(AddTo<engine::IWebTransport, TestNetwork>(application)),
      audio(AddTo<engine::IAudioOutput, TestAudio>(application)) {
    // For a visit one day after the default time, sinceBoot becomes 1000 + 86400 = 87400 while
    // sinceStart stays 0. This must come before utcNow is overwritten, or the difference would be
    // zero.
    clock.sinceBoot += (places.utcNow - clock.utcNow).GetTotalSeconds(); // the device stayed on
    clock.utcNow = places.utcNow;
}

// Used while the members are still being built, which works because folder is declared before
// application.
std::string TestApplication::OrOwn(const std::string& named, std::string_view own) const {
    return named.empty() ? folder.GetPath() + std::string(own) : named;
}

void TestApplication::TakeContent(const std::string& content) const {
    namespace files = std::filesystem;
    const files::path own = folder.GetPath() + "/content";
    files::create_directories(own);
    for (const auto& entry : files::directory_iterator(content)) {
        const auto name = entry.path().filename();
        if (name == "scenes") {
            // Copied rather than linked, so scenes that a test writes stay out of the built
            // content. Without the recursive option only the files directly in the folder are
            // taken.
            files::copy(entry, own / name);
        } else if (name == "templates") {
            // A real folder with links inside: a new template lands here, not in the built
            // content.
            files::create_directory(own / name);
            for (const auto& feature : files::directory_iterator(entry)) {
                files::create_symlink(feature.path(), own / name / feature.path().filename());
            }
        } else {
            files::create_symlink(entry.path(), own / name);
        }
    }
}

void TestApplication::RunFrames(int count) {
    for (int i = 0; i < count; ++i) {
        clock.Advance(1.0 / 60);
        application.RunFrame();
    }
}

void TestApplication::RunSeconds(double seconds) {
    // Rounds up, so 0.51 seconds become 31 frames.
    RunFrames(int(std::ceil(seconds * 60)));
}

void TestApplication::RunSecondsCoarsely(double seconds) {
    // Also rounds up: 1.1 seconds give 5 frames, which is 1.25 seconds.
    for (int frame = 0; frame < seconds * 4; ++frame) {
        clock.Advance(0.25);
        application.RunFrame();
    }
}

} // namespace tests
