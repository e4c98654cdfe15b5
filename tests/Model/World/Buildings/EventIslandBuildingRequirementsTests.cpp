/*
 * Checks the oxygen and power a building asks for, with its warnings, change events and saved
 * state.
 */
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

TEST(EventIslandBuildingRequirementsTest, ABuildingWarnsOfWhatItLacksAndRemembersWhatItGot) {
    using enum EventIslandBuildingRequirementType;
    EventIslandBuildingRequirements needs({}, 5, true);
    int changes = 0;
    needs.RequirementStateChangedEvent.Subscribe([&](auto&) { ++changes; });
    auto& oxygen = *needs.TryGetRequirement<EventIslandBuildingOxygenRequirement>(Oxygen);
    auto& power = *needs.TryGetRequirement<EventIslandBuildingPowerRequirement>(Power);
    // 4 of the 5 needed still counts as lacking, so both warnings appear.
    oxygen.AddAmount(4);
    std::vector<BuildingProperty> warnings;
    needs.AppendWarnings(warnings);
    EXPECT_EQ(warnings, (std::vector{BuildingProperty::RequiredOxygen, BuildingProperty::RequiredPower}));

    oxygen.AddAmount(1);
    EXPECT_EQ(needs.TryGetFirstMissingRequirement(), &power);
    power.SetHasPower(true);
    power.SetHasPower(true);
    // Two amounts of oxygen and the first switch of power make three changes; repeating the same
    // power state makes none.
    EXPECT_EQ(changes, 3);
    EXPECT_TRUE(EventIslandBuildingRequirements(needs.Serialize(), 5, true).AreAllRequirementsMet());
}

TEST(EventIslandBuildingRequirementsTest, ItHasOnlyThoseOfItsKind) {
    using enum EventIslandBuildingRequirementType;
    // Needing 0 oxygen means there is no such requirement, and asking for one under the wrong type
    // gives null.
    const EventIslandBuildingRequirements needs({}, 0, true);
    EXPECT_FALSE(needs.HasRequirement(Oxygen));
    EXPECT_EQ(needs.TryGetRequirement<EventIslandBuildingOxygenRequirement>(Power), nullptr);
}

} // namespace
