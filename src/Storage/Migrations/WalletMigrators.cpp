/*
 * Rewrites the experience points kept in a saved game's value tree, in place. GetLevel and GetXP
 * give nothing when a storage or value is missing, and the steps then leave the points alone.
 * SetXP writes into a storage that has to exist, so each step reads or looks up that storage
 * first.
 */
#include "Engine/Base/Decimal.h"
#include "Storage/Migrations/ExperienceCurves.h"
#include "Storage/Migrations/GameMigrators.h"
#include "Storage/Migrations/MigratorUtilities.h"

#include <iterator>

namespace vtl {
namespace {

using engine::Decimal;
using engine::ValueNode;

constexpr std::string_view XPKey = "XP";

std::optional<std::int32_t> GetLevel(ValueNode& root) {
    const auto* level = MigratorTryGetStorage(root, {"XPLevel"});
    return level ? MigratorTryGetValue<std::int32_t>(*level, "Level") : std::nullopt;
}

// One of the wallet's sums of experience points: "Balance", "Earned" or "Spent".
std::optional<std::int64_t> GetXP(ValueNode& root, std::string_view sum) {
    const auto* currencies = MigratorTryGetStorage(root, {"Balance", sum});
    return currencies ? MigratorTryGetValue<std::int64_t>(*currencies, XPKey) : std::nullopt;
}

void SetXP(ValueNode& root, std::string_view sum, std::int64_t points) {
    MigratorTryGetStorage(root, {"Balance", sum})->Set(XPKey, points);
}

} // namespace

// Whoever had a share of a level's points has the same share of the new ones.
void GameMigratorVersion05(ValueNode& root) {
    const auto level = GetLevel(root);
    const auto points = GetXP(root, "Balance");
    const auto row = level.value_or(0) - std::int64_t(FirstChangedLevel);
    if (row >= 0 && !points) {
        MigratorCreateDebugUtility(MigratorContext::Game, 5).LogWarning("The wallet has no experience points.");
    }
    // The next row is needed too, because its start is the end of the level's span. Points at the
    // last row of the curves therefore stay as they are.
    if (!level || !points || row < 0 || row + 1 >= std::ssize(ExperienceCurves)) {
        return;
    }
    const auto& from = ExperienceCurves[row];
    const auto& to = ExperienceCurves[row + 1];
    // If a level ran from 100 to 200 and now runs from 1000 to 3000, 150 points are a share of
    // 0.5, which gains 1000 and ends at 2000.
    const auto share = (Decimal(*points) - Decimal(from.before)) / Decimal(to.before - from.before);
    const auto gained = (Decimal(to.after - from.after) * share).Truncate();
    SetXP(root, "Balance", from.after + gained.ToInt64());
}

void GameMigratorVersion06(ValueNode& root) {
    constexpr std::int32_t LevelToFix = 382;
    constexpr std::int64_t Level382FromXP = 8234841000, Level382ToXP = 8624841000;
    const auto points = GetXP(root, "Balance");
    if (points && GetLevel(root).value_or(0) >= LevelToFix) {
        // Shifts by 390000000, so the distance from the start of the level is kept: 8234841100
        // becomes 8624841100.
        SetXP(root, "Balance", *points + Level382ToXP - Level382FromXP);
    }
}

void GameMigratorVersion07(ValueNode& root) {
    if (auto* wallet = MigratorTryGetStorage(root, {"Balance"})) {
        wallet->Remove("RegisteredCurrencies");
    }
}

void GameMigratorVersion08(ValueNode& root) {
    constexpr std::int32_t MinLevelToFix = 313;
    const auto points = GetXP(root, "Balance");
    // "Earned" must already have points, while for "Spent" the storage is enough and missing
    // points count as zero. With 900 in the balance and 100 spent, 1000 were earned.
    if (points && GetXP(root, "Earned") && MigratorTryGetStorage(root, {"Balance", "Spent"}) &&
        GetLevel(root).value_or(0) >= MinLevelToFix) {
        SetXP(root, "Earned", *points + GetXP(root, "Spent").value_or(0));
    }
}

} // namespace vtl
