/*
 * Checks that the header of a popup swaps its title for a sale timer and back, and changes its
 * colour with it.
 */
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "ScreenSupport/TestInterface.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Text/VTLText.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(PopupHeaderTest, ASaleTakesThePlaceOfTheTitleWhileItRuns) {
    tests::TestInterface scene(VTL_CONTENT);
    scene.Build(R"(<use template="ui/popup-header">
        <PopupHeader><styleOptions ignoreCloseButtonPosition="true"/></PopupHeader>
        <PopupHeaderWithSale popupHeader="." saleContainer="timer" saleTimer="timer" toggleTitle="true"/>
        <at path="closeButton"><RectTransform position="5, 5"/></at><use template="ui/timer"/></use>)");
    auto& header = scene.Find<PopupHeaderWithSale>("header");
    const auto& title = header.GetPopupHeader().GetTitleText().GetObject();
    // An empty title hides its object. It needs a text before the sale starts, so that the next
    // time it is hidden can only be due to the sale.
    header.GetPopupHeader().SetTitle({});
    EXPECT_FALSE(title.IsActive());
    header.GetPopupHeader().SetTitle(Localization::Literal("Shop"));

    header.StartSale(scene.clock.utcNow.AddHours(2));
    EXPECT_FALSE(title.IsActive());
    EXPECT_EQ(scene.Find<engine::UIImage>("header").GetSprite()->name, "interface/header-red");
    // No sale puts the title and the blue header back.
    header.ToggleSale(nullptr);
    EXPECT_TRUE(title.IsActive());
    EXPECT_EQ(scene.Find<engine::UIImage>("header").GetSprite()->name, "interface/header-blue");
    // The style options tell the header to leave the close button alone, so it keeps its 5 through
    // both changes of style.
    EXPECT_NEAR(scene.Find<engine::RectTransform>("closeButton").GetAnchoredPosition().x, 5, 0.01);
}

} // namespace
} // namespace vtl
