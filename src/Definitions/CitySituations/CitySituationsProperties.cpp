/*
 * Reads the timing, limits and rewards of city situations from the balance. The base constructor
 * takes what any situation needs, CatchingCrooksProperties adds its own values, and
 * CitySituationsProperties gathers the enabled ones together with the cooldown between situations.
 */
#include "Definitions/CitySituations/CitySituationsProperties.h"

#include "Foundation/Localizations/Localization.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

namespace {

// Without the key the text is a default-constructed LocalizedString and no error arises.
LocalizedString ReadNotificationText(const PropertyDictionary& section) {
    const auto key = section.GetOptionalProperty<std::string>("notificationLocalizationKey");
    return key ? Localization::Key(*key) : LocalizedString();
}

} // namespace

// The identifier falls back to the section's name. Renaming a section that has no "identifier"
// therefore changes the key under which its state is saved.
BaseCitySituationProperties::BaseCitySituationProperties(const PropertyDictionary& section)
    : identifier(section.GetOptionalProperty("identifier", std::string(section.GetBaseKey()))),
      isEnabled(section.GetProperty<bool>("isEnabled")),
      unlockLevel(section.GetProperty<int>("unlockLevel")),
      willSendNotification(section.GetProperty<bool>("willSendNotification")),
      notificationText(ReadNotificationText(section)),
      notificationTimeSeconds(section.GetProperty<int>("notificationTimeSeconds")),
      cooldownSeconds(section.GetProperty<Range<std::int32_t>>("cooldownSeconds")),
      minSessionTimeSeconds(section.GetOptionalProperty("minSessionTimeSeconds", 0.0f)),
      preStartDurationSeconds(section.GetProperty<float>("preStartDurationSeconds")),
      eventPlayDurationSeconds(section.GetProperty<float>("eventPlayDurationSeconds")),
      timespanDurationHours(section.GetProperty<int>("timespanDurationHours")),
      maxEventsPerTimespan(section.GetProperty<int>("maxEventsPerTimespan")) {}

// Without "minBuildings" the minimum is 0, which any city meets.
CatchingCrooksProperties::CatchingCrooksProperties(const PropertyDictionary& section)
    : BaseCitySituationProperties(section),
      minPaths(section.GetProperty<int>("minPaths")),
      minBuildings(section.GetOptionalProperty("minBuildings", 0)),
      rewardPerCaughtCrook(section.GetProperty<Currencies>("rewardPerCaughtCrook")),
      crooksAmountRange(section.GetProperty<Range<std::int32_t>>("crooksAmountRange")) {}

CitySituationsProperties::CitySituationsProperties(const PropertyDictionary& section)
    : cooldownBetweenCitySituationsSeconds(
          section.GetProperty<Range<std::int32_t>>("cooldownBetweenCitySituationsSeconds")) {
    for (const auto* situation : section.GetAllNestedWithType("catchingCrooks")) {
        catchingCrooks.emplace_back(*situation);
    }
    // Disabled situations go only after they were read, so their sections must be complete too.
    // The others keep their order: of A, B and C with B disabled, A and C remain.
    std::erase_if(catchingCrooks, [](const auto& situation) { return !situation.isEnabled; });
}

} // namespace vtl
