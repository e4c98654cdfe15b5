/*
 * Adds one faulty line at a time to a served event island and starts the game with it. Each line
 * must be answered by its complaint in the log, and the event must then be missing as a whole,
 * with neither a current event nor a registered event currency.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/EventIslands/Plain/EventIslandEvent.h"
#include "Support/EventGame.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(EventIslandLines, ThoseThatCannotWorkAreRefusedAsAWhole) {
    constexpr std::pair<const char*, const char*> Faults[] = {
        {"eventIslandEvent.eventIslandId = IslandB", "IslandB is no event island"},
        {"oldShop.anchor = nowhere", "has no anchor 'nowhere'"},
        {"lastChest.expansionChestType = Type30", "has a chest EndReward"},
        {"eventIslandEvent.startBuildings = moonBase,1", "moonBase"},
        {"eventIslandEvent.helpPanelRewardBuilding = smallHome", "smallHome"},
        {"eventIslandEvent.unlockLevel = soon", "unlockLevel"},
        {"definition.minimumGameVersion = 99.0.0", "not supported"},
    };
    tests::EventGame game;
    tests::ServedEvent event{.type = "EventIslandV1Event", .name = "pumpkin-hollow"};
    for (const auto& [line, complaint] : Faults) {
        SCOPED_TRACE(line);
        event.moreLines = line;
        game.StartWith(event);
        EXPECT_TRUE(game.Logged(engine::LogType::Error, complaint));
        EXPECT_EQ(game.Get<EventIslandEventManager>().GetCurrentEvent(), nullptr);
        EXPECT_FALSE(game.Get<Balance>().IsCurrencyRegistered(CurrencyType::EventIsland_Currency1));
    }
    // The same event without a faulty line is accepted, so the refusals above came from the lines,
    // and none of them stands in the way of a later start.
    event.moreLines = "";
    game.StartWith(event);
    EXPECT_EQ(game.Get<EventIslandEventManager>().GetCurrentState(), GameplayEventState::Enabled);
}

} // namespace
} // namespace vtl
