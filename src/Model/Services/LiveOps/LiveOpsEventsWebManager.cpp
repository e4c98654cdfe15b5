/*
 * Asks the server for its events and passes the answer on. SendWebRequest posts a form about the
 * game and the player, OnWebRequestCompleted receives the reply, and ParseAnswer sorts the entries
 * into new events and cancelled ids before it gives both to the events manager in one call. On the
 * way, UpdateAbTests notes the test groups that come with the events and reports them to
 * analytics.
 */
#include "Model/Services/LiveOps/LiveOpsEventsWebManager.h"

#include "Engine/Base/Log.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Device/User.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Services/CloudSave/CloudStorage.h"
#include "Model/Services/LiveOps/LiveOpsEventFactory.h"
#include "Model/Services/LiveOps/LiveOpsEventsManager.h"
#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"

namespace vtl {
namespace {

// Event islands bring their whole balance along.
constexpr std::size_t LongestEventList = 8 << 20;

} // namespace

LiveOpsEventsWebManager::LiveOpsEventsWebManager(StorageDictionary storage, LiveOpsEventsManager& events,
                                                 const LiveOpsEventFactory& factory)
    : _storage(std::move(storage)),
      _events(events),
      _factory(factory),
      _abTests(_storage.GetDictionary<std::string>("AbTests")) {}

StorageDictionary LiveOpsEventsWebManager::Serialize() {
    _storage.Set("AbTests", _abTests);
    return _storage;
}

void LiveOpsEventsWebManager::SendWebRequest(const User& user, const CloudStorage& cloudStorage,
                                             const LiveOpsEventDependencies& dependencies) {
    const std::string server = GetServerAddress("liveops");
    // Without an address no request is made, and the events from the save go on as they are.
    if (server.empty()) {
        return;
    }
    engine::WebForm form;
    form.AddField("gameId", VTLGameConstants::AppID);
    form.AddField("platform", VTLGameConstants::CurrentPlatform);
    form.AddField("gameVersion", ToText(VTLGameVersion::Current));
    form.AddField("countryCode", NativeBindings::GetCountryCode());
    form.AddField("installId", user.GetInstallId());
    form.AddField("save-id", cloudStorage.GetSaveGuid());
    form.AddField("daysPlayed", dependencies.gameStats.GetTotalDaysSinceCleanGame());
    const auto request = std::make_shared<engine::WebRequest>(server + "/", form);
    // The limit is 8 << 20, or 8,388,608 bytes, and has to be set before the request is sent.
    request->GetQuestion().maxBytes = LongestEventList;
    dependencies.routineRunner.SendWebRequest("LiveOps_Pull", request,
                                              {this, &LiveOpsEventsWebManager::OnWebRequestCompleted});
}

void LiveOpsEventsWebManager::OnWebRequestCompleted(engine::WebRequest& request) {
    // A failed request costs no more than a warning: the timeline isn't touched and
    // TimelineUpdatedEvent isn't raised.
    if (IsError(request)) {
        engine::Log::Warning("Error pulling Live Ops Events: {}", request.GetError());
    } else {
        ParseAnswer(request.GetText());
    }
}

void LiveOpsEventsWebManager::ParseAnswer(const std::string& text) {
    const auto answer = MiniJsonDictionary::TryParseJson(text);
    const auto* sales = answer ? answer->TryGetList("sales") : nullptr;
    // An answer that can't be read stops here, unlike an empty list, which goes through to
    // AddLiveOpsEvents and counts as an update without news.
    if (!sales) {
        engine::Log::Error("Can't deserialize LiveOpsEvents JSON:\n{}", Excerpt(text));
        return;
    }
    LiveOpsEventsTimeline::Events events;
    std::vector<std::int64_t> cancelledIds;
    for (const engine::Value& sale : *sales) {
        const auto json = MiniJsonDictionary::TryCastObject(sale);
        const auto definition = json ? LiveOpsJsonDictionary::TryParse(*json) : std::nullopt;
        // An entry that is no object, or lacks its id or type, is skipped without stopping the
        // rest.
        if (!definition) {
            continue;
        }
        // This is asked before the factory is, so a cancelled entry needs just its id and type and
        // not the settings of its kind.
        if (json->GetValue("cancelled", false)) {
            cancelledIds.push_back(definition->GetLiveOpsEventId());
        } else if (auto event = _factory.TryParseFromJson(*definition)) {
            // Groups count only for events that the factory could build; cancelled or unusable
            // entries leave them alone.
            UpdateAbTests(*json);
            events.push_back(std::move(event));
        }
    }
    _events.AddLiveOpsEvents(events, cancelledIds);
}

// Both the test and the group are needed, or nothing changes. A test that is already known gets
// the newer group. The property is then rebuilt from the whole map: test 12 with group A, followed
// by test 15 with group B, gives "_12A_15B_". The underscores on both sides keep "_2A_" from being
// found in "_12A_".
void LiveOpsEventsWebManager::UpdateAbTests(const MiniJsonDictionary& definition) {
    const auto data = definition.TryGetNestedDictionary("ab_data");
    const auto test = data ? data->TryGetValue<std::int64_t>("test") : std::nullopt;
    const auto group = data ? data->TryGetValue<std::string>("group") : std::nullopt;
    if (!test || !group) {
        return;
    }
    _abTests.Set(std::to_string(*test), *group);
    std::string groups = "_";
    for (const auto& [number, name] : _abTests) {
        groups += number + name + "_";
    }
    Analytics::SetAbGroupUserProperty("abgroup_liveops", groups, 1);
}

} // namespace vtl
