/*
 * Opens the help popup of a running event on a screen of its own and checks its button, its level
 * requirement and its looks. Begin starts the event and the screen and returns a request without
 * panels, which each test fills before opening it. The request is shared with the popup, so a test
 * can change it and open it again.
 */
#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Economy/Presents/PresentsEventManager.h"
#include "ScreenSupport/PopupScreen.h"
#include "Support/EventGame.h"
#include "Views/UI/Sprites/SpriteCollections.h"

#include <gtest/gtest.h>

#include <optional>

namespace vtl {
namespace {

using Localization::Literal;

class InfoPanelsPopupTest : public testing::Test, public engine::Subscriber {
protected:
    // A request without panels, of an event that runs.
    std::shared_ptr<InfoPanelsPopupRequest> Begin(std::string_view device = {}) {
        // The order matters: the event must run before the request can refer to it, and popups
        // that its start brings up are closed before the screen is made.
        game.StartWith({.type = "PresentsEvent", .name = "gingerbread-party"});
        game.Get<PopupManager>().CloseAllPopups(true);
        screen.emplace(*game.app, *game.model->GetGame(), device);
        return std::make_shared<InfoPanelsPopupRequest>("help", *game.Get<PresentsEventManager>().GetCurrentEvent(),
                                                        false);
    }

    tests::EventGame game;
    // Optional because the screen can be made only once the game runs. It is declared after the
    // game and so destroyed before it.
    std::optional<tests::PopupScreen> screen;
};

TEST_F(InfoPanelsPopupTest, ItHasItsButtonOnlyForPlayersOfTheLevel) {
    const auto help = Begin();
    // A request without panels has nothing to show and must not count as valid.
    EXPECT_FALSE(help->IsValid());
    const XPLevelRequirement level(game.Get<XPLevel>(), 3);
    int plays = 0;
    help->infoPanels.assign(3, {.text = Literal("Step"), .icon = GetSprite(UISpriteType::Alert)});
    // The request keeps only a pointer, so the requirement has to outlive its use. The fixture is
    // a Subscriber so that the callback can be tied to it.
    help->levelRequirement = &level;
    help->buttonCallback = {this, [&plays] { ++plays; }};
    screen->Open(help);
    EXPECT_FALSE(screen->IsShown("playButton"));
    EXPECT_EQ(screen->GetText("levelIcon"), "3");
    screen->PressBack();

    // The same request without the requirement now gets its button. A tap must both run the
    // callback and take the request away.
    help->levelRequirement = nullptr;
    screen->Open(help);
    EXPECT_EQ(screen->Find<engine::Component>("infoPanels").GetObject().GetChildren().size(), 3u);
    screen->Tap("playButton");
    EXPECT_EQ(plays, 1);
    EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested(help));
}

TEST_F(InfoPanelsPopupTest, ItLooksAsItShould) {
    using enum GradientFrameStyleType;
    const auto help = Begin("phone");
    const auto& building = *GetSection<BuildingPropertiesList>(*game.model->GetGame()).GetBuildingProperties("bakery");
    help->liveOpsEvent = game.Get<PresentsEventManager>().GetCurrentEvent()->GetLiveOpsEvent();
    // Each panel takes its picture from another source: an interface sprite, the sprite of a
    // currency, and a building reward with no icon.
    help->infoPanels = {{InfoPanel_Green, Literal("Tap the walkers with a balloon"), GetSprite(UISpriteType::WorldMap)},
                        {InfoPanel_Gold, Literal("Collect presents"), GetSprite(CurrencySprite{"Present"})},
                        {InfoPanel_Purple, Literal("Win buildings that nobody else in the world has"), nullptr,
                         BuildingReward::WithDefaultAccessory(building)}};
    help->bodyText = Literal("All your cranes are busy. Hire one more for a day, and the builders begin at once.");
    screen->Open(help);
    // The picture was set up with the "phone" device in Begin, so another device would need
    // another picture.
    screen->ExpectPicture("popup-help");
}

} // namespace
} // namespace vtl
