/*
 * Holds one usage at the registrar for one look, moves it when the look changes and gives it back
 * once.
 */
#include "Model/Core/Buildings/AccessoryIndexUsage.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"

namespace vtl {

AccessoryIndexUsage::AccessoryIndexUsage(AccessoryIndexRegistrar& registrar, const GridTileProperties& kind,
                                         int accessoryIndex)
    : _registrar(&registrar),
      _kind(kind) {
    SetAccessoryIndex(accessoryIndex);
}

void AccessoryIndexUsage::SetAccessoryIndex(int accessoryIndex) {
    if (AccessoryIndexRegistrar* registrar = _registrar.Get()) {
        // On the call from the constructor the old look is still -1, which the registrar ignores.
        registrar->DeregisterAccessoryIndexUsage(_kind.baseKey, _accessoryIndex);
        registrar->RegisterAccessoryIndexUsage(_kind.baseKey, accessoryIndex);
    }
    _accessoryIndex = accessoryIndex;
}

void AccessoryIndexUsage::Release() {
    if (AccessoryIndexRegistrar* registrar = _registrar.Get()) {
        registrar->DeregisterAccessoryIndexUsage(_kind.baseKey, _accessoryIndex);
    }
    // Without this, the destructor would take the usage back a second time after an explicit
    // Release.
    _registrar = nullptr;
}

} // namespace vtl
