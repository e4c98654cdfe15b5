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

// In any letter case; 0 if the answer doesn't name it.
double ReadNumber(const engine::ValueNode& answer, std::string_view name) {
    for (const auto& [key, value] : answer) {
        if (engine::EqualsIgnoringCaseAscii(key->text, name)) {
            const auto whole = value.TryGet<std::int64_t>();
            const auto number = whole ? double(*whole) : value.TryGet<double>();
            return number ? *number : throw engine::Error(fmt::format("'{}' is no number.", name));
        }
    }
    return 0;
}

std::int32_t ReadCount(const engine::ValueNode& answer, std::string_view name) {
    return std::int32_t(std::clamp<double>(ReadNumber(answer, name), 0, std::numeric_limits<std::int32_t>::max()));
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
        _properties = {_properties.tablePrefix, ReadNumber(values, "sendIntervalSeconds"),
                       ReadCount(values, "maxQueueLength"), ReadCount(values, "chunkSize")};
        return true;
    } catch (const std::exception& error) {
        engine::Log::Error("Failed to parse overrides with exception: {}", engine::Describe(error));
        return false;
    }
}

} // namespace vtl::DrelleAnalyticsPackage
