/*
 * Reads a test from the balance, draws a group for a player and gives the value that belongs to a
 * group. Outside the test's time the group is 0, marked as control.
 */
#include "Definitions/Start/LocalAbTestProperties.h"

#include "Engine/Scene/Application.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {

LocalAbTestProperties::LocalAbTestProperties(const PropertyDictionary& properties)
    : _testId(properties.GetProperty<int>("testId")),
      _startDate(properties.GetProperty<engine::DateTime>("startDate")),
      _endDate(properties.GetProperty<engine::DateTime>("endDate")),
      _values(properties.GetPropertyList<std::int64_t>("abValues")) {}

std::int64_t LocalAbTestProperties::GetValue(int group) const {
    // The empty check must come first, as std::clamp needs an upper bound not below the lower.
    // With three values, group 7 gives the last and -1 the first.
    return _values.empty() ? 0 : _values[std::size_t(std::clamp(group, 0, int(_values.size()) - 1))];
}

LocalAbTestProperties::Group LocalAbTestProperties::GetRandomGroup(engine::DateTime now) const {
    return IsActive(now) ? Group{engine::Application::Get().GetRandom().Range(0, int(_values.size())), false}
                         : Group{0, true};
}

} // namespace vtl
