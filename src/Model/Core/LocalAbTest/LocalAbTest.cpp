/*
 * Keeps at most one group per test for this device and, on each registration, sends the whole list
 * to the analytics as one property. The list is loaded in the constructor and written back by
 * Serialize.
 */
#include "Model/Core/LocalAbTest/LocalAbTest.h"

#include "Model/Core/Analytics/Analytics.h"

namespace vtl {

LocalAbTestManager::LocalAbTestManager(StorageDictionary storage)
    : _storage(std::move(storage)),
      _tests(_storage.GetModels("LocalAbTests", [](const StorageDictionary& stored) {
          // An entry without these fields loads as test -1 in group "?".
          return Registration{stored.Get("Id", -1), stored.Get("Group", "?")};
      })) {}

StorageDictionary LocalAbTestManager::Registration::Serialize() const {
    StorageDictionary storage;
    storage.Set("Id", id);
    storage.Set("Group", group);
    return storage;
}

StorageDictionary LocalAbTestManager::Serialize() {
    _storage.Set("LocalAbTests", _tests);
    return _storage;
}

void LocalAbTestManager::RegisterAbTest(int testId, LocalAbTestProperties::Group group) {
    // Dropping the old entry first makes a repeated registration replace it. A device that moves
    // to the control group ends up with no entry.
    std::erase_if(_tests, [testId](const Registration& test) { return test.id == testId; });
    if (!group.isControl) {
        // Index 0 gives "A", index 1 gives "B".
        _tests.push_back({testId, std::string(1, char('A' + group.index))});
    }
    // "_12B_13A_"
    std::string groups = _tests.empty() ? "" : "_";
    for (const auto& [id, letter] : _tests) {
        groups += std::to_string(id) + letter + "_";
    }
    Analytics::SetAbGroupUserProperty("abgroup_device", groups, 1);
}

} // namespace vtl
