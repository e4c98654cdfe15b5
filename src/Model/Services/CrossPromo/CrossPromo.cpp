/*
 * Keeps the rules, the statistics and the date of the last report, and exchanges them with the
 * server in an endless routine. Saved state is loaded before that routine starts; afterwards an
 * answer with usable rules replaces the old ones and hands their ads to the downloader. Offers are
 * picked from the current rules and write views and clicks into the statistics, which a later
 * report sends. State is saved when the application pauses, after an answered request and on
 * destruction.
 */
#include "Model/Services/CrossPromo/CrossPromo.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Platform/Clock.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Json/JsonHelper.h"
#include "Foundation/Routines/ApplicationLifecycleEvents.h"
#include "Foundation/Servers/ServerAddresses.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Services/CrossPromo/AdSelection.h"
#include "Model/Services/CrossPromo/ReportGenerator.h"

#include <algorithm>
#include <utility>

namespace vtl {

namespace {

constexpr double ServerReportCooldownSeconds = 3600, InternalTickTime = 300;

engine::DateTime GetDeviceTime() {
    return engine::Application::Get().GetClock().GetUtcNow();
}

// What lies ahead was written by a clock that has been put right since.
engine::DateTime ReadPastDate(const StorageDictionary& storage, std::string_view key) {
    const engine::DateTime now = GetDeviceTime();
    // A stored 15:00 read at 14:00 becomes 14:00; otherwise the rules would stay valid, and the
    // next report would wait, an hour too long.
    return std::min(storage.GetDateTime(key, now), now);
}

} // namespace

CrossPromo::CrossPromo(std::string installId)
    : _installId(std::move(installId)),
      _lastReportDate(GetDeviceTime()),
      _statistics(std::make_unique<promo::CrossPromoStatistics>()) {
    const std::string server = GetServerAddress("promo");
    _hasServer = !server.empty();
    // Without an address nothing is loaded, sent or saved, and as no rules ever arrive, the
    // getters offer nothing.
    if (!_hasServer) {
        return;
    }
    try {
        // Comes before the routine starts, so that its first tick sees the saved rules and asks
        // for new ones only if they have expired. If loading throws, whatever was read up to then
        // stays in use.
        Load();
    } catch (const std::exception& error) {
        engine::Log::Warning("[CrossPromoSDK] Failed to load its file: {}", engine::Describe(error));
    }
    ApplicationLifecycleEvents::ApplicationPausedEvent().Subscribe(this, &CrossPromo::OnPaused);
    _runner.StartRoutine(InternalTickRoutine(server + "/"));
}

CrossPromo::~CrossPromo() {
    // An exception that left the destructor would end the program.
    engine::Guard("CrossPromo", [this] { Serialize(); });
}

void CrossPromo::Load() {
    auto file = SaveGame::SaveFile::TryLoad(promo::GetSaveFilePath());
    const SaveGame::SaveObject& root = file.GetRoot();
    // Replaces the object that offers refer to, which is fine here because the constructor hasn't
    // handed out any yet.
    _statistics = std::make_unique<promo::CrossPromoStatistics>(root.GetStorageDict("CrossPromoStatistics"));
    _lastReportDate = ReadPastDate(root, "LastReportDate");
    const auto rules = root.GetStorageDict("CrossPromoAds");
    ProcessRules(rules.Get("JsonRules", ""), ReadPastDate(rules, "CreationDate"));
}

void CrossPromo::Serialize() {
    if (!_hasServer) {
        return;
    }
    auto file = SaveGame::SaveFile::New(promo::GetSaveFilePath());
    file.GetRoot().SetDateTime("LastReportDate", _lastReportDate);
    file.GetRoot().Set("CrossPromoStatistics", *_statistics);
    if (_rules) {
        StorageDictionary rules;
        // The server's answer is stored as it came, so loading takes the same path as receiving.
        // The creation date goes with it, and thus a restart doesn't lengthen the rules' life.
        rules.Set("JsonRules", _rules->jsonRules);
        rules.SetDateTime("CreationDate", _rules->creationDate);
        file.GetRoot().Set("CrossPromoAds", rules);
    }
    file.Save();
}

void CrossPromo::OnPaused(bool paused) {
    if (paused) {
        Serialize();
    }
}

void CrossPromo::ProcessRules(std::string_view answer, engine::DateTime creationDate) {
    // An answer without usable rules changes nothing: the old rules stay on offer, even expired
    // ones, and the downloader isn't restarted.
    if (auto rules = promo::CrossPromoRules::ProcessRules(answer, creationDate)) {
        _rules = std::move(rules);
        _downloader.SetAds(_rules->adBuckets);
    }
}

std::shared_ptr<promo::CrossPromoAd> CrossPromo::GetInterstitial() {
    return _rules ? promo::PickInterstitial(*_rules, *_statistics) : nullptr;
}

promo::CrossPromoAds CrossPromo::GetList(promo::AdType type) {
    return _rules ? promo::GetListOfType(type, *_rules, *_statistics) : promo::CrossPromoAds();
}

engine::Routine CrossPromo::InternalTickRoutine(std::string url) {
    while (true) {
        const engine::DateTime now = GetDeviceTime();
        // Missing or expired rules go first, and a report that is due waits for a later tick. With
        // ticks 300 seconds apart, a report goes out up to about five minutes after its cooldown
        // has ended.
        if (!_rules || _rules->expirationDate <= now) {
            co_yield Post(url, false);
        } else if (_statistics->AnythingToReport() &&
                   (now - _lastReportDate).GetTotalSeconds() >= ServerReportCooldownSeconds) {
            co_yield Post(url, true);
        }
        co_yield engine::RealSeconds(InternalTickTime);
    }
}

engine::Routine CrossPromo::Post(std::string url, bool isReport) {
    engine::WebForm form;
    form.AddField("command", isReport ? "report" : "getrules");
    form.AddField("version", "0.1");
    form.AddField("data", GenerateReport(isReport));
    engine::WebRequest request(std::move(url), form);
    request.GetQuestion().timeout = 60;
    request.GetQuestion().maxBytes = 1 << 20;
    co_yield request;
    // Neither the rules nor the report date change on failure, so the next tick finds the same
    // need and tries again.
    if (IsError(request)) {
        engine::Log::Warning("[CrossPromoSDK] {}", request.GetError());
        co_return;
    }
    // Only an accepted report restarts the cooldown and is passed on to the statistics. After
    // another answer the views and clicks remain to be reported.
    if (isReport && JsonHelper::Parse(request.GetText()).GetString("status") == "OK") {
        _lastReportDate = GetDeviceTime();
        _statistics->ServerAcceptedReport();
    }
    // The answer to a report is read for rules as well, so the server can renew them along with
    // it.
    ProcessRules(request.GetText(), GetDeviceTime());
    Serialize();
}

// Builds the data for both commands. A request for rules carries just the identifiers and the tag
// of the current rules, if any; a report adds the seconds since the last accepted one and the
// statistics.
std::string CrossPromo::GenerateReport(bool isExtended) const {
    promo::ReportGenerator report;
    report.Add("app_id", VTLGameConstants::AppID);
    report.Add("platform", "googleplay");
    const std::string deviceId = NativeBindings::GetDeviceUUID();
    // The install id stands in where the device gives no id.
    report.Add("attr_device_id", deviceId.empty() ? _installId : deviceId);
    report.Add("attr_ad_id", NativeBindings::GetAdvertisingID());
    if (isExtended) {
        report.Add("lib_ver", "2.5.1");
        report.Add("interval", std::int64_t((GetDeviceTime() - _lastReportDate).GetTotalSeconds()));
    }
    if (_rules) {
        report.Add("rules_uuid", _rules->rulesTag);
    }
    if (isExtended) {
        _statistics->GenerateReport(report);
    }
    return report.GenerateReport();
}

} // namespace vtl
