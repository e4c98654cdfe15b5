#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Model/Core/Popups/PopupManager.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

class IBuildingPropertiesList;
class IMobileSdk;
class Reward;
struct PushMessage;

// Keeps the gifts and the popup that push messages bring until a game claims them; they are not saved. A message counts
// once, and only if the game's own server sent it.
class VTLFirebaseMessaging : public IMessagingPopupRequest, public engine::Subscriber {
public:
    static constexpr std::string_view SenderId = "vantreel6"; // what a publisher fills in

    void Initialize(IMobileSdk& sdk);
    const std::string& GetMessageToken() const { return _messageToken; } // empty until there is one

    engine::Event<> ReceivedGiftEvent;
    bool HasUnclaimedGift() const { return !_unclaimedGifts.empty(); }
    Reward ClaimGift(const IBuildingPropertiesList& buildings); // all that wait, added up

    bool HasPopupRequest() const override { return _popupRequest.has_value(); }
    std::shared_ptr<PopupRequest> ClaimPopupRequest() override; // the latest

private:
    using Data = std::map<std::string, std::string>;

    void OnTokenReceived(const std::string& token) { _messageToken = token; }
    void OnMessageReceived(const PushMessage& message);

    std::string _messageToken;
    std::vector<Data> _unclaimedGifts;
    std::optional<Data> _popupRequest;
};

} // namespace vtl
