/*
 * Follows the stack of open screens and the trail of those that came to the top. Repeated pushes
 * are stacked but enter the trail once, and removals that name another screen do nothing.
 */
#include "Model/Core/Analytics/ScreenView.h"

#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl::ScreenView;

TEST(ScreenView, AScreenIsEnteredWheneverItComesToTheTop) {
    const tests::TestApplication app;
    SetBottomScreenView("island");
    PushScreenView("shop");
    PushScreenView("shop");
    PopScreenView("unknown");
    PopScreenView("shop");
    UpdateScreenView("shop", "shop_homes");
    RemoveBottomScreenView("map");
    PopScreenView("shop_homes");
    // The text runs from newest to oldest, while the list itself ends with the newest.
    EXPECT_EQ(GetScreenBreadcrumbTrailText("|"), "1. island|2. shop_homes|3. shop|4. island");

    RemoveBottomScreenView("island");
    PushScreenView("ad");
    PopScreenView("ad");
    EXPECT_EQ(GetScreenBreadcrumbTrail().back(), "none");
}

TEST(ScreenView, OnlyTheLastTenAreKept) {
    const tests::TestApplication app;
    for (int number = 1; number <= 11; ++number) {
        SetBottomScreenView(std::to_string(number));
    }
    EXPECT_EQ(GetScreenBreadcrumbTrail().size(), 10U);
    EXPECT_EQ(GetScreenBreadcrumbTrail().front(), "2");
}
