#pragma once

#include "Definitions/Start/LocalAbTestProperties.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <string>
#include <vector>

namespace vtl {

// Remembers in which groups this device is, and tells the analytics.
class LocalAbTestManager : public IStorable {
public:
    explicit LocalAbTestManager(StorageDictionary storage);
    StorageDictionary Serialize() override;

    void RegisterAbTest(int testId, LocalAbTestProperties::Group group);

private:
    struct Registration {
        int id;
        std::string group; // "A" for the first
        StorageDictionary Serialize() const;
    };

    StorageDictionary _storage;
    std::vector<Registration> _tests;
};

} // namespace vtl
