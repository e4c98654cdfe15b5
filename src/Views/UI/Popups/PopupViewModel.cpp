/*
 * Looks views up by the very type they were added as: one added as a derived class isn't found by
 * its base.
 */
#include "Views/UI/Popups/PopupViewModel.h"

#include "Engine/Base/Error.h"
#include "Foundation/Utilities/TypeExtensions.h"

namespace vtl {

void* PopupViewModel::GetView(const std::type_info& type) const {
    const auto found = _views.find(type);
    if (found == _views.end()) {
        throw engine::Error("Popups were given no " + GetFriendlyName(type) + ".");
    }
    return found->second;
}

} // namespace vtl
