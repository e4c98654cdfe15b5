/*
 * Checks file access and saved preferences on a real disk, inside a temporary folder made anew for
 * each test. Errors are compared by the kind of problem they carry, and preferences are saved and
 * read back by a second object, as after a restart.
 */
#include "Engine/Platform/Files.h"
#include "Engine/Platform/Preferences.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::DiskFiles;
using engine::FileError;
using engine::FileProblem;
using engine::Preferences;

namespace {

// Other also stands for no error at all, so expecting any different problem fails when the action
// succeeds.
FileProblem ProblemOf(const std::function<void()>& action) {
    try {
        action();
    } catch (const FileError& error) {
        return error.GetProblem();
    }
    return FileProblem::Other;
}

class FilesTest : public testing::Test {
protected:
    tests::TestLog log;
    tests::TemporaryFolder folder;
    // Members are built in this order: the files need the folder, and the path needs the files.
    DiskFiles files{folder.GetPath() + "/data", folder.GetPath() + "/cache"};
    std::string path = files.GetPersistentFolder() + "/file";
};

TEST_F(FilesTest, SaysWhatWentWrong) {
    EXPECT_EQ(ProblemOf([&] { files.Read(path); }), FileProblem::NotFound);
    files.WriteNew(path, "a");
    EXPECT_EQ(ProblemOf([&] { files.WriteNew(path, "b"); }), FileProblem::AlreadyExists);
    EXPECT_EQ(files.Read(path), "a");
    // On Linux this device refuses every write as if the disk were full.
    EXPECT_EQ(ProblemOf([&] { files.Write("/dev/full", "a"); }), FileProblem::DiskFull);
}

TEST_F(FilesTest, AFolderThatCannotBeListedIsNamedUnlessItIsMissing) {
    EXPECT_TRUE(files.List(path, {}).empty());
    files.Write(path, "no folder");
    EXPECT_TRUE(files.List(path, {}).empty());
    EXPECT_TRUE(log.Expect(engine::LogType::Warning, "Unable to get files from " + path));
}

TEST_F(FilesTest, OneGameAtATimeClaimsAFolder) {
    {
        DiskFiles first(files.GetPersistentFolder(), files.GetTemporaryFolder());
        first.ClaimFolder();
        // The claim is held by the first object and ends with its scope, after which the same
        // folder can be claimed.
        EXPECT_EQ(ProblemOf([&] { files.ClaimFolder(); }), FileProblem::AccessRefused);
    }
    files.ClaimFolder();
}

TEST_F(FilesTest, PreferencesOutliveTheApplicationAndADamagedFile) {
    {
        Preferences preferences(files, path);
        preferences.SetInt("level", -3);
        preferences.SetBool("music", true);
        preferences.SetText("name", "Zoë \"Z\"\n");
        preferences.Save();
    }
    {
        Preferences preferences(files, path);
        EXPECT_EQ(preferences.GetInt("level"), -3);
        EXPECT_TRUE(preferences.GetBool("music"));
        EXPECT_EQ(preferences.GetText("name"), "Zoë \"Z\"\n");
        // The value was saved as a number, so asking for text gives the default.
        EXPECT_EQ(preferences.GetText("level", "other type"), "other type");
    }
    files.Write(path, "{\"level\":");
    Preferences preferences(files, path);
    EXPECT_EQ(preferences.GetInt("level", 7), 7);
    EXPECT_TRUE(log.Expect(engine::LogType::Exception, ""));
    // The damaged content is kept under another name instead of being lost.
    EXPECT_EQ(files.Read(path + ".unreadable"), "{\"level\":");
}

} // namespace
