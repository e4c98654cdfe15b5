/*
 * Covers what a generic popup request holds after its chained setters, which picture a reward
 * gets, and how requests are answered without a view. The setters change one request and return
 * it, so later calls override or complete earlier ones. In the last test an answering helper is
 * attached to the popup manager and presses a chosen button as soon as a popup is requested, so
 * the callbacks run before the request call returns.
 */
#include "Definitions/Rewards/Reward.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Support/PopupAnswer.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace tests {

TEST(GenericPopupRequestTest, IsFilledStepByStep) {
    GenericPopupRequest request("demolish_confirm", GameContext::Visiting);
    const auto title = Localization::Key("title"), body = Localization::Key("body");
    request.SetTexts(title, body, Localization::Key("subtitle"))
        .SetDismissable(PopupDismissableType::BackButton)
        .SetLeftButton(Currency::GoldCurrency(5), {})
        .SetRightCancelButton()
        .SetIcon(IIconSettings::Sprite(UISpriteType::Alert));
    request.SetTexts(nullptr, body); // hides the title, keeps the subtitle

    EXPECT_EQ(request.GetTitle().text, nullptr);
    EXPECT_EQ(request.GetSubtitle().text, Localization::Key("subtitle"));
    EXPECT_EQ(request.GetBody().style, TextStyleType::Default_Black);
    // The close button goes with the back button: allowing BackButton alone shows it, although a
    // tap on the background still doesn't dismiss the popup.
    EXPECT_TRUE(request.ShowsCloseButton());
    EXPECT_FALSE(request.IsDismissable(PopupDismissableType::ModalBackground));
    // A price on a button is split in two: the amount 5 becomes the text and the currency becomes
    // the icon.
    EXPECT_EQ(request.GetLeftButton()->text, Localization::Integer(std::int64_t(5)));
    EXPECT_EQ(request.GetLeftButton()->icon, SpriteName(CurrencySprite{"Gold"}));
    EXPECT_EQ(request.GetRightButton()->text, Localization::Key("cancel"));

    request.SetDismissable(PopupDismissableType::None);
    EXPECT_FALSE(request.ShowsCloseButton());
    EXPECT_EQ(GenericPopupRequest::PellorErrorPopup()->GetBody().text, Localization::Key("social_code_error"));
}

TEST(IconSettingsTest, ARewardShowsItsRoadsBeforeItsCurrencies) {
    const auto getPicture = [](const Reward& reward) {
        return std::dynamic_pointer_cast<ImageIconSettings>(IIconSettings::Reward(reward))->largeIcon;
    };
    // The reward holds 1 gold and a path, and the path wins. Without a road, the next check gets
    // the special gold sprite.
    EXPECT_EQ(getPicture(Reward(Currency::GoldCurrency(1), {}, {RoadType::Path})), SpriteName(RoadType::Path));
    EXPECT_EQ(getPicture(Reward(Currency::GoldCurrency(1))),
              SpriteName(CurrencySprite{"Gold", CurrencySpriteType::Special}));
    // An empty reward has no icon settings at all, so it is compared directly; the helper above
    // would dereference the null pointer.
    EXPECT_EQ(IIconSettings::Reward({}), nullptr);
}

TEST(GenericPopupRequestTest, IsAnsweredWhereNobodySeesIt) {
    const tests::TestApplication app;
    PopupManager popups;
    PopupAnswer answer(popups);
    std::string pressed;
    // The text is captured by value and the record by reference, so the callback must not outlive
    // the record.
    const auto press = [&](const char* what) { return engine::Callback<>([&pressed, what] { pressed += what; }); };
    const auto ask = [&] {
        auto request = std::make_shared<GenericPopupRequest>("question");
        request->SetDismissable(PopupDismissableType::All, press("closed "))
            .SetLeftOkButton(press("left "))
            .SetRightButton(Localization::Key("more"), engine::Callback<>([&] {
                                pressed += "right ";
                                // Asks for a second popup from within an answer, while the first
                                // is still being handled. It has to be answered too, or the check
                                // for an open popup after the loop step would fail.
                                popups.RequestInActiveSequence(std::make_shared<GenericPopupRequest>("another"));
                            }));
        popups.RequestSinglePopup(std::move(request));
    };
    for (const auto way : {PopupAnswer::Way::Close, PopupAnswer::Way::LeftButton, PopupAnswer::Way::RightButton}) {
        answer.way = way;
        ask();
        EXPECT_FALSE(popups.IsShowingPopup());
    }
    EXPECT_EQ(pressed, "closed left right ");
    // Three questions, plus the one that the right button asked for.
    EXPECT_EQ(answer.answered.size(), 4u);
}

} // namespace tests
