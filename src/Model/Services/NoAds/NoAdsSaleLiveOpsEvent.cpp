/*
 * Reads the product on sale from the nested noAdsSale section, with a rule that treats it as a
 * product reference.
 */
#include "Model/Services/NoAds/NoAdsSaleLiveOpsEvent.h"

#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

NoAdsSaleEventProperties::NoAdsSaleEventProperties(const PropertyDictionary& root)
    : saleIAPGameProductName(
          root.GetNested("noAdsSale")
              .GetProperty<std::string>("saleIAPGameProductName", {BalanceValidation::ProductReference})) {}

} // namespace vtl
