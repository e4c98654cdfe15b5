/*
 * Checks that a deep link opens the event's island while its bundle can be loaded, and no longer
 * does after a restart without that bundle.
 */
#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Model/EventIslands/Plain/EventIslandEvent.h"
#include "Model/Features/DeepLinks/DeepLinkingManager.h"
#include "Model/Features/LiveEvents/LiveEventTest.h"

namespace vtl {
namespace {

using EventIslandLinkTest = LiveEventTest<EventIslandEventManagerOf<EventIslandEvent>>;

TEST_F(EventIslandLinkTest, ALinkLeadsToTheIslandOnlyWhileItsBundleIsThere) {
    const auto follow = [this] {
        game.Get<DeepLinkingManager>().TryOpenDeeplinkPopup(DeepLinkingPopupType::EventIsland);
        return GetEvent().IsIslandOpen();
    };
    served = {.type = "EventIslandV1Event", .name = "pumpkin-hollow"};
    game.forgivesErrors = true;
    Start();
    GetEvent().OnPlayNowClicked();
    // The island is closed first, so that finding it open after follow can only be the link's
    // doing.
    GetEvent().TryCloseEventIsland();
    EXPECT_TRUE(follow());
    game.LoseBundle(served);
    Start();
    EXPECT_FALSE(follow());
}

} // namespace
} // namespace vtl
