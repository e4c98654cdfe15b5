#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Properties/Properties.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace {

TEST(PropertiesTest, TheGamesOwnBalanceIsComplete) {
    const vtl::Properties properties{engine::Content(VTL_CONTENT)};
    EXPECT_GE(properties.Get<vtl::BuildingPropertiesList>().GetAllBuildingProperties().size(), 80u);
}

} // namespace
