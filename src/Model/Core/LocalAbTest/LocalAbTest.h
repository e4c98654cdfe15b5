#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>
#include <string>
#include <vector>

namespace vtl {

class PropertyDictionary;

// A comparison of several values, each played by a random part of the players while it runs.
class LocalAbTestProperties {
public:
    explicit LocalAbTestProperties(const PropertyDictionary& properties);

    int GetTestId() const { return _testId; }
    bool IsActive() const;
    std::int64_t GetValue(int group) const; // of the nearest group there is

    struct Group {
        int index;
        bool isControl; // the test isn't running: everybody plays the first value
    };
    Group GetRandomGroup() const;

private:
    int _testId;
    engine::DateTime _startDate;
    engine::DateTime _endDate;
    std::vector<std::int64_t> _values;
};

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
