/*
 * Throws the Error for using an empty Ref, naming its type.
 */
#include "Engine/Base/Ref.h"

#include "Engine/Base/Error.h"

#include <fmt/format.h>

namespace engine {

void FailEmptyRef(std::string_view type) {
    throw Error(fmt::format("There is no {} here any more.", type));
}

} // namespace engine
