/*
 * Settles how the event queue batches its sends. The table prefix comes from the settings file,
 * and the numbers start from the defaults in the struct. The constructor applies the last answer
 * that was accepted, and RequestOverrides asks the collector for a newer one; both pass through
 * TryApplyOverrides, which takes over an answer as a whole or not at all.
 */
#include "Model/Services/DrelleAnalytics/Properties.h"

#include "Engine/Base/Json.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateReader.h"

#include <algorithm>
#include <limits>

namespace vtl::DrelleAnalyticsPackage {
namespace {

constexpr auto SettingsFile = "settings/analytics.xml";
constexpr std::size_t MaxAnswerBytes = 4096;

std::string LoadTablePrefix() {
    const auto text = engine::Application::Get().GetContent().Read(SettingsFile);
    const auto settings = engine::ReadTemplate(text, SettingsFile, {});
    const std::string* prefix = settings->FindAttribute("tablePrefix");
    return prefix && !prefix->empty() ? *prefix : throw engine::Error("The value for 'tablePrefix' is null or empty.");
}

// In any letter case. False if the answer doesn't name it, and then the number stays.
template <class T>
bool TryRead(const engine::ValueNode& answer, std::string_view name, T& number) {
    for (const auto& [key, value] : answer) {
        if (engine::EqualsIgnoringCaseAscii(key->text, name)) {
            const auto whole = value.TryGet<std::int64_t>();
            const auto real = whole ? double(*whole) : value.TryGet<double>();
            // The limits keep the cast within 32 bits: -5 becomes 0, 5e9 becomes 2147483647, and
            // 2.7 becomes 2 for a whole field but stays 2.7 for the interval.
            number = real ? T(std::clamp<double>(*real, 0, std::numeric_limits<std::int32_t>::max()))
                          : throw engine::Error(fmt::format("'{}' is no number.", name));
            return true;
        }
    }
    return false;
}

} // namespace

Properties::Properties(StorageDictionary storage)
    : _storage(std::move(storage)),
      _properties{.tablePrefix = LoadTablePrefix()} {
    if (const auto lastResponse = _storage.Get<std::string>("LastResponse")) {
        TryApplyOverrides(*lastResponse);
    }
}

engine::Routine Properties::RequestOverrides(std::string collector) {
    engine::WebRequest request({.url = collector + "/get_properties", .maxBytes = MaxAnswerBytes});
    co_yield request;
    // Only an answer that was applied is saved, so a bad one can't displace the last good one for
    // the next start.
    if (request.GetResult() == engine::WebRequestResult::Success && TryApplyOverrides(request.GetText())) {
        _storage.Set("LastResponse", request.GetText());
    }
}

bool Properties::TryApplyOverrides(const std::string& text) {
    try {
        const engine::Value answer = engine::ParseJson(text);
        if (answer.IsNull()) {
            return false;
        }
        const auto& values = answer.GetNode() ? *answer.GetNode() : throw engine::Error("The answer is no object.");
        // Starts from the defaults, not from the values in force: an answer with only a chunk size
        // puts the other two back to 10 and 1000. Working on a copy leaves _properties whole if a
        // later field throws.
        EventQueueHandlerProperties properties{.tablePrefix = _properties.tablePrefix};
        // Added up rather than joined with ||, which would stop reading at the first field found.
        const int found = TryRead(values, "sendIntervalSeconds", properties.sendIntervalSeconds) +
                          TryRead(values, "maxQueueLength", properties.maxQueueLength) +
                          TryRead(values, "chunkSize", properties.chunkSize);
        if (found > 0) {
            // Assigned in place, so whoever holds the reference from the getter sees the new
            // values.
            _properties = properties;
        }
        return found > 0; // or else it is no answer but, say, the notice of a maintenance
    } catch (const std::exception& error) {
        engine::Log::Error("Failed to parse overrides with exception: {}", engine::Describe(error));
        return false;
    }
}

} // namespace vtl::DrelleAnalyticsPackage
