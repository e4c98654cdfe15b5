/*
 * Plays a scripted player against the popup that sells a locked island, and compares what the
 * screen shows with the model behind it. The popup is reached by pressing a port, through the map
 * or, in the last test, by a direct request. Scripts passed to Play then tap and expect things by
 * name, while balances and lock states are read from the model before and after. The land around a
 * port has to be unlocked first, or the popup gives a hint instead of prices.
 */
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Sales/IslandSaleEvent.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "ScreenSupport/ShownIsland.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class IslandPopupTest : public testing::Test, public tests::ShownIsland {
protected:
    Island& GetPebbleBay() { return *Get<IslandsManager>().GetIsland(IslandId::IslandB); }
    // Finds a portal by where it leads, not by where it stands. The result is dereferenced at
    // once, so ask only for a destination that has a portal.
    PortalBuilding& GetPort(IslandId destination = IslandId::IslandB) {
        return *Get<IslandsManager>().FindSpecialBuilding<PortalBuilding>(
            [destination](PortalBuilding& portal) { return portal.GetUnlocksIslandId() == destination; });
    }
    void OpenAtOwnPort() {
        GetMayor().UnlockAllLand();
        GetPort().OnPressed();
    }
    std::int64_t Has(CurrencyType type) { return Get<Balance>().GetValue(type); }
};

TEST_F(IslandPopupTest, AnIslandIsNotSoldBeforeTheLandAtItsPortal) {
    GetPort().OnPressed();
    Play("expect \"Buy the land around this building\"");
    // Look gives the screen as text. The slash matches a buyButton under any parent, so this rules
    // out the timed and the instant one together.
    EXPECT_EQ(Look().find("/buyButton"), std::string::npos);
    Play("tap \"Show me\" \n expect BuyExpansionPopup");
    EXPECT_EQ(GetPebbleBay().GetLockState(), IslandLockState::Locked);
}

TEST_F(IslandPopupTest, FromTheMapItLeadsToThePortalEvenIfThatIsReached) {
    GetMayor().UnlockAllLand();
    Play("tap mapButton \n wait 7s");
    Play("tap \"Windy Heights\" \n expect \"Heliport on Sunrise Island\"");
    EXPECT_EQ(Look().find("/buyButton"), std::string::npos);
    // The land is already unlocked here, and still the price comes only after "Show me" has been
    // followed to the portal.
    Play("tap \"Show me\" \n wait 3s \n expect no \"Show me\" \n tap instantButton/buyButton");
    EXPECT_TRUE(Get<IslandsManager>().IsUnlocked(IslandId::IslandC));
}

TEST_F(IslandPopupTest, WaitingEndsWithThePopupClosingAndThenThePortalLeadsThere) {
    OpenAtOwnPort();
    // Read before the purchase, so that the difference afterwards is the timed price alone.
    const auto cash = Has(CurrencyType::Cash);
    Play("tap timedButton/buyButton \n expect no IslandPopup");
    EXPECT_EQ(Has(CurrencyType::Cash), cash - GetPebbleBay().GetTimedPrice().GetValue());

    GetPort().OnPressed();
    // A press during the wait shows its progress. The popup has to close by itself when the time
    // is over, since the script taps nothing.
    Play("expect \"On the way\" \n away 55s \n expect no IslandPopup");
    EXPECT_TRUE(GetPebbleBay().IsUnlocked());
    GetPort().OnPressed();
    Play("tap openIslandButton \n begin");
    EXPECT_EQ(GetIslandView().GetIsland(), &GetPebbleBay());
}

TEST_F(IslandPopupTest, TheGoldButtonStaysWhereItIsWhenNoVideoIsLeft) {
    // Cuts the text from the button's name up to the next quotation mark, so name and position are
    // compared as one string.
    const auto getPlace = [this] {
        const std::string seen = Look();
        const auto found = seen.find("speedupButton at ");
        return found == std::string::npos ? "nowhere" : seen.substr(found, seen.find('"', found) - found);
    };
    GetMayor().UnlockAllLand();
    Play("away 6m \n begin \n give BigVideoBenefits 1"); // there are no videos before
    GetPort(IslandId::IslandC).OnPressed();
    Play("tap timedButton/buyButton \n expect no IslandPopup");
    GetPort(IslandId::IslandC).OnPressed();
    Play("expect halfTimeButton \n wait 1s");
    const std::string place = getPlace();
    // The two taps use up the videos and halfTimeButton disappears. The gold button must not move
    // into the space that this leaves.
    Play("tap halfTimeButton \n wait 2s \n tap halfTimeButton \n wait 2s \n expect no halfTimeButton");
    EXPECT_EQ(getPlace(), place);
    Play("tap waitButton \n expect no IslandPopup");
}

TEST_F(IslandPopupTest, ASaleLowersOnlyThePriceOfItsKind) {
    const auto now = AntiCheatDateTime::GetUtcNow();
    // The sale halves only the instant price, which is why the timed button must carry no badge.
    // It is added before the popup opens.
    Get<LiveOps>().GetLiveOpsEventsManager().AddLiveOpsEvent(
        std::make_shared<IslandSaleEvent>(LiveOpsEventSchedule{1, now, now.AddDays(1)}, Get<LiveOpsEventDependencies>(),
                                          IslandDiscountType::InstantPrice, engine::Decimal(1) / 2));
    OpenAtOwnPort();
    const auto gold = Has(CurrencyType::Gold);
    Play("expect \"-50%\" \n expect eventTimer \n expect no timedButton/saleBadge \n expect \"2,500\"");
    Play("tap instantButton/buyButton");
    // GetInstantPrice still gives the full price during a sale, so the test halves it: for a price
    // of 5,000 the balance has to fall by 2,500.
    EXPECT_EQ(Has(CurrencyType::Gold), gold - GetPebbleBay().GetInstantPrice().GetValue() / 2);
    EXPECT_TRUE(GetPebbleBay().IsUnlocked());
}

TEST_F(IslandPopupTest, AnIslandThatDoesNotExistIsComingSoon) {
    Get<PopupManager>().RequestSinglePopup(std::make_shared<IslandPopupRequest>(IslandId::None));
    Play("expect \"Coming soon\" \n expect no openIslandButton \n expect no buyButton");
}

} // namespace
} // namespace vtl
