/*
 * Compares how many instances of the model classes are counted with how many a game should have,
 * after a first start, after a restart and with two counts falsified.
 */
#include "Model/Session/ModelHierarchy.h"

#include "Model/Core/Game/ModelCounter.h"
#include "Support/PlayedGame.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace vtl;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(ModelHierarchy, NamesWhatOutlivesItsGameOrIsMissing) {
    tests::PlayedGame played;
    EXPECT_THAT(FindMiscounts(*played.model->GetGame()), IsEmpty());
    played.model->StartGame();
    EXPECT_THAT(FindMiscounts(*played.model->GetGame()), IsEmpty());

    ModelCounter::RegisterInstance("Island");
    ModelCounter::UnregisterInstance("QuestsManager");
    EXPECT_THAT(FindMiscounts(*played.model->GetGame()),
                ElementsAre("Island: 15 instead of 14 to 14", "QuestsManager: 0 instead of 1 to 1"));
    // The counters are shared by the whole process, so both changes are undone for later tests.
    ModelCounter::UnregisterInstance("Island");
    ModelCounter::RegisterInstance("QuestsManager");
}
