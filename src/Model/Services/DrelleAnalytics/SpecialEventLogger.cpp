/*
 * Produces the events for the first open, consent, campaign data and time played, and hands them
 * to the EventQueue. SpecialEventLogger compares each report with what it sent last; that memory
 * is read in the constructor and lasts beyond the run only through Serialize. It also keeps the
 * matching user properties current, even when no event is due. EngagementTracker works apart from
 * it and measures the time between two marks, driven by its routine, by changes of focus and by
 * quitting. Both hold references, so the queue and the properties must outlive them.
 */
#include "Model/Services/DrelleAnalytics/SpecialEventLogger.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/DrelleAnalytics/EventQueue.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace vtl::DrelleAnalyticsPackage {
namespace {

// Ties one member of the data to its names in the save, in the event and among the user
// properties.
struct AdjustField {
    std::string DrelleAdjustData::* text; // null for the amount
    const char *saveKey, *parameter, *property;
};

// Reading, writing and sending all loop over this table, so a new text field needs just a row
// here. The names are spelled out because they follow no common pattern: click_label goes with
// adjust_clickLabel.
constexpr AdjustField AdjustFields[] = {
    {&DrelleAdjustData::sdkVersion, "SdkVersion", "sdk_version", "adjust_sdk_version"},
    {&DrelleAdjustData::adid, "Adid", "adid", "adjust_adid"},
    {&DrelleAdjustData::network, "Network", "network", "adjust_network"},
    {&DrelleAdjustData::adgroup, "Adgroup", "adgroup", "adjust_adgroup"},
    {&DrelleAdjustData::campaign, "Campaign", "campaign", "adjust_campaign"},
    {&DrelleAdjustData::creative, "Creative", "creative", "adjust_creative"},
    {&DrelleAdjustData::clickLabel, "ClickLabel", "click_label", "adjust_clickLabel"},
    {&DrelleAdjustData::trackerName, "TrackerName", "tracker_name", "adjust_trackerName"},
    {&DrelleAdjustData::trackerToken, "TrackerToken", "tracker_token", "adjust_trackerToken"},
    {&DrelleAdjustData::costType, "CostType", "cost_type", "adjust_costType"},
    {nullptr, "CostAmount", "cost_amount", "adjust_costAmount"},
    {&DrelleAdjustData::costCurrency, "CostCurrency", "cost_currency", "adjust_costCurrency"},
};

// An empty text for what is missing.
AnalyticsValue GetValue(const DrelleAdjustData& data, const AdjustField& field) {
    if (field.text) {
        return data.*field.text;
    }
    // An empty text is skipped both by StoredEvent and by SetUserProperty, so a missing amount is
    // not reported as 0.
    return data.costAmount ? AnalyticsValue(*data.costAmount) : AnalyticsValue(std::string());
}

DrelleAdjustData ReadAdjustData(const StorageDictionary& storage) {
    DrelleAdjustData data;
    for (const AdjustField& field : AdjustFields) {
        if (field.text) {
            data.*field.text = storage.Get(field.saveKey, "");
        } else {
            data.costAmount = storage.Get<double>(field.saveKey);
        }
    }
    return data;
}

// Empty texts are left out and ReadAdjustData gives them back as empty, so data that was saved and
// loaded still equals the original and isn't sent again.
StorageDictionary WriteAdjustData(const DrelleAdjustData& data) {
    StorageDictionary storage;
    for (const AdjustField& field : AdjustFields) {
        if (!field.text) {
            storage.SetOrRemove(field.saveKey, data.costAmount);
        } else if (!(data.*field.text).empty()) {
            storage.Set(field.saveKey, data.*field.text);
        }
    }
    return storage;
}

// The month comes first: 7 March 2024, 9:05:02 gives "03/07/2024 09:05:02".
std::string FormatMoment(engine::DateTime time) {
    return fmt::format("{:02}/{:02}/{:04} {:02}:{:02}:{:02}", time.GetMonth(), time.GetDay(), time.GetYear(),
                       time.GetHour(), time.GetMinute(), time.GetSecond());
}

} // namespace

// A first open noted in either the storage or the preferences counts as sent. The consent starts
// as false with a default time, so even a first refusal differs by its timestamp and is reported.
SpecialEventLogger::SpecialEventLogger(StorageDictionary storage, EventQueue& queue, UserProperties& properties)
    : _storage(std::move(storage)),
      _queue(queue),
      _properties(properties),
      _hasSentFirstOpen(_storage.Get("HasSentFirstOpenEvent", false) ||
                        engine::Application::Get().GetPreferences().GetBool("HasSentFirstOpenEvent")),
      _lastSentConsentStatus(_storage.Get("LastSentConsentStatus", false)),
      _lastSentConsentTimestamp(_storage.GetDateTime("LastSentConsentTimestamp", {})),
      _lastSentAdjustData(_storage.GetModelOrDefault("LastSentAdjustData", [](const StorageDictionary& stored) {
          return std::optional(ReadAdjustData(stored));
      })) {}

void SpecialEventLogger::Serialize() {
    _storage.Set("HasSentFirstOpenEvent", _hasSentFirstOpen);
    _storage.Set("LastSentConsentStatus", _lastSentConsentStatus);
    _storage.SetDateTime("LastSentConsentTimestamp", _lastSentConsentTimestamp);
    // Left out while nothing was sent, so that the next run still takes its first data for new.
    if (_lastSentAdjustData) {
        _storage.Set("LastSentAdjustData", WriteAdjustData(*_lastSentAdjustData));
    }
}

void SpecialEventLogger::TrySendFirstOpen() {
    if (!std::exchange(_hasSentFirstOpen, true)) {
        _queue.LogEvent("first_open");
    }
}

void SpecialEventLogger::TrySendConsent(bool hasConsent, engine::DateTime timestamp) {
    // Set before the event is logged, because LogEvent copies the properties of that moment: the
    // event then carries the new consent itself.
    _properties.SetUserProperty(DrelleUserPropertyType::User, "consent", hasConsent);
    // The same answer given at another time counts as a change.
    if (hasConsent != _lastSentConsentStatus || timestamp != _lastSentConsentTimestamp) {
        _queue.LogEvent("consent_changed", {{"has_consent", hasConsent}, {"timestamp", FormatMoment(timestamp)}});
        _lastSentConsentStatus = hasConsent;
        _lastSentConsentTimestamp = timestamp;
    }
}

void SpecialEventLogger::TrySendAdjustData(const DrelleAdjustData& data) {
    AnalyticsParameters parameters;
    for (const AdjustField& field : AdjustFields) {
        // Done before the comparison, so the campaign properties are refreshed even if the data is
        // the same as last time.
        const AnalyticsValue& value = parameters.Set(field.parameter, GetValue(data, field));
        _properties.SetUserProperty(DrelleUserPropertyType::Campaign, field.property, value);
    }
    // The exchange remembers the new data and yields the old. An empty optional differs from any
    // data, so the first call sends even if every field is empty.
    if (std::exchange(_lastSentAdjustData, data) != data) {
        _queue.LogEvent("adjust_data", parameters);
    }
}

// The first stretch is counted from construction, not from the start of the routine.
EngagementTracker::EngagementTracker(EventQueue& queue)
    : _queue(queue),
      _lastEventSentTime(AntiCheatDateTime::GetUtcNow()) {
    engine::Application::Get().QuitEvent.Subscribe(this, &EngagementTracker::SendEngagement);
    engine::Application::Get().FocusChangedEvent.Subscribe(this, &EngagementTracker::OnFocusChanged);
}

engine::Routine EngagementTracker::EngagementRoutine() {
    while (true) {
        co_yield engine::RealSeconds(EventWaitTimeSeconds);
        SendEngagement();
    }
}

void EngagementTracker::OnFocusChanged(bool hasFocus) {
    if (hasFocus) {
        // Moves the mark without reporting, so the time spent away isn't counted as played.
        _lastEventSentTime = AntiCheatDateTime::GetUtcNow();
    } else {
        SendEngagement();
    }
}

void EngagementTracker::SendEngagement() {
    const auto now = AntiCheatDateTime::GetUtcNow();
    // The mark moves even if nothing is logged. After the clock was set back the difference is
    // negative and is dropped, and the next stretch counts from the new time.
    const double milliseconds = (now - std::exchange(_lastEventSentTime, now)).GetTotalMilliseconds();
    if (milliseconds > 0) {
        // The collector knows the milliseconds by this name.
        _queue.LogEvent("engagement", {{"seconds", std::int64_t(std::min(milliseconds, EventWaitTimeSeconds * 1000))}});
    }
}

} // namespace vtl::DrelleAnalyticsPackage
