#pragma once

#include "Storage/SaveContext.h"

#include <string>

namespace vtl {

// The player's saves in the cloud. This one has none and takes none.
class CloudStorage {
public:
    virtual ~CloudStorage() = default;

    virtual std::string GetSaveGuid() const { return {}; }
    virtual void TryPush(SaveContext, int level) {}
};

} // namespace vtl
