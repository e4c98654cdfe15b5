/*
 * Shows how Storage keeps a game in numbered files, Data1, Data2 and so on: when a new number
 * starts, which file is loaded, and what survives damage, a full disk or a killed process.
 * Constructing a Storage loads the newest usable file, so short-lived objects on the same folder
 * stand for separate starts of the game. The fixture's clock moves only by hand and decides when a
 * day is over. The crash test does without the fixture and saves from a child process.
 */
#include "Storage/Storage.h"

#include "Engine/Base/Error.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <csignal>
#include <random>

#include <poll.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using engine::LogType;
using testing::ElementsAre;
using vtl::HashState;
using vtl::Storage;
using vtl::StorageWarning;

namespace {

class StorageTest : public testing::Test {
protected:
    // The counter day goes on across calls, so SaveDays(2) and then SaveDays(1) end with 3. The
    // clock moves after each save and is left a day past the last one, so the next save starts
    // another file unless a test turns it back.
    void SaveDays(int count) {
        Storage storage(path);
        for (int i = 0; i < count; ++i) {
            storage.GetRoot().Set("Day", ++day);
            ASSERT_TRUE(storage.Save());
            app.clock.Advance(24 * 3600);
        }
    }
    std::vector<std::string> ListNames() const {
        std::vector<std::string> names;
        for (const auto& file : Storage::ListSaveFiles(path)) {
            names.push_back(file.substr(path.size() + 1));
        }
        return names;
    }
    int LoadDay() const { return Storage(path).GetRoot().Get("Day", 0); }
    void Damage(const std::string& name) {
        // Announces five entries but ends after the first key. The literal is split because the D
        // and a of "Day" would otherwise count as digits of the hex escape.
        files.Write(path + "/" + name, "{\x05$\x03"
                                       "Day");
    }

    tests::TestApplication app;
    engine::IFiles& files = app.application.GetFiles();
    std::string path = files.GetPersistentFolder() + "/Storage";
    int day = 0;
};

TEST_F(StorageTest, EachDayStartsAFileAndTheLastFourteenStay) {
    {
        Storage storage(path);
        EXPECT_EQ(storage.GetHashState(), HashState::NotGenerated);
        EXPECT_TRUE(storage.Save());
        app.clock.Advance(23 * 3600);
        EXPECT_TRUE(storage.Save());
        EXPECT_THAT(ListNames(), ElementsAre("Data1"));
        EXPECT_EQ(storage.GetUpdateTimestamp(), app.clock.utcNow);
        // The time is now 25 hours before the first save. Such a step starts a new file too, and
        // Data1 stays as it was.
        app.clock.Advance(-48 * 3600); // somebody sets the clock back
        EXPECT_TRUE(storage.Save());
        EXPECT_THAT(ListNames(), ElementsAre("Data1", "Data2"));
        app.clock.Advance(24 * 3600);
    }
    // Adds Data3 to Data16, which makes 16 files with the two from before. Fourteen may stay, so
    // Data1 and Data2 go. Data16 at the end also shows that the list is sorted by number and not
    // by letters.
    SaveDays(14);
    const auto names = ListNames();
    EXPECT_EQ(names.size(), Storage::OldVersionCount);
    EXPECT_EQ(names.front(), "Data3");
    EXPECT_EQ(names.back(), "Data16");
    EXPECT_EQ(app.application.GetPreferences().GetText("Storage_Data2"), "");
    EXPECT_EQ(LoadDay(), day);
}

TEST_F(StorageTest, OlderFilesTakeOverWhenNewerOnesAreDamaged) {
    SaveDays(11);
    Damage("Data11");
    Damage("Data10");
    // A name with something after the number must not get in the way of the real saves.
    files.Write(path + "/Data8 (copy)", "n");
    EXPECT_EQ(LoadDay(), 9);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "Failed to load file! Will try to load a backup!"));
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Data11: Unexpected end of stream."));
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Data10: Unexpected end of stream."));

    // What is played from here on wins, even if the damaged files can be read again some day.
    app.clock.Advance(-24 * 3600);
    const auto newest = files.Read(path + "/Data9");
    {
        // This game continues from Data9, yet its file needs a number above 11. With 10 or less,
        // the Data11 that becomes readable below would win over it, and day 100 would be lost.
        Storage storage(path);
        storage.GetRoot().Set("Day", 100);
        EXPECT_TRUE(storage.Save());
    }
    files.Write(path + "/Data11", newest);
    EXPECT_EQ(LoadDay(), 100);
    EXPECT_EQ(files.Read(path + "/Data9"), newest);
    // The Storage in the block above met the damaged files as well and logged them once more.
    app.log.messages.clear();
}

TEST_F(StorageTest, PlayingGoesOnFromABackupThatWasRenamed) {
    SaveDays(3);
    // The number in the name decides, so Data7 with day 2 is loaded before Data3 with day 3. The
    // save that follows must not be numbered below 7, or it would never be loaded.
    files.Replace(path + "/Data2", path + "/Data7");
    app.clock.Advance(-24 * 3600);
    {
        Storage storage(path);
        EXPECT_EQ(storage.GetRoot().Get("Day", 0), 2);
        storage.GetRoot().Set("Day", 100);
        EXPECT_TRUE(storage.Save());
    }
    EXPECT_EQ(LoadDay(), 100);
}

TEST_F(StorageTest, AFileWhoseNumberLeavesNoRoomForAnotherDoesntTakeOver) {
    SaveDays(2);
    // This is the largest signed 64-bit number, so no next one could be formed from it. The file
    // holds day 1, and loading it would show.
    files.Write(path + "/Data9223372036854775807", files.Read(path + "/Data1"));
    SaveDays(1);
    EXPECT_EQ(LoadDay(), 3);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "Unable to parse fileVersion of Data9223372036854775807"));
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Unable to parse fileVersion of Data9223372036854775807"));
    app.log.ForgiveErrors(); // the folder is looked through at every save
}

TEST_F(StorageTest, ADamagedSaveStaysWhenThereIsNoOther) {
    SaveDays(1);
    Damage("Data1");
    const auto damaged = files.Read(path + "/Data1");
    Storage storage(path);
    EXPECT_TRUE(storage.Save());
    EXPECT_EQ(files.Read(path + "/Data1"), damaged);
    EXPECT_THAT(ListNames(), ElementsAre("Data1", "Data2"));
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Data1: Unexpected end of stream."));
}

TEST_F(StorageTest, KnowsWhoseFileItLoads) {
    SaveDays(1);
    EXPECT_EQ(Storage(path).GetHashState(), HashState::Match);
    const auto bytes = files.Read(path + "/Data1");
    // A single added byte is enough to make the hash differ.
    files.Write(path + "/Data1", bytes + " ");
    EXPECT_EQ(Storage(path).GetHashState(), HashState::Mismatch);
    // Hashes belong to file names: Data2 has the very bytes of Data1, but none was stored for it.
    files.Write(path + "/Data2", bytes);
    EXPECT_EQ(Storage(path).GetHashState(), HashState::NotFound);
}

TEST_F(StorageTest, AFullDiskKeepsTheLastGoodSaveAndIsNamed) {
    SaveDays(1);
    const auto before = files.Read(path + "/Data1");
    Storage storage(path);
    storage.GetRoot().Set("Day", 2);
    storage.GetRoot().Set("Letter", std::string(100'000, 'x'));

    // The system lets files grow to 64 KB only, and refuses the rest like a full disk.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit unlimited{};
    getrlimit(RLIMIT_FSIZE, &unlimited);
    // The hard limit has to stay as it is, since a process without special rights could not raise
    // it again.
    const rlimit small{65'536, unlimited.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    const bool isSaved = storage.Save();
    // The limit holds for the whole process, so it is lifted before anything else needs to write.
    // The 100,000 letters were well above it.
    setrlimit(RLIMIT_FSIZE, &unlimited);

    EXPECT_FALSE(isSaved);
    EXPECT_EQ(storage.GetStorageWarning(), StorageWarning::DiskFull);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "Unable to save dictionary to"));
    EXPECT_EQ(files.Read(path + "/Data1"), before);
    EXPECT_FALSE(files.Exists(path + "/tmp_Data1"));
    EXPECT_EQ(LoadDay(), 1);
    // The object still has day 2 in memory, so saving again is all it takes once there is room,
    // and that also clears the warning.
    EXPECT_TRUE(storage.Save());
    EXPECT_EQ(storage.GetStorageWarning(), StorageWarning::None);
    EXPECT_EQ(LoadDay(), 2);
}

TEST_F(StorageTest, SaysWhatElseKeepsItFromSaving) {
    files.Write(path, "a file where the folder should be");
    Storage storage(path);
    EXPECT_FALSE(storage.Save());
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Unable to save dictionary to"));
    EXPECT_EQ(storage.GetStorageWarning(), StorageWarning::Unknown);

    files.Delete(path);
    EXPECT_TRUE(storage.Save());
    files.Delete(path + "/Data1");
    files.CreateFolder(path + "/Data1"); // can't be replaced by a file
    EXPECT_FALSE(storage.Save());
    EXPECT_TRUE(app.log.Expect(LogType::Error, "Unable to save dictionary to"));
    EXPECT_EQ(storage.GetStorageWarning(), StorageWarning::Unknown);

    const engine::FileError refused(engine::FileProblem::AccessRefused, "");
    EXPECT_EQ(vtl::GetStorageWarning(refused), StorageWarning::CreateDirectoryUnauthorizedException);
    const engine::FileError full(engine::FileProblem::DiskFull, "");
    // The full disk is wrapped as the cause of another error here and has to be found inside it.
    EXPECT_EQ(vtl::GetStorageWarning(engine::Error("", std::make_exception_ptr(full))), StorageWarning::DiskFull);
}

// Saves counters as fast as it can and reports each one that was saved. Never returns.
[[noreturn]] void SaveForever(const std::string& folder, int report) {
    auto ownedClock = std::make_unique<tests::TestClock>();
    // The application takes over the clock, and this pointer stays valid because the application
    // lives as long as the loop.
    auto* const clock = ownedClock.get();
    engine::Application application({.clock = std::move(ownedClock),
                                     .files = std::make_unique<engine::DiskFiles>(folder, folder + "/cache"),
                                     .device = std::make_unique<tests::TestDevice>(),
                                     .contentFolder = folder,
                                     .randomSeed = 1});
    Storage storage(folder + "/Storage");
    // Each child gets a new clock. Without this step, time would run backwards from one round to
    // the next, which starts a new file.
    clock->utcNow = std::max(clock->utcNow, storage.GetUpdateTimestamp());
    for (int counter = storage.GetRoot().Get("First", 0) + 1;; ++counter) {
        // Eight saves make a day, so a kill can hit the replacing of a file as well as the start
        // of a new one.
        clock->Advance(3 * 3600);
        storage.GetRoot().Set("First", counter);
        // First and Last enclose a text whose length follows from the counter: 73 gives 23,000
        // letters. A mix of two saves would not fit together.
        storage.GetRoot().Set("City", std::string(std::size_t(counter % 50 * 1000), 'x'));
        storage.GetRoot().Set("Last", counter);
        // Reports only after Save has succeeded, so each number in the pipe stands for a finished
        // save. _exit skips the cleanup that the child inherited from the test process.
        if (!storage.Save() || write(report, &counter, sizeof counter) != sizeof counter) {
            _exit(1);
        }
    }
}

TEST(StorageCrash, AGameThatIsKilledWhileSavingLosesNothing) {
    const tests::TemporaryFolder folder;
    std::mt19937 random(7);
    int saved = 0;
    for (int round = 0; round < 25; ++round) {
        int channel[2];
        ASSERT_EQ(pipe(channel), 0);
        const pid_t child = fork();
        if (child == 0) {
            close(channel[0]);
            SaveForever(folder.GetPath(), channel[1]);
        }
        // As long as the parent kept its own writing end open, the loop that empties the pipe
        // would never see its end.
        close(channel[1]);
        // Not before its first save, so that every round gets on.
        const int before = saved;
        ASSERT_EQ(read(channel[0], &saved, sizeof saved), sizeof saved);
        EXPECT_GT(saved, before);
        usleep(random() % 20'000);
        kill(child, SIGKILL);
        int status = 0;
        // Once this returns, the child can't change the folder any more. A child that failed to
        // save has ended through _exit and is caught by the check below.
        waitpid(child, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status)) << "The child ended by itself.";
        // Reports sent before the kill are still in the pipe, and the last one counts. At the end
        // of the pipe, read leaves saved as it is.
        while (read(channel[0], &saved, sizeof saved) == sizeof saved) {
        }
        close(channel[0]);

        tests::TestApplication app;
        Storage storage(folder.GetPath() + "/Storage");
        const auto& root = storage.GetRoot();
        const int first = root.Get("First", 0);
        EXPECT_GE(first, saved);
        EXPECT_LE(first, saved + 1); // the last one may have been written and not yet reported
        EXPECT_EQ(root.Get("Last", 0), first);
        EXPECT_EQ(root.Get("City", "").size(), first % 50 * 1000);
        // The next child goes on from the number on disk, so its first report is higher than this.
        saved = first;
    }
}

} // namespace
