#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Services/GameServer/VTLWebRequest.h"
#include "Storage/Properties/PropertyOverrides.h"
#include "Storage/SaveContext.h"

#include <memory>
#include <optional>
#include <string>

namespace vtl {

class Device;
class RoutineRunner;

// The client of the game's older server. Tells it of the player, and gets lines of "key = value": ids, gifts, switches
// and balance overrides. The last answer holds until there is a new one, also over a restart.
class WebService : public engine::Subscriber, public IPropertyOverrideProvider, public IStorable {
public:
    using Request = std::shared_ptr<engine::WebRequest>;

    struct BackendAccount {
        bool operator==(const BackendAccount&) const = default;

        std::string userId;
        std::string displayName;
    };

    WebService(StorageDictionary storage, RoutineRunner& runner, Device& device);
    StorageDictionary Serialize() override;

    engine::Event<const PropertyLines&> PullRequestCompletedEvent;

    // Ends with the first try. After a failure it is tried twice more, minutes later.
    engine::Routine SyncWithServer();
    void TrySyncWithServer(SaveContext context); // after an automatic save, if there is news
    bool IsSyncing() const { return !_syncRoutine.IsOver(); }

    // News for the server.
    void SetBackendAccount(std::optional<BackendAccount> account); // none while signed out
    void OnCloudSaveApplied() { _shouldSync = true; }

    std::string_view GetName() const override { return "WebService"; }
    const PropertyLines* GetPropertyOverrides() const override { return &_properties.GetOverrideProperties(); }
    const PropertyLines& GetProperties() const { return _properties.GetProperties(); }
    const std::string* FindProperty(std::string_view key) const;               // null if the last answer lacks it
    engine::DateTime GetLastResponseTime() const { return _lastResponseTime; } // when that answer was given
    void DeleteLastResponseData();

    bool GetLastSyncSuccess() const { return !_lastError; }
    engine::DateTime GetLastSyncTime() const { return _lastSyncTime; }
    const std::optional<VTLWebRequestError>& GetLastPullResponseError() const { return _lastError; }

    // What every question to a server of the game tells of the player and the device.
    engine::WebForm GenerateRequestParameters();

    // For the caller to send.
    Request RedeemCode(std::string code) { return CreateApiRequest("redeemcode_extended", "code", std::move(code)); }
    Request PurchaseIntent(std::string item) { return CreateApiRequest("purchase_intent", "item", std::move(item)); }
    Request PricePoints() { return CreateApiRequest("getallpricepoints"); }
    Request RegisterNewsLetter(std::string email) { return CreateApiRequest("register", "email", std::move(email)); }
    Request DeleteAccount() { return CreateApiRequest("account_delete"); }

private:
    engine::Routine Sync(int attempt);
    engine::Routine Retry(int attempt);
    void TakeResponse(std::string text, ServerProperties answer, engine::DateTime receivedAt);
    void AddDeviceFields(engine::WebForm& form);
    std::string RememberFirst(std::string_view key, std::string (*askDevice)());
    Request CreateApiRequest(std::string action, std::string field = {}, std::string value = {});

    StorageDictionary _storage;
    RoutineRunner& _runner;
    Device& _device;
    std::string _lastResponse;
    engine::DateTime _lastResponseTime;
    ServerProperties _properties;
    std::optional<std::string> _abGroup; // as it was reported
    std::optional<BackendAccount> _account;
    std::optional<VTLWebRequestError> _lastError;
    engine::DateTime _lastSyncTime;
    engine::Routine _syncRoutine; // a sync after a save, or the wait for another try
    bool _shouldSync = false;
};

} // namespace vtl
