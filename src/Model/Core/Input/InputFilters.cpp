/*
 * Removes the first entry that refers to this very filter, compared by address; an unregistered
 * filter changes nothing.
 */
#include "Model/Core/Input/InputFilters.h"

#include <algorithm>

namespace vtl {

void InputFilters::DeregisterInputFilter(const IInputFilter& filter) {
    const auto found = std::ranges::find(_inputFilters, &filter, &engine::Ref<IInputFilter>::Get);
    if (found != _inputFilters.end()) {
        _inputFilters.erase(found);
    }
}

} // namespace vtl
