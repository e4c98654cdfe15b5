#pragma once

#include "Engine/Base/Ref.h"

namespace vtl {

class AccessoryIndexRegistrar;
struct GridTileProperties;

// Keeps a look of a kind of building registered, until it is released or gone.
class AccessoryIndexUsage {
public:
    AccessoryIndexUsage(AccessoryIndexRegistrar& registrar, const GridTileProperties& kind, int accessoryIndex);
    ~AccessoryIndexUsage() { Release(); }
    AccessoryIndexUsage(const AccessoryIndexUsage&) = delete;
    AccessoryIndexUsage& operator=(const AccessoryIndexUsage&) = delete;

    int GetAccessoryIndex() const { return _accessoryIndex; } // also after the release
    void SetAccessoryIndex(int accessoryIndex);
    void Release();

private:
    engine::Ref<AccessoryIndexRegistrar> _registrar; // empty after the release
    const GridTileProperties& _kind;
    int _accessoryIndex = -1;
};

} // namespace vtl
