/*
 * Checks a single save file, the autosaver that keeps writing it and the dictionary type that both
 * fill, mostly on the files of a test application. LoadCount reads the disk afresh through
 * TryLoad, so it shows what was saved and not what an open SaveFile holds. The autosave test
 * counts calls of Serialize, as each raises count by one.
 */
#include "Storage/SaveGame/AutoSaver.h"

#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using engine::LogType;
using vtl::SaveGame::SaveError;
using vtl::SaveGame::SaveFile;

namespace {

class SaveFileTest : public testing::Test {
protected:
    int LoadCount() { return SaveFile::TryLoad(path).GetRoot().Get("Count", 0); }

    tests::TestApplication app;
    engine::IFiles& files = app.application.GetFiles();
    std::string path = files.GetPersistentFolder() + "/Package/state.dat";
};

TEST_F(SaveFileTest, KeepsItsRootAndStartsOverWhenItIsDamaged) {
    auto file = SaveFile::TryLoad(path);
    EXPECT_EQ(file.GetError(), SaveError::None);
    file.GetRoot().Set("Count", 3);
    EXPECT_EQ(file.Save(), SaveError::None);
    EXPECT_EQ(LoadCount(), 3);

    files.Replace(path, path + "_back"); // as an older version left it when it was killed
    EXPECT_EQ(LoadCount(), 3);

    files.Write(path, "n");
    // The n reads as null, which is no dictionary, so the load is refused. The open file keeps its
    // root with the 3 and can save it again.
    EXPECT_EQ(file.Load(), SaveError::Unknown);
    EXPECT_TRUE(app.log.Expect(LogType::Warning, "Stream doesn't start with root dictionary."));
    EXPECT_EQ(file.GetRoot().Get("Count", 0), 3);
    EXPECT_EQ(SaveFile::TryLoad(path).GetError(), SaveError::Unknown);
    EXPECT_EQ(file.Save(), SaveError::None);
    EXPECT_EQ(LoadCount(), 3);
}

TEST_F(SaveFileTest, SavesRegularlyAndAtEveryPause) {
    struct Package : vtl::SaveGame::IStorageController {
        explicit Package(const std::string& path) : file(SaveFile::New(path)) {}
        SaveFile& Serialize() override {
            file.GetRoot().Set("Count", ++count);
            return file;
        }
        SaveFile file;
        int count = 0;
    } package(path);
    auto saver = std::make_unique<vtl::SaveGame::AutoSaver>(package, "Package", 10);

    // With a period of 10 seconds nothing is saved at 9, and two saves are done by 21. The pause
    // adds the third at once, and the next timed one comes between 9 and 11 seconds after
    // resuming.
    app.RunSeconds(9);
    EXPECT_EQ(package.count, 0);
    app.RunSeconds(12);
    EXPECT_EQ(LoadCount(), 2);
    app.application.SetPaused(true);
    EXPECT_EQ(LoadCount(), 3);
    app.application.SetPaused(false);
    app.RunSeconds(9);
    EXPECT_EQ(package.count, 3);
    app.RunSeconds(2);
    EXPECT_EQ(package.count, 4);
    app.application.Quit();
    EXPECT_EQ(LoadCount(), 5);
    saver->Release();
    app.RunSeconds(11);
    app.application.SetPaused(true);
    EXPECT_EQ(package.count, 5);
    saver.reset();
    EXPECT_TRUE(app.log.messages.empty());
}

TEST(SaveObjectTest, ReadingChangesNothingAndForgivesAnotherKind) {
    vtl::SaveGame::SaveObject object;
    // A missing child comes back as a dictionary that isn't attached, so only the Set below stores
    // it.
    auto child = object.GetStorageDict("Child");
    EXPECT_FALSE(object.Contains("Child"));
    object.Set("Child", child);
    object.Set("Number", 5);
    EXPECT_EQ(ToText(object), "{Child:{},Number:5}");
    EXPECT_TRUE(object.TryGet("Child"));
    EXPECT_FALSE(object.TryGet("Number"));
}

} // namespace
