/*
 * Receives push messages and sorts them into popup data and gifts. A message passes the sender
 * check, then the check for repeats, and only then its type is looked at. Popup data lives in
 * memory until claimed, while gifts are written to their file with every change and read back on
 * construction.
 */
#include "Model/Services/MobileServices/VTLFirebaseMessaging.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/Guid.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Services/MobileServices/FirebaseUtilities.h"
#include "Model/Services/MobileServices/MobileSdk.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

constexpr const char* MessageTypeKeys[] = {"messagetype", "typemessage", "type"};

bool IsOfType(const PushMessage& message, std::string_view type) {
    // One matching key is enough, and the keys are independent: a message with "messagetype" =
    // "openpopup" and "type" = "gift" is both.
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
    // Without an id a repeat can't be told apart, so such a message counts as new each time.
    if (message.messageId.empty()) {
        return true;
    }
    auto& preferences = engine::Application::Get().GetPreferences();
    const std::string marks = preferences.GetText(MarksKey);
    // A mark is 15 characters of the hash and a comma, 16 in all. The comma keeps a search from
    // matching across two neighbouring marks.
    const std::string mark = engine::Sha256(message.messageId).substr(0, MarkLength - 1) + ",";
    if (marks.find(mark) != marks.npos) {
        return false;
    }
    // The newest mark goes in front and the text is cut at 100 * 16 = 1600 characters, so the
    // oldest mark drops off whole.
    preferences.SetText(MarksKey, (mark + marks).substr(0, MaxMarks * MarkLength));
    return true;
}

} // namespace

StorageDictionary VTLFirebaseMessaging::Gift::Serialize() const {
    StorageDictionary storage;
    storage.Set("Id", id);
    storage.Set("Data", data);
    return storage;
}

VTLFirebaseMessaging::VTLFirebaseMessaging()
    : _giftFile(SaveGame::SaveFile::TryLoad(engine::Application::Get().GetFiles().GetPersistentFolder() +
                                            "/pushed-gifts.dat")) {
    engine::Guard("VTLFirebaseMessaging", [this] {
        _gifts = _giftFile.GetRoot().GetModels("Gifts", [](StorageDictionary stored) {
            Gift gift{stored.Get("Id", ""), {}};
            for (const auto& [key, value] : stored.GetDictionary<std::string>("Data")) {
                gift.data[key] = value;
            }
            return gift;
        });
    });
}

void VTLFirebaseMessaging::Initialize(IMobileSdk& sdk) {
    sdk.StartMessaging(engine::Callback(this, &VTLFirebaseMessaging::OnTokenReceived),
                       engine::Callback(this, &VTLFirebaseMessaging::OnMessageReceived));
}

void VTLFirebaseMessaging::OnMessageReceived(const PushMessage& message) {
    if (message.from != SenderId) {
        FirebaseUtilities{"VTLFirebaseMessaging"}.LogWarning("Ignored a message of an unknown sender.");
        return;
    }
    // Asking also records the message, so ask once per message, and after the sender check, or
    // strangers' messages would push out marks.
    if (!IsFirstDelivery(message)) {
        return;
    }
    if (IsOfType(message, "openpopup")) {
        _popupRequest = message.data;
    }
    if (IsOfType(message, "gift")) {
        // Without a message id the gift gets a fresh GUID, so that ForgetGift can still name this
        // one alone.
        _gifts.push_back({"message/" + (message.messageId.empty() ? CreateGuid() : message.messageId), message.data});
        SaveGifts();
        // Raised last, so listeners already find the gift in GetGifts.
        ReceivedGiftEvent.Raise();
    }
}

void VTLFirebaseMessaging::ForgetGift(const std::string& id) {
    // An unknown id removes nothing; the file is written either way.
    std::erase_if(_gifts, [&](const Gift& gift) { return gift.id == id; });
    SaveGifts();
}

void VTLFirebaseMessaging::SaveGifts() {
    _giftFile.GetRoot().Set("Gifts", _gifts);
    _giftFile.Save();
}

std::shared_ptr<PopupRequest> VTLFirebaseMessaging::ClaimPopupRequest() {
    // Empties the request as it is taken, so a second claim gets null until another popup message
    // comes.
    const auto data = std::exchange(_popupRequest, std::nullopt);
    return data ? PopupRequest::ParseFromFirebaseMessage(*data) : nullptr;
}

} // namespace vtl
