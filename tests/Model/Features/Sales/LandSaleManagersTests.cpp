/*
 * Sells all land of a city during a sale of land and expects the sale to end at once, although its
 * schedule has a day left.
 */
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Sales/ExpansionSaleEvent.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

TEST(LandSaleManagersTest, ASaleOfLandEndsWhenTheLastPieceIsSold) {
    const tests::PlayedCity city;
    city.Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
    const auto startSale = [&](std::int64_t id) {
        const auto now = AntiCheatDateTime::GetUtcNow();
        const auto sale =
            std::make_shared<ExpansionSaleEvent>(LiveOpsEventSchedule{id, now, now.AddDays(1)},
                                                 city.Get<LiveOpsEventDependencies>(), ExpansionDiscountType::Cash);
        city.Get<LiveOps>().GetLiveOpsEventsManager().AddLiveOpsEvent(sale);
        return sale;
    };
    const auto sale = startSale(1);
    EXPECT_TRUE(sale->IsActive());

    for (const IslandId island : IslandEnumExtensions::AllRegularIslandIds()) {
        // Land is unlocked where the mayor is, so he has to move first.
        city.GetMayor().MoveTo(island);
        city.GetMayor().UnlockAllLand();
    }
    ASSERT_TRUE(city.Get<IslandsManager>().HasUnlockedAllExpansions());
    EXPECT_TRUE(sale->HasEnded());
    // With no land left, a new sale has ended as soon as it is added, and the timeline keeps
    // neither of the two.
    EXPECT_TRUE(startSale(2)->HasEnded());
    EXPECT_TRUE(city.Get<LiveOps>().GetLiveOpsEventsManager().GetTimeline().GetLiveOpsEvents().empty());
}

} // namespace
