/*
 * Runs ConflictResolver over a table of cloud states, set against one local state that varies only
 * in who signed it. Each row names just what differs from a cloud save that this phone pushed
 * itself.
 */
#include "Model/Services/CloudSave/ConflictResolver.h"

#include <gtest/gtest.h>

#include <optional>
#include <string>

using namespace vtl;

namespace {

TEST(ConflictResolverTest, OnlyWhatThisDevicePushedIsReplacedWithoutAQuestion) {
    using enum ConflictSolution;
    const struct {
        std::optional<std::string> signedBy = "alex";
        VTLGameVersion version{6, 3, 1};
        const char* city = "harbour";
        double secondsLater = 0;
        const char* pushedFrom = "phone";
        ConflictSolution solution;
    } cases[] = {
        {.solution = PickLocal},
        {.version = {6, 4, 0}, .solution = InvalidGameVersion},
        {.version = {7, 0, 0}, .city = "hills", .solution = InvalidGameVersion},
        {.version = {6, 3, 7}, .solution = PickLocal},
        {.version = {6, 2, 0}, .solution = PickLocal},
        {.version = {5, 9, 0}, .solution = PickLocal},
        {.signedBy = "robin", .solution = AskPlayer},
        {.signedBy = std::nullopt, .solution = AskPlayer},
        {.city = "hills", .solution = AskPlayer},
        {.secondsLater = 59, .solution = PickLocal},
        {.secondsLater = 61, .solution = AskPlayer},
        {.secondsLater = 59, .pushedFrom = "tablet", .solution = Unknown},
        {.secondsLater = -9000, .pushedFrom = "tablet", .solution = Unknown},
    };
    const engine::DateTime saved(2027, 3, 1);
    for (const auto& row : cases) {
        const LocalGameState local{row.signedBy, "harbour", "phone", {6, 3, 1}, saved};
        const CloudGameState cloud{
            "alex", "Alex", 7, row.version, row.city, row.pushedFrom, saved.AddSeconds(row.secondsLater)};
        EXPECT_EQ(ConflictResolver::Resolve(local, cloud), row.solution) << &row - cases;
    }
}

} // namespace
