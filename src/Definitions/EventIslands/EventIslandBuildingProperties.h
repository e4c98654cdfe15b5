/*
 * Declares the kinds of building that an event can define, as structs that combine a common base
 * with groups of values such as ConversionValues or HappinessValues. The concrete kinds carry a
 * PropertiesTypeKey, by which EventIslandBuildingPropertiesList::AddBuildings finds their sections
 * and then constructs one object per section from that section and the shared sources. The base
 * constructor needs a BuildingType, which the intermediate structs pass down from the concrete
 * kinds.
 */
#pragma once

#include "Definitions/Buildings/BuildingKinds.h"

namespace vtl {

class IBuildingPropertiesList;
struct EventIslandEventProps;

// What all definitions of an event's buildings are built with.
struct EventIslandBuildingSources {
    // References, not copies: the event's props and the city's list must outlive whatever keeps
    // hold of them. The struct itself is a local of the list's constructor, so a building must not
    // keep a reference to it.
    const EventIslandEventProps& props;
    const IBuildingPropertiesList& city;
};

// A kind of building of one event. Unless its section has a "stringReference", it bears the name of the city's
// building whose template it uses.
struct EventIslandBuildingProperties : AnyBuildingProperties {
    EventIslandBuildingProperties(const PropertyDictionary& section, const EventIslandBuildingSources& sources,
                                  BuildingType type);
    bool CanReceiveConstructionReward(BuildingObtainSource source) const override;
};

// An intermediate step for kinds with conversion values. It has no PropertiesTypeKey, so
// AddBuildings can't be instantiated with it.
struct EventIslandCurrencyConversionBuildingProperties : EventIslandBuildingProperties, ConversionValues {
    EventIslandCurrencyConversionBuildingProperties(const PropertyDictionary& section,
                                                    const EventIslandBuildingSources& sources, BuildingType type);
};

struct EventIslandCommercialBuildingProperties : EventIslandCurrencyConversionBuildingProperties, CommercialValues {
    static constexpr std::string_view PropertiesTypeKey = "eventCommercial";
    // AddBuildings passes two arguments and so gets the default type; the parameter lets a derived
    // kind hand in another.
    EventIslandCommercialBuildingProperties(const PropertyDictionary& section,
                                            const EventIslandBuildingSources& sources,
                                            BuildingType type = BuildingType::Commercial);
};

// Being derived from the commercial kind, a refinery also matches a dynamic_cast to
// EventIslandCommercialBuildingProperties. Code that tells the two apart has to test for the
// refinery first.
struct EventIslandRefineryBuildingProperties : EventIslandCommercialBuildingProperties {
    // Hides the key inherited from the commercial kind. Without it AddBuildings would look for
    // "eventCommercial" again and read those sections a second time as refineries.
    static constexpr std::string_view PropertiesTypeKey = "eventRefinery";
    EventIslandRefineryBuildingProperties(const PropertyDictionary& section, const EventIslandBuildingSources& sources);
};

struct EventIslandCommunityBuildingProperties : EventIslandCurrencyConversionBuildingProperties, HappinessValues {
    static constexpr std::string_view PropertiesTypeKey = "eventCommunity";
    EventIslandCommunityBuildingProperties(const PropertyDictionary& section,
                                           const EventIslandBuildingSources& sources);
};

struct EventIslandResidentialBuildingProperties : EventIslandCurrencyConversionBuildingProperties, ResidentialValues {
    static constexpr std::string_view PropertiesTypeKey = "eventResidential";
    EventIslandResidentialBuildingProperties(const PropertyDictionary& section,
                                             const EventIslandBuildingSources& sources);
};

// Landmarks and both generators derive straight from the base, so a cast to the currency
// conversion kind gives null for them.
struct EventIslandLandmarkBuildingProperties : EventIslandBuildingProperties, LandmarkValues {
    static constexpr std::string_view PropertiesTypeKey = "eventLandmark";
    EventIslandLandmarkBuildingProperties(const PropertyDictionary& section, const EventIslandBuildingSources& sources);
};

struct EventIslandOxygenGeneratorBuildingProperties : EventIslandBuildingProperties, OxygenGeneratorValues {
    static constexpr std::string_view PropertiesTypeKey = "eventOxygenGenerator";
    EventIslandOxygenGeneratorBuildingProperties(const PropertyDictionary& section,
                                                 const EventIslandBuildingSources& sources);
};

struct EventIslandPowerGeneratorBuildingProperties : EventIslandBuildingProperties, PowerGeneratorValues {
    static constexpr std::string_view PropertiesTypeKey = "eventPowerGenerator";
    EventIslandPowerGeneratorBuildingProperties(const PropertyDictionary& section,
                                                const EventIslandBuildingSources& sources);
};

} // namespace vtl
