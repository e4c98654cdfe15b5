/*
 * Reads a presents event from the root of its lines. Its general numbers stand in the nested
 * section presentsEvent, while milestones and currency conversions are sections of their own
 * beside it.
 */
#include "Definitions/Presents/PresentsEventProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

PresentsEventMilestoneProperties::PresentsEventMilestoneProperties(const PropertyDictionary& section)
    : milestone(section.GetProperty<std::int64_t>("milestone")),
      reward(section.GetProperty<Currency>("reward")) {
    // Checked here, where the section is at hand, so that the problem is tied to the reward
    // property of this milestone.
    if (!reward.IsValid()) {
        section.Refuse("reward", "a milestone must give something");
    }
}

PresentsEventProperties::PresentsEventProperties(const PropertyDictionary& root, const Properties&)
    : allCurrencyConversionProperties(CurrencyConversionProperties::CreateAll(root)) {
    const PropertyDictionary& section = root.GetNested("presentsEvent");
    notificationDaysBeforeEvent = section.GetProperty<int>("notificationDaysBeforeEvent");
    notificationDaysBeforeEventEnd = section.GetProperty<int>("notificationDaysBeforeEventEnd");
    ticketToGoldPrice = section.GetProperty<engine::Decimal>("ticketToGoldPrice");
    // Searched in the root and not in presentsEvent; they keep the order in which they are found.
    for (const PropertyDictionary* milestone : root.GetAllNestedWithType("presentsEventMilestone")) {
        allMilestoneProperties.emplace_back(*milestone);
    }
}

} // namespace vtl
