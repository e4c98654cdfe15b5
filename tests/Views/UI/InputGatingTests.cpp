/*
 * Checks how input is switched off and on for several reasons at once. The gate keeps the requests
 * and tells registered handlers, here a camera that only records its state, when they are blocked
 * or free. Locks do the same for as long as their owner keeps them, and InputFilters is a separate
 * check that asks objects of one type for permission.
 */
#include "Model/Core/Input/InputFilters.h"
#include "Support/TestApplication.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

struct CameraInput : engine::Subscriber, IInputHandler {
    InputHandlerFlags GetFlags() const override { return InputHandlerFlags::IslandCamera; }
    void EnableInput() override { isEnabled = true; }
    void DisableInput() override { isEnabled = false; }

    bool isEnabled = true;
};

class InputGatingTest : public testing::Test, public tests::TestApplication {
protected:
    static constexpr InputDisableRequest Tutorial{InputDisableRequestSource::Tutorial,
                                                  InputHandlerFlags::IslandTutorial};
    static constexpr InputDisableRequest Dialog{InputDisableRequestSource::Dialog, InputHandlerFlags::All};

    InputDisableRequestHandler& gate =
        application.GetScenes().CreateObject("gate").AddComponent<InputDisableRequestHandler>();
    CameraInput camera;
};

TEST_F(InputGatingTest, InputComesBackWhenTheLastReasonIsGone) {
    gate.RequestDisableInput(Tutorial);
    // The same request made twice counts once, so a single RequestEnableInput takes it back below.
    gate.RequestDisableInput(Tutorial);
    // A handler that registers while it is blocked is disabled straight away.
    gate.RegisterInputHandler(camera);
    EXPECT_FALSE(camera.isEnabled);

    gate.RequestDisableInput(Dialog);
    gate.RequestDisableInput({InputDisableRequestSource::RoadBuilder, InputHandlerFlags::IslandInput});
    gate.RequestEnableInput(Tutorial);
    EXPECT_FALSE(camera.isEnabled);
    // False withdraws the request. The one from RoadBuilder still stands, but its flags do not
    // cover the camera.
    gate.ToggleInput(Dialog, false);
    EXPECT_TRUE(camera.isEnabled);

    gate.RequestDisableInput(Dialog);
    // A handler that leaves is enabled again, even though the dialog still blocks.
    gate.UnregisterInputHandler(camera);
    EXPECT_TRUE(camera.isEnabled);
}

TEST_F(InputGatingTest, LocksEndWithTheirOwnersAndMayOutliveTheScene) {
    gate.RegisterInputHandler(camera);
    // Unlike requests, locks with equal contents count separately, so both must go.
    InputLock first = gate.Lock(Dialog), second = gate.Lock(Dialog);
    first.reset();
    EXPECT_FALSE(camera.isEnabled);
    second.reset();
    EXPECT_TRUE(camera.isEnabled);

    first = gate.Lock(Dialog);
    // The gate is gone before the lock, which is released only when the test ends and must cope
    // with that.
    gate.GetObject().Destroy();
    RunFrames();
}

TEST(InputFiltersTest, OneFilterOfTheKindThatSaysNoIsEnough) {
    struct Doorman : engine::Subscriber, IInputFilter {
        bool allows = true;
    };
    struct Other : engine::Subscriber, IInputFilter {};
    InputFilters filters;
    const auto isAllowed = [&] {
        return filters.IsInteractionAllowed<Doorman>([](const Doorman& doorman) { return doorman.allows; });
    };
    Other other;
    filters.RegisterInputFilter(other);
    EXPECT_FALSE(filters.HasFilter<Doorman>());

    Doorman kind;
    auto strict = std::make_unique<Doorman>();
    strict->allows = false;
    filters.RegisterInputFilter(kind);
    filters.RegisterInputFilter(*strict);
    EXPECT_FALSE(isAllowed());
    // A filter that is destroyed drops out without being deregistered.
    strict.reset();
    EXPECT_TRUE(isAllowed());
    filters.DeregisterInputFilter(kind);
    EXPECT_FALSE(filters.HasFilter<Doorman>());
}

} // namespace
} // namespace vtl
