/*
 * Gathers the rows of all folders into one table, sorted by the enum, because a section can use
 * only those built before it. The table is static, so the returned span stays valid.
 */
#include "Definitions/Properties/PropertySections.h"

#include <algorithm>

namespace vtl {

std::span<const PropertySectionRow> GetPropertySectionRows() {
    static const auto table = [] {
        std::vector<PropertySectionRow> rows;
        for (const auto folder :
             {GetBuildingSections(), GetEconomySections(), GetFeatureSections(), GetIslandSections(),
              GetLevelSections(), GetRoadSections(), GetStoreSections(), GetTrafficSections()}) {
            rows.insert(rows.end(), folder.begin(), folder.end());
        }
        std::ranges::sort(rows, {}, &PropertySectionRow::section);
        return rows;
    }();
    return table;
}

} // namespace vtl
