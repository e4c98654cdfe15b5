#pragma once

#include "Foundation/Utilities/VTLGameVersion.h"

namespace vtl {

// Rules that changed one day and stay as they were for cities that were begun before.
struct LegacyFeatureFlags {
    static constexpr VTLGameVersion ResidentialBuildingsPopulationFixVersion{4, 0, 0};

    explicit LegacyFeatureFlags(const VTLGameVersion& firstVersion)
        : shouldApplyResidentialBuildingsPopulationFix(firstVersion >= ResidentialBuildingsPopulationFixVersion) {}

    // Homes compare the happiness of their island with its total population instead of its population.
    bool shouldApplyResidentialBuildingsPopulationFix;
};

} // namespace vtl
