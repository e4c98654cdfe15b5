#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <string>
#include <vector>

namespace vtl {

// Reports the latest runs that ended badly when it is built, each of them once.
class ApplicationExitInfoHandler : public IStorable, public engine::Subscriber {
public:
    explicit ApplicationExitInfoHandler(StorageDictionary storage);
    StorageDictionary Serialize() override;

private:
    StorageDictionary _storage;
    std::vector<std::string> _reportsSent;
};

} // namespace vtl
