#include "Model/Services/MobileServices/VTLFirebaseMessaging.h"

#include "Definitions/Rewards/RewardParser.h"
#include "Engine/Base/Encoding.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Services/MobileServices/FirebaseUtilities.h"
#include "Model/Services/MobileServices/MobileSdk.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

constexpr const char* MessageTypeKeys[] = {"messagetype", "typemessage", "type"};

bool IsOfType(const PushMessage& message, std::string_view type) {
    return std::ranges::any_of(MessageTypeKeys, [&](const char* key) {
        const auto found = message.data.find(key);
        return found != message.data.end() && found->second == type;
    });
}

// The preferences keep a mark of each of the latest messages.
bool IsFirstDelivery(const PushMessage& message) {
    constexpr auto MarksKey = "PushMessages_Received";
    constexpr std::size_t MarkLength = 16;
    constexpr std::size_t MaxMarks = 100;
    if (message.messageId.empty()) {
        return true;
    }
    auto& preferences = engine::Application::Get().GetPreferences();
    const std::string marks = preferences.GetText(MarksKey);
    const std::string mark = engine::Sha256(message.messageId).substr(0, MarkLength - 1) + ",";
    if (marks.find(mark) != marks.npos) {
        return false;
    }
    preferences.SetText(MarksKey, (mark + marks).substr(0, MaxMarks * MarkLength));
    return true;
}

} // namespace

void VTLFirebaseMessaging::Initialize(IMobileSdk& sdk) {
    sdk.StartMessaging(engine::Callback(this, &VTLFirebaseMessaging::OnTokenReceived),
                       engine::Callback(this, &VTLFirebaseMessaging::OnMessageReceived));
}

void VTLFirebaseMessaging::OnMessageReceived(const PushMessage& message) {
    if (message.from != SenderId) {
        FirebaseUtilities{"VTLFirebaseMessaging"}.LogWarning("Ignored a message of an unknown sender.");
        return;
    }
    if (!IsFirstDelivery(message)) {
        return;
    }
    if (IsOfType(message, "openpopup")) {
        _popupRequest = message.data;
    }
    if (IsOfType(message, "gift")) {
        _unclaimedGifts.push_back(message.data);
        ReceivedGiftEvent.Raise();
    }
}

Reward VTLFirebaseMessaging::ClaimGift(const IBuildingPropertiesList& buildings) {
    Reward reward;
    for (const Data& gift : std::exchange(_unclaimedGifts, {})) {
        reward += RewardParser::ParseFromFirebaseMessage(gift, buildings);
    }
    return reward;
}

std::shared_ptr<PopupRequest> VTLFirebaseMessaging::ClaimPopupRequest() {
    const auto data = std::exchange(_popupRequest, std::nullopt);
    return data ? PopupRequest::ParseFromFirebaseMessage(*data) : nullptr;
}

} // namespace vtl
