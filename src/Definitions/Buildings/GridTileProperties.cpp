#include "Definitions/Buildings/GridTileProperties.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

GridTileProperties::GridTileProperties(const PropertyDictionary& section)
    : baseKey(section.GetBaseKey()),
      templateName(
          section.GetOptionalProperty("templateName", baseKey, {BalanceValidation::BuildingTemplateReference})),
      size{section.GetProperty<std::int32_t>("blocksX", {BalanceValidation::AboveZero}),
           section.GetProperty<std::int32_t>("blocksY", {BalanceValidation::AboveZero})},
      canMirror(section.GetOptionalProperty("mirrorable", true)),
      surfaceType(section.GetProperty<SurfaceType>("surface")) {}

} // namespace vtl
