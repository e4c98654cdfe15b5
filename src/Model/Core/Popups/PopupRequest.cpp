/*
 * Looks for the popup's name in the data of a push message and logs what it finds; both branches
 * end in null, so callers must cope without a request.
 */
#include "Model/Core/Popups/PopupRequest.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"

namespace vtl {

std::shared_ptr<PopupRequest>
PopupRequest::ParseFromFirebaseMessage(const std::map<std::string, std::string>& message) {
    const auto popup = message.find("popup");
    if (popup == message.end()) {
        engine::Log::Warning("Could not find popup in firebase message.");
    } else {
        engine::Log::Warning("No PopupRequest found for {}. Did you forget to add it?",
                             engine::ToLowerAscii(popup->second));
    }
    return nullptr;
}

} // namespace vtl
