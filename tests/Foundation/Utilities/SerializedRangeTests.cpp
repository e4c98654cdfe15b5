/*
 * Loads a component from a template to check that its ranges are read from text of the form "low ~
 * high" and that picks stay within them.
 */
#include "Engine/Base/Error.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Utilities/SerializedRange.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace {

class Ferry : public engine::Component {
public:
    // The attributes in the templates go without the leading underscore: delay fills _delay.
    // Blanks around the ~ are optional.
    FIELDS(engine::Component, _delay, _trips)

    vtl::SerializedFloatRange _delay;
    vtl::SerializedIntRange _trips;
};

TEST(SerializedRangeTest, IsSetByTemplates) {
    tests::TestApplication app;
    app.folder.Write("content/templates/ferry.xml", R"(<object><Ferry delay="1.5 ~ 4" trips="1~3"/></object>)");
    app.folder.Write("content/templates/wrong.xml", R"(<object><Ferry delay="1.5"/></object>)");
    auto& scenes = app.application.GetScenes();
    engine::TemplateLibrary library(app.application.GetContent(), scenes);
    library.GetRegistry().Add<Ferry>();

    const auto& ferry = *library.Instantiate("ferry", scenes.GetActiveScene()).GetComponent<Ferry>();
    for (int i = 0; i < 100; ++i) {
        const float delay = ferry._delay.PickRandom();
        EXPECT_TRUE(delay >= 1.5f && delay <= 4);
        // The upper bound is excluded for whole numbers, so 1~3 gives 1 or 2, while the fractional
        // range may reach its upper bound.
        EXPECT_LT(ferry._trips.PickRandom(), 3);
    }
    // A single number is no range, and the template is refused instead of being given a default.
    EXPECT_THROW(library.Instantiate("wrong", scenes.GetActiveScene()), engine::Error);
}

} // namespace
