#pragma once

#include "Engine/Base/DateTime.h"

#include <cstdint>
#include <vector>

namespace vtl {

class PropertyDictionary;

// A comparison of several values, each played by a random part of the players while it runs.
class LocalAbTestProperties {
public:
    explicit LocalAbTestProperties(const PropertyDictionary& properties);

    int GetTestId() const { return _testId; }
    bool IsActive(engine::DateTime now) const { return now >= _startDate && now < _endDate; }
    std::int64_t GetValue(int group) const; // of the nearest group there is

    struct Group {
        int index;
        bool isControl; // the test isn't running: everybody plays the first value
    };
    Group GetRandomGroup(engine::DateTime now) const;

private:
    int _testId;
    engine::DateTime _startDate;
    engine::DateTime _endDate;
    std::vector<std::int64_t> _values;
};

} // namespace vtl
