/*
 * Opens the common popups one after another and compares each with a stored picture. The suite
 * runs once for each of three devices, and each popup is drawn in just one of those runs. The
 * popups get long texts, large amounts and several kinds of reward, so that the pictures show how
 * the layout copes with them.
 */
#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Model/Core/Popups/TogglePopupRequest.h"
#include "ScreenSupport/PopupScreen.h"
#include "Support/TestAds.h"
#include "Views/UI/Sprites/SpriteCollections.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

// Each popup is kept as a picture of the device where it has least room, or where it is seen most.
class PopupPictureTest : public testing::TestWithParam<std::string_view> {
protected:
    // Does nothing unless the run is for the given device; the request is then dropped unopened.
    // After the picture all popups are closed, so that the next one is not drawn on top of this
    // one.
    void ExpectPictureOf(std::shared_ptr<PopupRequest> request, std::string_view name, std::string_view device) {
        if (device == GetParam()) {
            _screen.Open(std::move(request));
            _screen.ExpectPicture(name);
            _game.Get<PopupManager>().CloseAllPopups(true);
        }
    }

    // The video request is handed these ads, and members are destroyed in reverse order, so the
    // ads are declared first and outlast the game and the screen.
    tests::TestAds _ads;
    tests::PlayedGame _game;
    tests::PopupScreen _screen{_game, GetParam()};
};

TEST_P(PopupPictureTest, TheCommonPopupsLookAsTheyShould) {
    using Localization::Literal;
    const auto story = Literal("All your cranes are busy. Hire one more for a day, and the builders begin at once.");

    const auto& building =
        *GetSection<BuildingPropertiesList>(*_game.model->GetGame()).GetBuildingProperties("flowerShop");

    // Fills as many parts of a message as it can at once: two bodies, an icon, a price with a note
    // below it and a cancel button.
    auto message = std::make_shared<GenericPopupRequest>("test");
    message->SetTexts(Literal("Upgrade now?"), story, Literal("Island of the Long Beaches"))
        .SetBody2(Literal("You can have up to five."))
        .SetIcon(IIconSettings::Building(building, 0, 0, UISpriteType::Upgrade))
        .SetLeftButton(Currency::GoldCurrency(1250), {}, true, Literal("For 24 hours"))
        .SetRightCancelButton();
    ExpectPictureOf(message, "popup-message", "small-phone");
    ExpectPictureOf(GenericPopupRequest::PellorErrorPopup(), "popup-error", "phone");
    ExpectPictureOf(std::make_shared<SpinnerPopupRequest>("test", Localization::Key("please_wait")), "popup-spinner",
                    "small-phone");
    ExpectPictureOf(std::make_shared<TogglePopupRequest>(true, Literal("Remind me"), story, nullptr, "test"),
                    "popup-toggle", "small-phone");
    ExpectPictureOf(
        std::make_shared<CharacterWithMessagePopupRequest>(Literal("Hello, mayor!"), story, CharacterType::Jane),
        "popup-character", "tablet");

    // Four kinds of reward, among them an amount in the millions and one of two pieces, have to
    // fit beside each other.
    const Currencies reward(std::vector<Currency>{Currency::CashCurrency(1'250'000),
                                                  Currency::GoldCurrency(5),
                                                  {CurrencyType::Crane168h, 1},
                                                  {CurrencyType::GoldTreasureChest, 2}});
    ExpectPictureOf(std::make_shared<RewardedInterstitialPopupRequest>(RewardedInterstitialPopupRequest::Content{
                        _ads, "test", reward, nullptr, VideoSource::Unknown, Literal("Double it!"),
                        Localization::Key("increase_reward_watch_ad"), nullptr}),
                    "popup-video", "tablet");
}

// These names must match those given to ExpectPictureOf. A popup whose device is not listed here
// would be compared in no run, and the test would still pass.
INSTANTIATE_TEST_SUITE_P(Devices, PopupPictureTest, testing::Values("small-phone", "phone", "tablet"));

} // namespace
} // namespace vtl
