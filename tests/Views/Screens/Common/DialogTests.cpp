/*
 * Runs dialogs through the real manager and its view, from the first line to a free screen. The
 * fixture joins the dialog layer to the popups, the input locks and the HUD of one scene, and the
 * endings of the dialogs write words into a shared string, so a test can check both which ending
 * ran and how often. Dialogs are started in the model and answered by taps or by direct calls on
 * the views, and the screen has to settle between the two.
 */
#include "Engine/Interface/CanvasGroup.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Dialogs/DialogManager.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "ScreenSupport/PopupScreen.h"
#include "Views/Screens/Common/Dialogs/DialogManagerView.h"
#include "Views/UI/Characters/CharacterImage.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class DialogTest : public testing::Test, public tests::PlayedGame {
protected:
    DialogTest() {
        auto& layer = screen.ShowCanvas("dialogs/layer");
        layer.GetComponent<DialogManagerView>()->Initialize(dialogs, popups, input, hud);
    }
    // Both endings only append to the record, so an ending that ran twice would show up as a
    // repeated word. With canLeave false the dialog offers neither the skip nor the quit button.
    void Start(DialogType type = DialogType::CatchingCrooks_Start, bool canLeave = true) {
        dialogs.StartDialog(type, {[this] { done += "finished "; }, canLeave, [this] { done += "quit "; }, canLeave});
        screen.Settle();
        screen.Settle();
    }
    // A dialog that has ended must give back all it took: the input of the island, the hidden
    // parts of the HUD and its own layer.
    void ExpectFreeScreen() {
        screen.Settle();
        screen.Settle();
        EXPECT_FALSE(dialogs.HasActiveDialog());
        EXPECT_FALSE(input.IsDisabled(InputHandlerFlags::IslandInput));
        EXPECT_TRUE(hud.GetHiddenRegions().IsEmpty());
        EXPECT_FALSE(screen.IsShown("dialogs"));
    }

    std::string done;
    // Must stay above input and hud, since members are initialised in the order of their
    // declaration and those two are looked up in this screen's scene.
    tests::PopupScreen screen{*this};
    DialogManager& dialogs = Get<DialogManager>();
    PopupManager& popups = Get<PopupManager>();
    InputDisableRequestHandler& input = *screen.GetScene().GetComponent<InputDisableRequestHandler>();
    HUDRegionUpdater& hud = *screen.GetScene().GetComponent<HUDRegionUpdater>();
};

TEST_F(DialogTest, DialogsAreToldLineByLineAndOneAfterTheOther) {
    Start();
    // The first dialog is still running, so this one has to wait for it. It can't be left, which
    // shows later in the missing quit button.
    Start(DialogType::CatchingCrooks_Success, false);
    EXPECT_TRUE(input.IsDisabled(InputHandlerFlags::IslandInput));
    EXPECT_EQ(hud.GetHiddenRegions(), HUDRegionFlags::All);
    EXPECT_TRUE(screen.GetText("dialogText").starts_with("Chief Barnaby here."));
    EXPECT_TRUE(screen.IsShown("skipButton"));

    auto& view = screen.Find<BaseDialogView>("full");
    // Two clicks with no time between them must not run past Jane's line and finish the dialog
    // unread.
    view.OnContinueClicked();
    view.OnContinueClicked();
    screen.Settle();
    EXPECT_EQ(screen.GetText("nameText"), "Jane");
    EXPECT_FALSE(screen.IsShown("skipButton"));

    screen.Tap("continueButton");
    EXPECT_EQ(done, "finished ");
    EXPECT_TRUE(screen.GetText("dialogText").starts_with("Well caught!"));
    EXPECT_FALSE(screen.IsShown("quitButton"));
    screen.Tap("continueButton");
    EXPECT_EQ(done, "finished finished ");
    ExpectFreeScreen();
}

TEST_F(DialogTest, APortraitWaitsBeforeItComesUnlessItJoinsATalk) {
    Start();
    auto& view = screen.Find<DialogCharacterView>("full/center");
    // After two frames of 0.05 seconds, so 0.1 seconds in all, a portrait that joins a talk has
    // begun to appear, while one that doesn't is still fully transparent. Settling here instead
    // would skip the wait that is being tested.
    for (const bool joins : {false, true}) {
        view.HideInstant();
        view.Initialize(dialogs.GetActiveDialog()->GetSettings().lines.front().GetTalkingCharacter(), true);
        view.ShowCharacter(joins);
        for (int frame = 0; frame < 2; ++frame) {
            app.clock.Advance(0.05);
            app.application.RunFrame();
        }
        EXPECT_EQ(screen.Find<engine::CanvasGroup>("full/center").GetAlpha() > 0, joins);
        screen.Settle();
        EXPECT_EQ(view.GetVisibilityState(), VisibilityStatus::Showing);
    }
}

TEST_F(DialogTest, FacesFollowTheWords) {
    const auto getPicture = [&] { return screen.Find<CharacterImage>("full/left/characterImage").GetSprite()->name; };
    Start();
    EXPECT_EQ(getPicture(), "character/police-chief-worried"); // the bank has been robbed
    screen.Tap("skipButton");
    Start(DialogType::CatchingCrooks_Success, false);
    EXPECT_EQ(getPicture(), "character/police-chief");
}

TEST_F(DialogTest, MoodsStandWithTextsThatThereAre) {
    for (const auto& entry : SpokenMoods::GetEntries()) {
        EXPECT_TRUE(Localization::ContainsKey(entry.key)) << entry.key;
    }
}

TEST_F(DialogTest, SkippingFinishesAndQuittingAsksFirst) {
    Start();
    screen.Tap("skipButton");
    Start();
    // Quitting opens a question, and its cancel button leaves the dialog running, so nothing is
    // added to the record until the second attempt is accepted.
    screen.Tap("quitButton");
    screen.Tap("cancelButton");
    EXPECT_EQ(done, "finished ");
    screen.Tap("quitButton");
    screen.Tap("acceptButton");
    EXPECT_EQ(done, "finished quit ");

    Start();
    screen.Tap("quitButton");
    // The dialog ends by skipping while the question is still open. Accepting the question
    // afterwards comes too late and must not add a "quit " for a dialog that has already finished.
    dialogs.GetActiveDialog()->SkipDialog();
    screen.Tap("acceptButton");
    EXPECT_EQ(done, "finished quit finished ");
    ExpectFreeScreen();
}

TEST_F(DialogTest, ADialogWaitsForPopupsAndTutorialsAndThenComesByItself) {
    screen.Open(std::make_shared<AboutUsPopupRequest>());
    Start();
    EXPECT_FALSE(dialogs.HasActiveDialog());
    screen.PressBack();
    screen.Settle();
    screen.Tap("skipButton");

    Get<TutorialIntermediary>().OnTutorialStarted(TutorialType::None);
    Start();
    EXPECT_EQ(done, "finished ");
    EXPECT_FALSE(dialogs.HasActiveDialog());
    // No settling is needed here: the end of the tutorial itself makes the waiting dialog active.
    Get<TutorialIntermediary>().OnTutorialStopped(TutorialType::None);
    EXPECT_TRUE(dialogs.HasActiveDialog());
}

TEST_F(DialogTest, ALineThatCannotBeShownEndsItsDialog) {
    // Changes a copy of the asset, so that the first line can still be shown and only the last has
    // a kind that no view suits. The exception is logged, yet the dialog still counts as finished
    // and frees the screen, or the player would be stuck.
    auto broken = *DialogSettingsAssetCollection::GetAsset(DialogType::CatchingCrooks_Start);
    broken.lines.back().visualisationType = DialogVisualisationType(7);
    DialogSettingsAssetCollection::UpdateAsset(DialogType::CatchingCrooks_Start,
                                               std::make_shared<DialogSettingsAsset>(broken));
    Start();
    screen.Tap("continueButton");
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "There are no suitable"));
    EXPECT_EQ(done, "finished ");
    ExpectFreeScreen();
}

} // namespace

} // namespace vtl
