/*
 * Reads from a section what all kinds of grid tiles have in common; derived kinds add their own
 * values afterwards. Members are initialized in the order of their declaration, and baseKey has to
 * stay ahead of templateName, which falls back to it.
 */
#include "Definitions/Buildings/GridTileProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

namespace {

// Gets the value as text and parses it as a double. Sides of 1 and 100 pass, while 0 and 101
// don't.
const BalanceValidation::Rule FitsOnIsland{"must be above zero and fit on an island",
                                           [](const auto&, const auto&, std::string_view value) {
                                               constexpr double LongestSide = 100; // no island is longer
                                               const auto side = PropertiesParser::Parse<double>(value);
                                               return side > 0 && side <= LongestSide;
                                           }};

} // namespace

GridTileProperties::GridTileProperties(const PropertyDictionary& section)
    : baseKey(section.GetBaseKey()),
      templateName(
          section.GetOptionalProperty("templateName", baseKey, {BalanceValidation::BuildingTemplateReference})),
      size{section.GetProperty<std::int32_t>("blocksX", {FitsOnIsland}),
           section.GetProperty<std::int32_t>("blocksY", {FitsOnIsland})},
      canMirror(section.GetOptionalProperty("mirrorable", true)),
      surfaceType(section.GetProperty<SurfaceType>("surface")) {}

} // namespace vtl
