#include "Model/Services/GameServer/WebService.h"

namespace vtl {

const PropertyLines& WebService::GetProperties() const {
    static const PropertyLines none;
    return none;
}

} // namespace vtl
