/*
 * Damages the stored state of a built-up city and checks that the game still opens on it and takes
 * touches. Each round builds and saves a city, spoils that save in the same folder, and then plays
 * a script on it in a new game. The round number is the seed of the damage, so a failing round can
 * be repeated, and the trace shows what was changed.
 */
#include "ScreenSupport/ScriptedGame.h"
#include "Storage/StorageController.h"
#include "Support/Damage.h"
#include "Support/PlayedCity.h"
#include "Support/PopupAnswer.h"
#include "Support/TownPlanner.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <random>
#include <string>

namespace {

using engine::DateTime;

std::string SpoilSave(const std::string& folder, DateTime now, unsigned seed) {
    const tests::TestApplication app({.data = folder, .content = VTL_CONTENT, .utcNow = now});
    vtl::StorageController storage;
    storage.Migrate();
    std::mt19937 random(seed);
    engine::ValueNode& root = *storage.GetGameRoot().GetInternalDictionary();
    // Copied before the damage and put back after it, so the spoiling never alters the migration
    // version.
    const engine::Value version = *root.Find("_migration_version_");
    std::string changes = tests::SpoilCity(root, random);
    root.Set("_migration_version_", version);
    storage.Save(vtl::SaveContext::ForceSave);
    return changes;
}

// Nobody is locked out for good: the city opens on the screen, takes touches, and does so again after a restart.
TEST(DamagedSaveTest, ItsPlayerStillGetsIntoTheCity) {
    const char* wanted = std::getenv("VTL_FUZZ_ROUNDS");
    const int rounds = wanted ? std::atoi(wanted) : 6;
    for (int round = 0; round < rounds; ++round) {
        tests::PlayedCity city;
        {
            const tests::PopupAnswer answer(city.Get<vtl::PopupManager>());
            city.game->ReachLevel(20);
            tests::TownPlanner(*city.game->model->GetGame(), 1).BuildTown(1);
        }
        city.Save();
        // Read before the reset, which destroys the clock together with the game.
        const DateTime now = city.game->app.clock.utcNow;
        city.game.reset();
        SCOPED_TRACE(SpoilSave(city.folder.GetPath(), now, unsigned(round)));

        vtl::Options options;
        options.dataFolder = city.folder.GetPath();
        options.server = "none";
        options.now = now.AddMinutes(1);
        tests::ScriptedGame game(options);
        game.Play("tolerate \" \" \n begin \n monkey 10 10s \n restart \n begin");
    }
}

} // namespace
