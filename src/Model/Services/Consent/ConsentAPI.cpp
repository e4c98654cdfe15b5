/*
 * Keeps the player's consent answer and ids in a file and posts them to the consent service when
 * they change. SetConsentStatus records the answer, marks it as owed, saves and tries to send; the
 * server callback settles the debt or leaves it. Three flags steer this: one for a message owed,
 * one for a message on its way, and one for an answer that came in while waiting. Only the first
 * is stored, and it stays set until a success, so closing the game in the middle of a request
 * loses nothing.
 */
#include "Model/Services/Consent/ConsentAPI.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/ValueNode.h"
#include "Engine/Network/WebForm.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Json/JsonHelper.h"
#include "Foundation/Servers/ServerAddresses.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// Ties a field of ConsentIds to its two names, so that reading, writing and the message share one
// table. The names are separate because some differ, such as GameCenterId in the file and
// AppleGameCenter in the message.
struct IdName {
    std::string ConsentIds::* id;
    const char* inFile;
    const char* inMessage;
};

// All but the install id, in the order of the message.
constexpr IdName IdNames[] = {
    {&ConsentIds::advertisingId, "AdvertisingId", "AdvertisingId"},
    {&ConsentIds::vendorId, "VendorId", "VendorId"},
    {&ConsentIds::facebookId, "FacebookId", "FacebookId"},
    {&ConsentIds::googlePlayId, "GooglePlayId", "GooglePlayId"},
    {&ConsentIds::gameCenterId, "GameCenterId", "AppleGameCenter"},
    {&ConsentIds::signInWithAppleId, "SignInWithAppleId", "AppleSignIn"},
    {&ConsentIds::ostrinFriendCode, "OstrinFriendCode", "FriendCode"},
    {&ConsentIds::saveId, "SaveId", "SaveId"},
};

ConsentData ReadConsentData(SaveGame::SaveObject stored) {
    const auto ids = stored.GetStorageDict("Ids");
    // Missing entries become Unknown, a default time and empty ids, so a first start without
    // stored data reads as no answer.
    ConsentData data{stored.GetEnum("Status", ConsentStatus::Unknown),
                     stored.GetDateTime("Timestamp", engine::DateTime()),
                     {.installId = ids.Get("InstallId", "")}};
    for (const auto& name : IdNames) {
        data.ids.*name.id = ids.Get(name.inFile, "");
    }
    return data;
}

SaveGame::SaveObject WriteConsentData(const ConsentData& data) {
    SaveGame::SaveObject stored, ids;
    ids.Set("InstallId", data.ids.installId);
    for (const auto& name : IdNames) {
        ids.Set(name.inFile, data.ids.*name.id);
    }
    stored.SetEnum("Status", data.status);
    stored.SetDateTime("Timestamp", data.timestamp);
    stored.Set("Ids", ids);
    return stored;
}

} // namespace

ConsentAPI::ConsentAPI(std::string gameShortcode)
    : _gameShortcode(std::move(gameShortcode)),
      _saveFile(SaveGame::SaveFile::TryLoad(GetSaveFilePath())),
      _routineRunner(Routines::RoutineRunner::CreateRuntime("ConsentRoutineRunner")) {
    // Runs after the file member has been loaded. If reading fails, the game goes on with the
    // defaults, and the next answer differs from them and is sent.
    engine::Guard("Consent", [this] { Load(); }); // what can't be read counts as changed
}

std::string ConsentAPI::GetSaveFilePath() {
    return engine::Application::Get().GetFiles().GetPersistentFolder() + "/consent.dat";
}

void ConsentAPI::Load() {
    _consentData = ReadConsentData(_saveFile.GetRoot().GetStorageDict("ConsentData"));
    _shouldSendDataToServer = _saveFile.GetRoot().Get("ShouldSendDataToServer", false);
}

void ConsentAPI::Save() {
    _saveFile.GetRoot().Set("ConsentData", WriteConsentData(_consentData));
    _saveFile.GetRoot().Set("ShouldSendDataToServer", _shouldSendDataToServer);
    _saveFile.Save();
}

void ConsentAPI::SetConsentStatus(bool hasConsent, engine::DateTime timeAnswered, ConsentIds ids) {
    ConsentData data{hasConsent ? ConsentStatus::Given : ConsentStatus::Denied, timeAnswered, std::move(ids)};
    // Compared before the new data replaces the old. The time and every id take part, and an equal
    // answer doesn't cancel an older debt.
    _shouldSendDataToServer |= data != _consentData;
    // The message on its way was built from earlier data, so its success mustn't settle this
    // answer.
    _shouldSendDataAfterServerCallback |= _isWaitingForServerCallback;
    _consentData = std::move(data);
    // Saved before sending, so the debt is on disk whatever becomes of the request.
    Save();
    ConsentChangedEvent.Raise();
    TrySendToServer();
}

void ConsentAPI::TrySendToServer() {
    const std::string address = GetServerAddress("consent");
    // Without an address the debt simply stays until a later call.
    if (!_shouldSendDataToServer || _isWaitingForServerCallback || address.empty()) {
        return;
    }
    _isWaitingForServerCallback = true;
    engine::WebForm form;
    form.AddField("command", "getrules");
    form.AddField("data", CreateMessage());
    _routineRunner->Post("Consent", address + "/", form, {this, &ConsentAPI::OnServerCallback});
}

std::string ConsentAPI::CreateMessage() const {
    const auto ids = engine::MakeShared<engine::ValueNode>();
    for (const auto& name : IdNames) {
        // Unknown ids are left out rather than sent empty; the install id is sent in any case,
        // outside this group.
        if (const std::string& id = _consentData.ids.*name.id; !id.empty()) {
            ids->Set(name.inMessage, id);
        }
    }
    const auto message = engine::MakeShared<engine::ValueNode>();
    message->Set("GameShortcode", _gameShortcode);
    message->Set("SdkVersion", "2.0.4");
    message->Set("InstallId", _consentData.ids.installId);
    message->Set("Ids", ids);
    // False stands for Unknown as well as for Denied.
    message->Set("ConsentGiven", _consentData.status == ConsentStatus::Given);
    message->Set("TimeAnswered",
                 std::max<std::int64_t>(_consentData.timestamp.ToUtc().GetUnixMilliseconds() / 1000, 0));
    return JsonTool::Encode(message);
}

void ConsentAPI::OnServerCallback(bool success, const std::string&) {
    _isWaitingForServerCallback = false;
    if (!success) {
        engine::Log::Warning("[Consent] Failed to send consent data to the server.");
        // The debt remains, but nothing is retried here; the next call of TrySendToServer does
        // that.
        return;
    }
    // If the player changes Given to Denied during a request, the flag moves over: the debt stays
    // true, and the call below sends Denied. Without such a change it becomes false and that call
    // does nothing.
    _shouldSendDataToServer = std::exchange(_shouldSendDataAfterServerCallback, false);
    Save();
    TrySendToServer();
}

} // namespace vtl
