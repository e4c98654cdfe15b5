#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Storage/SaveGame/SaveFile.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

class IMobileSdk;
struct PushMessage;

// Keeps what push messages bring: a popup until a game claims it, and gifts, in a file of their own, until they are
// settled. A message counts once, and only if the game's own server sent it.
class VTLFirebaseMessaging : public IMessagingPopupRequest, public engine::Subscriber {
public:
    using Data = std::map<std::string, std::string>;

    struct Gift {
        StorageDictionary Serialize() const;

        std::string id;
        Data data;
    };

    static constexpr std::string_view SenderId = "vantreel6"; // what a publisher fills in

    VTLFirebaseMessaging();
    void Initialize(IMobileSdk& sdk);
    const std::string& GetMessageToken() const { return _messageToken; } // empty until there is one

    engine::Event<> ReceivedGiftEvent;
    const std::vector<Gift>& GetGifts() const { return _gifts; } // the oldest first
    void ForgetGift(const std::string& id);

    bool HasPopupRequest() const override { return _popupRequest.has_value(); }
    std::shared_ptr<PopupRequest> ClaimPopupRequest() override; // the latest

private:
    void OnTokenReceived(const std::string& token) { _messageToken = token; }
    void OnMessageReceived(const PushMessage& message);
    void SaveGifts();

    std::string _messageToken;
    SaveGame::SaveFile _giftFile;
    std::vector<Gift> _gifts;
    std::optional<Data> _popupRequest;
};

} // namespace vtl
