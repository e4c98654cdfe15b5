/*
 * Posts device, account and progress data to the game's server and keeps the last good answer,
 * from which user ids, test group and properties come. Sync makes one attempt; on failure it
 * starts Retry as a routine of its own, which waits and calls Sync with the next number.
 * TakeResponse is the single way in for an answer, be it from the server or, in the constructor,
 * from storage. _shouldSync lets an autosave start a sync; an account change sets it, success or
 * the last failed attempt clears it.
 */
#include "Model/Services/GameServer/WebService.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Localizations/LocalizationCultures.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Device/UserDetailsCache.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/TimeWaits.h"
#include "Model/Services/GameServer/OstrinServerParameterCache.h"
#include "Model/Services/GameServer/OstrinServerUrl.h"

namespace vtl {
namespace {

constexpr int DefaultTimeoutSeconds = 5;
constexpr int ApiTimeoutSeconds = 15;
constexpr double RetryIntervalSeconds = 120;
// The first attempt counts too: there are three requests at most, not one and three more.
constexpr int MaxRetries = 3;

const std::string* Find(const ServerProperties& answer, std::string_view key) {
    const auto* line = QuorLinq::FindBy(answer.GetProperties(), &PropertyLines::value_type::first, key);
    return line ? &line->second : nullptr;
}

// A missing and an unreadable id both become -1, which Sync takes as the sign of a foreign answer.
std::int64_t GetUserId(const ServerProperties& answer) {
    const std::string* id = Find(answer, "userId");
    return id ? engine::ParseInt64(*id).value_or(-1) : -1;
}

} // namespace

WebService::WebService(StorageDictionary storage, RoutineRunner& runner, Device& device)
    : _storage(std::move(storage)),
      _runner(runner),
      _device(device),
      _properties("", GetName()) {
    const std::string text = _storage.Get("LastResponse", "");
    // The user id isn't checked here, unlike in Sync: without a stored answer it becomes -1. The
    // stored time counts only when the answer itself names none.
    TakeResponse(text, ServerProperties(text, GetName()),
                 _storage.GetDateTime("LastResponseTime", AntiCheatDateTime::GetUtcNow()));
}

StorageDictionary WebService::Serialize() {
    _storage.Set("LastResponse", _lastResponse);
    _storage.SetDateTime("LastResponseTime", _lastResponseTime);
    return _storage;
}

engine::Routine WebService::SyncWithServer() {
    if (IsSyncing()) {
        _runner.StopRoutine(_syncRoutine); // a new game tries anew
    }
    co_yield Sync(1);
}

engine::Routine WebService::Sync(int attempt) {
    if (!OstrinServerUrl::HasServer()) {
        _lastError = {.isNetworkError = true, .error = "There is no server", .context = "WebService"};
        co_return;
    }
    VTLWebRequest request("WebService", OstrinServerUrl::GetUserPropsUrl(), GenerateRequestParameters(),
                          DefaultTimeoutSeconds);
    co_yield request.SendWebRequest();
    _lastError = request.GetError();
    ServerProperties answer(_lastError ? "" : request.GetText(), GetName());
    if (!_lastError && GetUserId(answer) < 0) { // it may be the sign-in page of a hotel
        _lastError = {.error = "The answer isn't the server's", .context = "WebService"};
    }
    // After the last failure autosaves stop asking, until the account changes.
    if (!_lastError || attempt >= MaxRetries) {
        _shouldSync = false;
    }
    if (!_lastError) {
        TakeResponse(request.GetText(), std::move(answer), AntiCheatDateTime::GetUtcNow());
        engine::RaiseGuarded("PullRequestCompletedEvent", PullRequestCompletedEvent, GetProperties());
        co_return;
    }
    engine::Log::Warning("{}", _lastError->GetMessage());
    // Only the time of the sync moves; the time of the last response stays that of the last
    // accepted answer.
    _lastSyncTime = AntiCheatDateTime::GetUtcNow();
    if (attempt < MaxRetries) {
        // Started apart instead of yielded, so that whoever waits for this attempt doesn't wait
        // minutes for the next ones.
        _syncRoutine = Retry(attempt + 1);
        _runner.StartRoutine(_syncRoutine);
    }
}

engine::Routine WebService::Retry(int attempt) {
    // The wait grows with the number: attempt 2 comes after 240 seconds, attempt 3 another 360
    // after that one fails.
    co_yield WaitForUnscaledTimeSeconds(attempt * RetryIntervalSeconds);
    co_yield Sync(attempt);
}

void WebService::TrySyncWithServer(SaveContext context) {
    if (context == SaveContext::AutoSave && _shouldSync && !IsSyncing()) {
        _syncRoutine = Sync(1);
        _runner.StartRoutine(_syncRoutine);
    }
}

void WebService::SetBackendAccount(std::optional<BackendAccount> account) {
    // Compares before the move, and keeps a sync already wanted even when the account is the same.
    _shouldSync = _shouldSync || account != _account;
    _account = std::move(account);
}

void WebService::TakeResponse(std::string text, ServerProperties answer, engine::DateTime receivedAt) {
    // Has to come first: the lookups below read _properties.
    _properties = std::move(answer);
    _lastResponse = std::move(text);
    const auto get = [this](std::string_view key) {
        const std::string* value = FindProperty(key);
        return value ? *value : "";
    };
    _device.GetUser().SetOstrinServerIds(GetUserId(_properties), get("userKey"));
    if (_abGroup != _properties.GetABGroup()) {
        _abGroup = _properties.GetABGroup();
        Analytics::SetUserProperty("abgroup", *_abGroup);
    }
    // The server's own time is preferred; receivedAt steps in when that is missing or unreadable.
    const auto seconds = engine::ParseInt32(get("time"));
    _lastSyncTime = _lastResponseTime = seconds ? engine::DateTime::FromUnixSeconds(*seconds) : receivedAt;
}

const std::string* WebService::FindProperty(std::string_view key) const {
    return Find(_properties, key);
}

void WebService::DeleteLastResponseData() {
    _device.GetUser().SetOstrinServerIds(-1, "");
    _lastResponse = "userId = -1"; // unlike an empty answer this one is meant
}

// Also the base of MABManager's form and of each API request, so a field added here goes to all of
// them.
engine::WebForm WebService::GenerateRequestParameters() {
    engine::WebForm form;
    AddDeviceFields(form);
    const auto cache = OstrinServerParameterCache::Load();
    form.AddField("minutesplayed", cache.minutesPlayed);
    form.AddField("sessions", cache.sessions);
    form.AddField("number_of_low_memory_warnings", _device.GetNumberOfLowMemoryWarnings());
    form.AddField("level", cache.level);
    form.AddField("cash", cache.cash);
    form.AddField("gold", cache.gold);
    form.AddField("videos_watched", cache.videosWatched);
    form.AddField("islands_unlocked", cache.islandsUnlocked);
    form.AddField("chests_opened", cache.chestsOpened);
    form.AddField("has_no_ads_pass", cache.hasNoAdsPass);
    if (_account) {
        form.AddField("pellor_userId", _account->userId);
    }
    // The id goes along with any account, the name only if the privacy settings allow it.
    if (_account && Privacy::Get().MayTellAccount()) {
        form.AddField("pellor_displayName", _account->displayName);
    }
    return form;
}

void WebService::AddDeviceFields(engine::WebForm& form) {
    const auto& facts = engine::Application::Get().GetDevice().GetFacts();
    const std::string language = GetDeviceLanguage(facts);
    const std::string country = NativeBindings::GetCountryCode();
    const std::string referrer = RememberFirst("Referrer", NativeBindings::GetReferrer);
    // An empty referrer doesn't overwrite the cached one, which is what the form sends.
    if (!referrer.empty()) {
        UserDetailsCache::SetReferrer(referrer);
    }
    form.AddField("uid", NativeBindings::GetUniqueID());
    form.AddField("userKey", _device.GetUser().GetUserKey());
    form.AddField("userId", _device.GetUser().GetUserId());
    form.AddField("game_version", ToText(VTLGameVersion::Current));
    // Pairs the language with the device's country, not with the one in the language tag: "en_US"
    // and the country "DE" give "en-DE". Without a separator the whole language stays.
    form.AddField("locale", language.substr(0, language.find_first_of("-_")) + "-" + country);
    form.AddField("country", country);
    form.AddField("serial", NativeBindings::GetDeviceUUID());
    form.AddField("version_release", NativeBindings::GetDeviceOSVersion());
    form.AddField("brand", "VantreelEngine");
    form.AddField("manufacturer", facts.graphicsVendor);
    form.AddField("model", facts.model);
    form.AddField("product", facts.kind);
    form.AddField("referer", UserDetailsCache::GetReferrer());
    form.AddField("attribution_token", RememberFirst("AttributionToken", NativeBindings::GetAttributionToken));
}

// The first value that isn't empty stays, even if the device later says otherwise; as long as it
// is empty, each call asks again.
std::string WebService::RememberFirst(std::string_view key, std::string (*askDevice)()) {
    std::string value = _storage.Get(key, "");
    if (value.empty()) {
        value = askDevice();
        _storage.SetOrRemove(key, std::optional(value), value.empty());
    }
    return value;
}

// Returns the request unsent. With an empty field name the value is ignored.
WebService::Request WebService::CreateApiRequest(std::string action, std::string field, std::string value) {
    auto form = GenerateRequestParameters();
    form.AddField("action", std::move(action));
    if (!field.empty()) {
        form.AddField(std::move(field), std::move(value));
    }
    auto request = std::make_shared<engine::WebRequest>(OstrinServerUrl::GetApiUrl(), form);
    request->GetQuestion().timeout = ApiTimeoutSeconds;
    return request;
}

} // namespace vtl
