/*
 * Builds the contents of the reports that ExceptionReporter sends: a form for errors and
 * exceptions, JSON text for freezes, native crashes and earlier exits. Freezes and native crashes
 * share a frame with the user, the version and the trails of screens and plugin calls.
 * WithoutSecrets masks values that follow telling names in error texts, exit descriptions and
 * breadcrumbs.
 */
#include "Model/Services/Diagnostics/Reports.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Device/ProcessRecords.h"
#include "Model/Core/Device/UserDetailsCache.h"
#include "Model/Services/Diagnostics/CrashWatchers.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>

namespace vtl::Reports {
namespace {

using Json = nlohmann::ordered_json;

std::string Encode(const Json& report) {
    // Invalid UTF-8 is replaced; by default the library would throw, and a report with a damaged
    // text in it would be lost.
    return report.dump(-1, ' ', false, Json::error_handler_t::replace);
}

Json ToJson(const PluginBreadcrumb& breadcrumb) {
    Json metadata;
    for (const auto& [key, value] : breadcrumb.metadata) {
        metadata[key] = value;
    }
    const Json record{{"name", breadcrumb.name},
                      {"startTimeSinceStartup", breadcrumb.startTimeSinceStartup},
                      {"completeTimeSinceStartup", breadcrumb.completeTimeSinceStartup},
                      {"metadata", metadata}};
    // A value is only masked when its name stands before it, so the whole record is masked as text
    // and parsed again: {"token":"abc"} becomes {"token":"***"}.
    return Json::parse(WithoutSecrets(Encode(record)), nullptr, false);
}

Json ToJson(const ANRProcessData& process) {
    return {{"condition", process.condition},
            {"shortMessage", process.shortMessage},
            {"longMessage", process.longMessage},
            {"stackTrace", process.stackTrace},
            {"pid", process.pid},
            {"tag", process.tag},
            {"uid", process.uid}};
}

Json ToJson(const ThreadData& thread) {
    return {{"name", thread.name},       {"id", thread.id},
            {"isAlive", thread.isAlive}, {"isInterrupted", thread.isInterrupted},
            {"state", thread.state},     {"stackTrace", thread.stackTrace}};
}

// The overload for the element type must stand above this template. Types such as ThreadData live
// in the outer namespace, so the lookup by argument doesn't search this one.
template <class T>
Json ToJson(const std::vector<T>& records) {
    // Starts as an array so that an empty list is written as [] and not as null.
    Json list = Json::array();
    for (const T& record : records) {
        list.push_back(ToJson(record));
    }
    return list;
}

std::string DescribeWithTrails(const char* key, Json trouble) {
    return Encode({{"userKey", UserDetailsCache::GetUserKey()},
                   {"gameVersion", ToText(VTLGameVersion::Current)},
                   {"screenViewBreadcrumbs", ScreenView::GetScreenBreadcrumbTrail()},
                   {"pluginBreadcrumbs", ToJson(PluginBreadcrumbs::GetBreadcrumbs())},
                   {key, std::move(trouble)}});
}

// Where the value begins and ends that follows a name: after "=" or ":", in quotes or up to the next separator.
std::pair<std::size_t, std::size_t> FindValue(std::string_view text, std::size_t nameEnd) {
    // Only lower-case letters are skipped as the rest of a name, so the text has to be in lower
    // case already.
    const std::size_t sign = text.find_first_not_of("abcdefghijklmnopqrstuvwxyz_\"' ", nameEnd);
    // One space just before the sign is allowed, an earlier one means prose: "token = abc" has a
    // value, "token was: abc" has none. With the sign right behind the name, as in "token=abc",
    // the unsigned right side wraps round to npos, and the test stays false.
    const bool isPlainWord = text.substr(nameEnd, sign - nameEnd).find(' ') < sign - nameEnd - 1;
    if (sign == text.npos || isPlainWord || (text[sign] != '=' && text[sign] != ':')) {
        // An empty range tells the caller that there is nothing to mask.
        return {nameEnd, nameEnd};
    }
    std::size_t begin = std::min(text.find_first_not_of(' ', sign + 1), text.size());
    if (begin < text.size() && (text[begin] == '"' || text[begin] == '\'')) {
        std::size_t end = begin + 1;
        while (end < text.size() && text[end] != text[begin]) {
            // A backslash takes the next character with it, so an escaped quote doesn't end the
            // value. This step can overshoot the end of the text by one, hence the limit in the
            // return below.
            end += text[end] == '\\' ? 2 : 1;
        }
        return {begin + 1, std::min(end, text.size())};
    }
    // A space doesn't end the value, so in "authorization: bearer abc" both words are masked.
    return {begin, std::min(text.find_first_of("&,}\"\r\n", begin), text.size())};
}

} // namespace

std::string WithoutSecrets(std::string_view text) {
    std::string clean(text);
    for (const std::string_view name : {"password", "token", "secret", "authorization", "authcode", "auth_code"}) {
        // Lowering ASCII letters keeps the length, so positions found in this copy hold in the
        // result too. Each replacement must be made in both, or they would drift apart.
        // "Password=abc&user=7" becomes "Password=***&user=7", with the case of the name kept.
        std::string lower = engine::ToLowerAscii(clean);
        for (auto at = lower.find(name); at != lower.npos; at = lower.find(name, at + name.size())) {
            if (const auto [begin, end] = FindValue(lower, at + name.size()); begin < end) {
                clean.replace(begin, end - begin, "***");
                lower.replace(begin, end - begin, "***");
            }
        }
    }
    return clean;
}

engine::WebForm DescribeError(std::string_view text, bool isCrash) {
    const engine::DeviceFacts& device = engine::Application::Get().GetDevice().GetFacts();
    constexpr int ShaderLevel = 30; // of OpenGL ES 3.0, the only one that the engine uses
    engine::WebForm form;
    form.AddField("log", isCrash ? "exception" : "error");
    form.AddField("uid", NativeBindings::GetUniqueID());
    form.AddField("userId", UserDetailsCache::GetUserId());
    form.AddField("userKey", UserDetailsCache::GetUserKey());
    form.AddField("game_version", ToText(VTLGameVersion::Current));
    form.AddField("version_release", NativeBindings::GetDeviceOSVersion());
    form.AddField("referer", UserDetailsCache::GetReferrer());
    form.AddField("brand", "Vantreel Engine");
    form.AddField("manufacturer", device.graphicsVendor);
    form.AddField("model", device.model);
    form.AddField(
        "opengl_details",
        fmt::format("[device_id:{}; device_name:{}; version:{}; memory:{}; shaderlevel:{}; max_texture_size:{}]",
                    device.graphicsId, device.graphicsName, device.graphicsVersion, device.graphicsMemoryInMegabytes,
                    ShaderLevel, device.maxTextureSize));
    form.AddField("product", device.kind);
    form.AddField("screen_width", device.screenWidth);
    form.AddField("screen_height", device.screenHeight);
    form.AddField("screen_dpi", device.dotsPerInch);
    // The separator is a backslash and an n, two characters, not a line break.
    form.AddField("screen_breadcrumb_trail", ScreenView::GetScreenBreadcrumbTrailText("\\n"));
    form.AddField("stacktrace", WithoutSecrets(text));
    return form;
}

std::string DescribeFreeze(const ANRData& freeze) {
    return DescribeWithTrails(
        "anrData", {{"anrProcessData", ToJson(freeze.anrProcessData)}, {"threadData", ToJson(freeze.threadData)}});
}

std::string DescribeNativeCrash() {
    // There are no details of the crash here, so the entry is an empty object.
    return DescribeWithTrails("exceptionData", Json::object());
}

std::string DescribeExit(const ApplicationExitInfoData& exit) {
    // The exit belongs to an earlier run, perhaps of another version of the game, so the version
    // and the screen come from the summary in its record and not from the current state.
    const auto summary = ProcessStateSummary::Parse(exit.processStateSummary);
    return Encode({{"userKey", UserDetailsCache::GetUserKey()},
                   {"gameVersion", summary.GetGameVersion()},
                   {"aeiData",
                    {{"uniqueId", exit.GetUniqueId()},
                     {"definingUid", exit.definingUid},
                     {"describeContents", exit.describeContents},
                     {"description", WithoutSecrets(exit.description)},
                     {"importance", engine::ToText(exit.importance)},
                     {"packageUid", exit.packageUid},
                     {"pid", exit.pid},
                     {"processName", exit.processName},
                     {"processStateSummary",
                      {{"v", summary.gameVersion}, {"b", summary.buildNumber}, {"sv", summary.screenView}}},
                     {"pss", exit.pss},
                     {"realUid", exit.realUid},
                     {"reason", engine::ToText(exit.reason)},
                     {"rss", exit.rss},
                     {"status", exit.status},
                     {"timestamp", exit.timestamp},
                     {"traceAsString", exit.traceAsString}}}});
}

} // namespace vtl::Reports
