/*
 * Feeds short texts to Model::Parse and checks what comes out and how it fails. One well-formed
 * model is read back in detail and also serves as the source of many damaged copies, while a table
 * of faulty texts pins the exact message for each mistake.
 */
#include "Engine/Graphics/Model.h"
#include "Support/Damage.h"
#include "Support/ErrorOf.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

namespace engine {
namespace {

// Each corner has seven numbers: three for its place, three for its normal and one more. Triangles
// count corners within their own part, so the roof starts again at 0. The roof also brings in
// negative, fractional and exponent notation.
constexpr const char* Tent = R"(part floor
corner 0 0 0 0 1 0 0.25
corner 4 0 0 0 1 0 0.25
corner 0 0 3 0 1 0 0.25
triangle 0 1 2
part roof
corner -1.5 4 0 0 0 -1 0.75
corner 5 4 0 0 0.6 -0.8 0.75
corner 2 8 1e-1 0 0 -1 0.75
triangle 2 1 0
end
)";

TEST(ModelTest, HasPartsOfCornersAndTriangles) {
    const Model tent = Model::Parse(Tent);
    ASSERT_EQ(tent.parts.size(), 2u);
    // The floor's farthest corner from the origin is (4, 0, 0), hence 4.
    EXPECT_EQ(tent.parts[0].radius, 4);
    EXPECT_EQ(tent.parts[1].name, "roof");
    EXPECT_EQ(tent.parts[1].corners[1].normal, Vector3(0, 0.6f, -0.8f));
    EXPECT_EQ(tent.parts[1].triangles, (std::vector<std::uint32_t>{2, 1, 0}));
}

TEST(ModelTest, TellsWhichLineIsWrong) {
    const std::pair<const char*, const char*> mistakes[] = {
        {"", "line 1: '' means nothing"},
        {"part a\n", "line 2: '' means nothing"},
        {"part a", "its end is missing"},
        {"corner 0 0 0 0 1 0 0\nend", "line 1: it belongs to no part"},
        {"part a\ncorner 0 0 0 0 1 0\nend", "line 2: 7 numbers are needed"},
        {"part a\ncorner 0 0 nan 0 1 0 0\nend", "line 2: 7 numbers are needed"},
        {"part a\ncorner 0 0 0 0 1 0 0 9\nend", "line 2: '9' is too much"},
        {"part a\ncorner 0 0 0 0 0 0 0\nend", "line 2: its surface faces nowhere"},
        {"part a\ncorner 0 0 0 0 1 0 0\ntriangle 0 0 1\nend", "line 3: there is no corner 1"},
        {"part a\ntriangle 0 -1 0\nend", "line 2: 3 numbers are needed"},
        {"part a\nround 7\nend", "line 2: 'round' means nothing"}};
    for (const auto& [text, problem] : mistakes) {
        EXPECT_EQ(tests::ErrorOf([text] { Model::Parse(text); }), problem) << text;
    }
}

// Whatever is read can be drawn.
TEST(ModelTest, DamagedFilesAreRefusedOrHarmless) {
    int refused = 0;
    tests::ForManyDamaged(Tent, [&refused](const std::string& text) {
        try {
            for (const Model::Part& part : Model::Parse(text).parts) {
                EXPECT_EQ(part.triangles.size() % 3, 0u);
                EXPECT_TRUE(std::ranges::all_of(
                    part.triangles, [&part](std::uint32_t corner) { return corner < part.corners.size(); }));
            }
        } catch (const Error&) {
            // Only Error counts as a refusal; any other exception leaves the lambda and fails the
            // test.
            ++refused;
        }
    });
    // Keeps the test from passing on damage that hardly ever reaches the parser's checks.
    EXPECT_GT(refused, 100);
}

} // namespace
} // namespace engine
