#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Routines/Package/RoutineRunner.h"
#include "Storage/SaveGame/SaveFile.h"

#include <memory>
#include <string>

namespace vtl {

ENUM(ConsentStatus, Unknown, Given, Denied)

// By what the player is known; empty where not at all.
struct ConsentIds {
    bool operator==(const ConsentIds&) const = default;

    std::string installId, saveId, advertisingId, vendorId, ostrinFriendCode;
    std::string facebookId, googlePlayId, gameCenterId, signInWithAppleId;
};

struct ConsentData {
    bool operator==(const ConsentData&) const = default;

    ConsentStatus status = ConsentStatus::Unknown;
    engine::DateTime timestamp; // of the answer
    ConsentIds ids;
};

// Tells the consent service what the player answered, and again whenever that or one of the ids changes. A message that
// didn't get through stays owed, in a file of its own, until the next time.
class ConsentAPI : public engine::Subscriber {
public:
    explicit ConsentAPI(std::string gameShortcode);
    static std::string GetSaveFilePath();

    engine::Event<> ConsentChangedEvent;

    void SetConsentStatus(bool hasConsent, engine::DateTime timeAnswered, ConsentIds ids);
    void TrySendToServer(); // if a message is owed and none is on its way

private:
    void Load();
    void Save();
    std::string CreateMessage() const;
    void OnServerCallback(bool success, const std::string& reply);

    std::string _gameShortcode;
    SaveGame::SaveFile _saveFile;
    std::unique_ptr<Routines::RoutineRunner> _routineRunner;
    ConsentData _consentData;
    bool _shouldSendDataToServer = false;
    bool _shouldSendDataAfterServerCallback = false;
    bool _isWaitingForServerCallback = false;
};

} // namespace vtl
