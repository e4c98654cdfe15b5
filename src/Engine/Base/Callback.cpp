/*
 * Hands a newly made function object to the callback's shared pointer.
 */
#include "Engine/Base/Callback.h"

namespace engine {

void AnyCallback::Keep(SharedObject* function) {
    _function = Shared<SharedObject>::Adopt(function);
}

} // namespace engine
