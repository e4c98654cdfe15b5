/*
 * Checks texts that are put together for players: the support mail, gift links, the version and
 * reward ranges. The localization fixture supplies the translations that a test writes beforehand.
 */
#include "Foundation/Localizations/LocalizationFixture.h"
#include "Foundation/Utilities/Range.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Foundation/Utilities/VTLUtilities.h"

#include <gmock/gmock.h>

using namespace vtl;
using testing::EndsWith;
using testing::HasSubstr;

namespace tests {

TEST_F(LocalizationTest, SupportMailsCarryWhatTheSupportNeeds) {
    Write("English", "dear_customer_support = Dear support\ndont_remove_support_ids = Please keep this");
    const std::string mail = VTLGameConstants::GetSupportEmailString("p1", "Too many trees & roads?");
    // Everything after the question mark is percent-encoded, with %0A for a line break. A raw & or
    // ? from the player's message could otherwise be read as part of the link.
    EXPECT_THAT(mail, HasSubstr("?subject=Vantreel%206%20Support%20Request&body=Dear%20support%0A%0A"));
    EXPECT_THAT(mail, HasSubstr("Too%20many%20trees%20%26%20roads%3F"));
    EXPECT_THAT(mail, HasSubstr("PlayerId%3A%20p1%0A"));
}

TEST_F(LocalizationTest, GiftLinksNameFriendAndGift) {
    const std::string page = VTLGameConstants::GiftCodesUrl;
    EXPECT_EQ(VTLGameConstants::GetGiftCodeUrl("ABC", "XYZ"), page + "?friendcode=ABC&giftcode=XYZ");
    // Without a gift code the parameter is left out entirely, not sent empty.
    EXPECT_EQ(VTLGameConstants::GetGiftCodeUrl("ABC"), page + "?friendcode=ABC");
}

TEST_F(LocalizationTest, TheGameTellsItsVersion) {
    Write("English", "your_game_version = Version {0}");
    EXPECT_EQ(Localization::Translate(VTLUtilities::GameVersionLocalization(false)), "Version 6.3.1");
    EXPECT_THAT(Localization::Translate(VTLUtilities::GameVersionLocalization(true)), EndsWith("Build 116482)"));
}

TEST_F(LocalizationTest, ASingleRewardNeedsNoNumber) {
    const auto translate = [](Range<int> range, bool showOne = false) {
        return Localization::Translate(ToLocalizedString(range, showOne));
    };
    // {1, 1} gives no text unless one is asked for explicitly; other equal bounds give a single
    // number, and different bounds give both.
    EXPECT_EQ(translate({1, 1}), "");
    EXPECT_EQ(translate({1, 1}, true), "x1");
    EXPECT_EQ(translate({2, 2}), "x2");
    EXPECT_EQ(translate({1, 3}), "x1 - x3");
}

} // namespace tests
