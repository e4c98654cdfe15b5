/*
 * Runs the analytics as a service of the application and adds it to the game's analytics as a
 * sink. Initialize has to come first; without the service the other calls do nothing. From then on
 * events are collected in a queue, but they go out only after StartSending. The state lives in a
 * file of its own, which the auto-saver writes and SaveNews brings up to date in between.
 */
#include "Model/Services/DrelleAnalytics/DrelleAnalytics.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Foundation/Utilities/Guid.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Analytics/OutsideEvents.h"
#include "Model/Services/DrelleAnalytics/EventQueue.h"
#include "Model/Services/DrelleAnalytics/Properties.h"
#include "Model/Services/DrelleAnalytics/SpecialEventLogger.h"
#include "Storage/SaveGame/AutoSaver.h"

#include <memory>
#include <optional>

namespace vtl {
namespace DrelleAnalyticsPackage {
namespace {

constexpr float SaveIntervalSeconds = 60;

// An empty address switches the whole service off, as Initialize then adds nothing.
std::string GetCollector() {
    return GetServerAddress("analytics");
}

// The parts read their sections of one dictionary when they are built, and Serialize brings it up
// to date again. The DrelleId is taken from the file if it is there; a new one is created only for
// a file without it, so an installation keeps its id from start to start.
class Library final : public IAnalyticsSink, public SaveGame::IStorageController {
public:
    // An error if the file holds values of the wrong kinds.
    explicit Library(SaveGame::SaveFile file)
        : _file(std::move(file)),
          _root(_file.GetRoot().GetInternalDictionary()),
          _drelleId(_root.Get("DrelleId", CreateGuid())),
          _properties(_root.GetStorageDict("Properties")),
          _userProperties(_root.GetStorageDict("UserProperties")),
          _queue(_root.GetStorageDict("EventQueue"), _userProperties, _properties.GetEventQueueHandlerProperties()),
          _specialEvents(_root.GetStorageDict("SpecialEventLogger"), _queue, _userProperties) {
        // Comes after the saved properties are read, so that this start's values replace them,
        // such as the app version after an update.
        SetDefaultUserProperties();
    }

    // The game hears of the end after the auto-saver, and still has something to report then.
    ~Library() override {
        // The body of the destructor runs before any member is destroyed, so the queue can still
        // be written here.
        if (engine::Application::Get().HasQuit()) {
            SaveNews();
        }
    }

    void StartSending() {
        // The tracker doubles as the mark that sending has begun, so a second call doesn't start
        // the routines twice.
        if (!_engagement) {
            const std::string collector = GetCollector();
            _engagement.emplace(_queue);
            _runner.StartRoutine(_properties.RequestOverrides(collector));
            // SendRoutine takes the address by value and keeps its own copy, because it goes on
            // long after this local is gone.
            _runner.StartRoutine(SendRoutine(collector));
            _runner.StartRoutine(_engagement->EngagementRoutine());
        }
    }

    void SaveNews() {
        if (_queue.HasNews()) {
            // Guarded because the destructor calls this too, and an exception that leaves a
            // destructor ends the program.
            engine::Guard("DrelleAnalytics", [this] { Serialize().Save(); });
        }
    }

    // Only collects the state in the dictionary and hands out the file; writing it to disk is up
    // to the caller, as SaveNews does with Save. The queue and the special events write their own
    // sections, while the user properties are given theirs.
    SaveGame::SaveFile& Serialize() override {
        _root.Set("DrelleId", _drelleId);
        _userProperties.WriteTo(_root.GetStorageDict("UserProperties"));
        _queue.Serialize();
        _specialEvents.Serialize();
        return _file;
    }

    void LogEvent(const std::string& name, const AnalyticsParameters& parameters) override {
        // Works before StartSending, too: the event then stays in the queue until the sending
        // begins.
        _queue.LogEvent(name, parameters);
    }
    void SetUserProperty(const std::string& key, const AnalyticsValue& value) override {
        _userProperties.SetUserProperty(DrelleUserPropertyType::User, key, value);
    }
    bool IsOwn() const override { return true; }

    SpecialEventLogger& GetSpecialEvents() { return _specialEvents; }

private:
    // What was accepted is forgotten in the file, too, or a crash would have it sent again.
    engine::Routine SendRoutine(std::string collector) {
        while (true) {
            // The loop has no wait of its own, so its pace depends on how long SendBatchRoutine
            // takes.
            co_yield _queue.SendBatchRoutine(collector);
            SaveNews();
        }
    }

    void SetGroup(DrelleUserPropertyType type, const AnalyticsParameters& values) {
        // Files all the values under the same type, so each group below needs to name it only
        // once.
        for (const auto& [key, value] : values) {
            _userProperties.SetUserProperty(type, key, value);
        }
    }

    void SetDefaultUserProperties() {
        // Read once per start, so a screen size that changes during the game isn't followed.
        const engine::DeviceFacts& device = engine::Application::Get().GetDevice().GetFacts();
        SetGroup(DrelleUserPropertyType::User, {{"drelle_id", _drelleId}, {"is_develop", false}});
        SetGroup(DrelleUserPropertyType::Device, {{"platform", device.platform},
                                                  {"device_name", device.name},
                                                  {"device_model", device.model},
                                                  {"device_type", engine::ToText(device.kind)},
                                                  {"graphics_device_id", std::to_string(device.graphicsId)},
                                                  {"graphics_device_name", device.graphicsName},
                                                  {"graphics_memory_size", device.graphicsMemoryInMegabytes},
                                                  {"processor_type", device.processor},
                                                  {"system_memory_size", device.systemMemoryInMegabytes},
                                                  {"screen_height", device.screenHeight},
                                                  {"screen_width", device.screenWidth}});
        SetGroup(DrelleUserPropertyType::App, {{"app_version", ToText(VTLGameVersion::Current)},
                                               {"bundle_name", std::string(VTLGameConstants::AppID)},
                                               {"install_mode", std::string("Unknown")}});
    }

    // The order of the members matters. The dictionary comes from the file, and the parts below it
    // read from the dictionary; the queue also needs both kinds of properties, and the special
    // events need the queue. Destruction runs backwards, so the auto-saver and the runner go
    // before the parts that they work with.
    SaveGame::SaveFile _file;
    StorageDictionary _root;
    std::string _drelleId;
    Properties _properties;
    UserProperties _userProperties;
    EventQueue _queue;
    SpecialEventLogger _specialEvents;
    std::optional<EngagementTracker> _engagement; // while it sends
    RoutineRunner _runner{"DrelleAnalytics"};
    SaveGame::AutoSaver _autoSaver{*this, "DrelleAnalytics", SaveIntervalSeconds};
};

std::unique_ptr<Library> LoadLibrary(const std::string& path) {
    try {
        // Loading the file and reading its values can both throw, the latter in the constructor of
        // Library. Either way the handler starts over with a new file, so the old DrelleId and the
        // events still waiting in the old one aren't carried over.
        return std::make_unique<Library>(SaveGame::SaveFile::TryLoad(path));
    } catch (const engine::Error&) {
        return std::make_unique<Library>(SaveGame::SaveFile::New(path));
    }
}

} // namespace
} // namespace DrelleAnalyticsPackage

using DrelleAnalyticsPackage::Library;

void DrelleAnalytics::Initialize() {
    // A second call changes nothing, so the sink is added only once and events aren't counted
    // twice.
    if (IsAvailable() || DrelleAnalyticsPackage::GetCollector().empty()) {
        return;
    }
    auto& application = engine::Application::Get();
    // The application takes ownership, and the sink is added by reference. So the service has to
    // be there before the analytics hear of it.
    auto& library = application.AddService(DrelleAnalyticsPackage::LoadLibrary(GetSaveFilePath()));
    application.GetOrAddService<Analytics::Service>().AddSink(library);
}

bool DrelleAnalytics::IsAvailable() {
    // The service itself is the only mark of availability; there is no flag that could differ from
    // it.
    return engine::Application::Get().FindService<Library>() != nullptr;
}

std::string DrelleAnalytics::GetSaveFilePath() {
    return engine::Application::Get().GetFiles().GetPersistentFolder() + "/DrelleAnalytics/DrelleAnalytics.dat";
}

void DrelleAnalytics::StartSending() {
    // Initialize already collects events, so those logged before this call aren't lost but wait in
    // the queue.
    TellIfThere<Library>([](Library& library) { library.StartSending(); });
}

void DrelleAnalytics::SaveNews() {
    TellIfThere<Library>([](Library& library) { library.SaveNews(); });
}

void DrelleAnalytics::TrySendFirstOpen() {
    TellIfThere<Library>([](Library& library) { library.GetSpecialEvents().TrySendFirstOpen(); });
}

void DrelleAnalytics::TrySendConsent(bool hasConsent, engine::DateTime timeAnswered) {
    TellIfThere<Library>(
        [&](Library& library) { library.GetSpecialEvents().TrySendConsent(hasConsent, timeAnswered); });
}

void DrelleAnalytics::SetAdjustCampaignUserProperties(const DrelleAdjustData& data) {
    // The data goes to the special events, which also hold the user properties, and not straight
    // into the properties from here.
    TellIfThere<Library>([&](Library& library) { library.GetSpecialEvents().TrySendAdjustData(data); });
}

} // namespace vtl
