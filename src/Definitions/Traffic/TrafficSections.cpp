/*
 * Lists property sections as rows, each tying a section id to the type that holds it and, in some
 * rows, to a name. Types after the first in a row are others that it depends on:
 * WalkerPropertiesList, for example, takes a BuildingPropertiesList in its constructor.
 */
#include "Definitions/Balloons/WalkerBalloonProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/CitySituations/CitySituationsProperties.h"
#include "Definitions/Economy/MultiplierProperties.h"
#include "Definitions/OneTapCollect/OneTapCollectProperties.h"
#include "Definitions/Properties/PropertySections.h"
#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Definitions/Weather/WeatherManagerProperties.h"

namespace vtl {

std::span<const PropertySectionRow> GetTrafficSections() {
    // Static storage keeps the rows alive after the return, since the span merely points at them.
    static constexpr PropertySectionRow rows[] = {
        Section<WalkerPropertiesList, BuildingPropertiesList>(PropertySection::WalkerPropertiesList),
        Section<WalkerBalloonSpawnerProperties, MultiplierProperties>(PropertySection::WalkerBalloonSpawnerProperties,
                                                                      "walkerBalloons"),
        Section<WeatherManagerProperties>(PropertySection::WeatherManagerProperties, "weatherManager"),
        Section<CitySituationsProperties>(PropertySection::CitySituationsProperties, "citySituations"),
        Section<OneTapCollectProperties>(PropertySection::OneTapCollectProperties, "oneTapCollect"),
    };
    return rows;
}

} // namespace vtl
