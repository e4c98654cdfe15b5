/*
 * Evaluates curves and gradients at chosen times and compares them with values worked out by hand.
 * The first tests build curves in code and look between, before and after their keys; the last one
 * reads a curve and a gradient from the attributes of a template.
 */
#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Animation/ColorGradient.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class CurveHolder : public Component {
public:
    // In the template these fields are written without the underscore, as curve and gradient.
    FIELDS(Component, _curve, _gradient)
    AnimationCurve _curve;
    ColorGradient _gradient;
};

TEST(AnimationCurveTest, GoesSmoothlyFromKeyToKey) {
    const auto ease = AnimationCurve::EaseInOut(1, 10, 3, 20);
    EXPECT_FLOAT_EQ(ease.Evaluate(0), 10);
    // A quarter of the way from 1 to 3, so t = 0.25 in 3t² - 2t³, which is 0.15625 and gives
    // 11.5625.
    EXPECT_FLOAT_EQ(ease.Evaluate(1.5f), 10 + 10 * (3 * 0.0625f - 2 * 0.015625f));
    EXPECT_FLOAT_EQ(ease.Evaluate(9), 20);
    EXPECT_FLOAT_EQ(AnimationCurve::Linear(0, 0, 4, 8).Evaluate(1), 2);
    // Stands still for a while, then glides in.
    const AnimationCurve camera({{0, 0}, {1 / 3.f, 0, 0, 1}, {1, 1, 1, 1}});
    EXPECT_FLOAT_EQ(camera.Evaluate(0.2f), 0);
    // The middle between the last two keys. Their slopes are equal and cancel out there, which
    // leaves the mean of 0 and 1.
    EXPECT_NEAR(camera.Evaluate(2 / 3.f), 0.5f, 1e-5);
}

TEST(AnimationCurveTest, RepeatsAsItsWrapModeSays) {
    const std::vector<AnimationCurve::Key> straight{{0, 0, 1, 1}, {2, 2, 1, 1}};
    EXPECT_FLOAT_EQ(AnimationCurve(straight, WrapMode::Loop).Evaluate(4.5f), 0.5f);
    // The way back: 2.5 is 0.5 past the end at 2, so the curve is read at 1.5. A full round takes
    // 4, hence 0.5 for 4.5.
    EXPECT_FLOAT_EQ(AnimationCurve(straight, WrapMode::PingPong).Evaluate(2.5f), 1.5f);
    EXPECT_FLOAT_EQ(AnimationCurve(straight, WrapMode::PingPong).Evaluate(4.5f), 0.5f);
    EXPECT_FLOAT_EQ(AnimationCurve().Evaluate(3), 0);
    // A single key spans no time that could be repeated; its value holds everywhere.
    EXPECT_FLOAT_EQ(AnimationCurve({{1, 5}}, WrapMode::Loop).Evaluate(3), 5);
}

TEST(AnimationCurveTest, CurvesAndGradientsAreFieldsOfTemplates) {
    tests::TestApplication test;
    test.folder.Write("content/templates/x.xml", R"(<object name="x">
        <CurveHolder curve="0 0, 1 2, 2 2 0 0, PingPong" gradient="0 #ff0000, 1 #0000ff, 0.5 1, 1 0"/></object>)");
    TemplateLibrary library(test.application.GetContent(), test.application.GetScenes());
    library.GetRegistry().Add<CurveHolder>();
    const auto& holder = library.Instantiate<CurveHolder>("x", test.application.GetScenes().GetActiveScene());
    EXPECT_FLOAT_EQ(holder._curve.Evaluate(0.5f), 1);
    EXPECT_FLOAT_EQ(holder._curve.Evaluate(3.5f), 1);
    // Colours and opacities have keys of their own. At 0.75 the colour is three quarters of the
    // way from red to blue, the opacity half way from 1 at 0.5 to 0 at 1.
    EXPECT_EQ(holder._gradient.Evaluate(0.75f), Color(0.25f, 0, 0.75f, 0.5f));
    EXPECT_EQ(ColorGradient().Evaluate(0.3f), Color::White);
}

} // namespace
} // namespace engine
