#pragma once

#include "Model/Core/Popups/PopupRequest.h"

#include <concepts>
#include <functional>

namespace vtl {

using PopupFilter = std::function<bool(const PopupRequest&)>;

// Requests of a class or of those derived from it, of which the predicate may choose some.
template <std::derived_from<PopupRequest> T>
PopupFilter PopupsOfType(std::function<bool(const T&)> predicate = {}) {
    return [predicate = std::move(predicate)](const PopupRequest& request) {
        const T* typed = dynamic_cast<const T*>(&request);
        return typed && (!predicate || predicate(*typed));
    };
}

} // namespace vtl
