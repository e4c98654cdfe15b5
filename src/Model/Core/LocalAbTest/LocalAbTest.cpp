#include "Model/Core/LocalAbTest/LocalAbTest.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {
LocalAbTestProperties::LocalAbTestProperties(const PropertyDictionary& properties)
    : _testId(properties.GetProperty<int>("testId")),
      _startDate(properties.GetProperty<engine::DateTime>("startDate")),
      _endDate(properties.GetProperty<engine::DateTime>("endDate")),
      _values(properties.GetPropertyList<std::int64_t>("abValues")) {}

bool LocalAbTestProperties::IsActive() const {
    const auto now = AntiCheatDateTime::GetUtcNow();
    return now >= _startDate && now < _endDate;
}

std::int64_t LocalAbTestProperties::GetValue(int group) const {
    return _values.empty() ? 0 : _values[std::size_t(std::clamp(group, 0, int(_values.size()) - 1))];
}

LocalAbTestProperties::Group LocalAbTestProperties::GetRandomGroup() const {
    return IsActive() ? Group{engine::Application::Get().GetRandom().Range(0, int(_values.size())), false}
                      : Group{0, true};
}

LocalAbTestManager::LocalAbTestManager(StorageDictionary storage)
    : _storage(std::move(storage)),
      _tests(_storage.GetModels("LocalAbTests", [](const StorageDictionary& stored) {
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
    std::erase_if(_tests, [testId](const Registration& test) { return test.id == testId; });
    if (!group.isControl) {
        _tests.push_back({testId, std::string(1, char('A' + group.index))});
    }
    // "_12B_13A_"
    std::string groups = _tests.empty() ? "" : "_";
    for (const auto& [id, letter] : _tests) {
        groups += std::to_string(id) + letter + "_";
    }
    if (!groups.empty()) {
        Analytics::SetUserProperty("abgroup_device", groups.substr(0, Analytics::MaxUserPropertyLength));
    }
}

} // namespace vtl
