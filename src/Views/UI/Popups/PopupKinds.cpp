/*
 * Pairs request classes with view classes and template names. AddPopup fills the list, and
 * PopupCache searches it from either side.
 */
#include "Views/UI/Popups/PopupKinds.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/TypeExtensions.h"

#include <algorithm>

namespace vtl {

PopupKinds& PopupKinds::Get() {
    return engine::Application::Get().GetOrAddService<PopupKinds>();
}

void PopupKinds::Add(Kind kind) {
    if (std::ranges::any_of(_kinds,
                            [&](const Kind& old) { return old.view == kind.view || old.request == kind.request; })) {
        throw engine::Error("There already is a popup for " + GetFriendlyName(kind.request) + ".");
    }
    // A deque doesn't move its elements when one is added at the end, so pointers that Find gave
    // out stay valid.
    _kinds.push_back(std::move(kind));
}

const PopupKinds::Kind* PopupKinds::Find(const PopupRequest& request) const {
    const Kind* ofBaseClass = nullptr;
    for (const Kind& kind : _kinds) {
        if (kind.request == typeid(request)) {
            return &kind;
        }
        // Goes on after a match, as an exact one may follow. With A added first and then B,
        // derived from A, an unregistered class derived from B gets B; added the other way round,
        // it gets A.
        if (kind.serves(request)) {
            ofBaseClass = &kind;
        }
    }
    return ofBaseClass;
}

const PopupKinds::Kind* PopupKinds::FindOfView(const std::type_info& view) const {
    const auto found = std::ranges::find_if(_kinds, [&](const Kind& kind) { return kind.view == view; });
    return found == _kinds.end() ? nullptr : &*found;
}

} // namespace vtl
