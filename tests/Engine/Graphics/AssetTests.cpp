/*
 * Checks how settings and sprites are loaded from the content folder, from zip bundles and on
 * other threads. AssetTest writes a few settings files and registers the two libraries;
 * MakeArchive packs a bundle whose settings name a sprite from the same bundle. A bundle's assets
 * can be found while it lives, and what was loaded from it stays usable afterwards. Bundles that
 * are cut short, changed or ambiguous must not leave sprites behind in the library.
 */
#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"
#include "Engine/Graphics/AssetBundle.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Platform/ZipHelper.h"
#include "Engine/Scene/BackgroundLoad.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>
#include <zlib.h>

#include <thread>

namespace engine {
namespace {

// The type that the XML files are read into. Attributes fill the fields of the same name:
// next="summer" becomes a pointer to the settings of that name, and banner a sprite found by its
// name.
struct FairSettings {
    std::string title;
    std::shared_ptr<const Sprite> banner;
    std::shared_ptr<const FairSettings> next;
    RECORD_FIELDS(title, banner, next)
};

class AssetTest : public testing::Test {
protected:
    AssetTest() {
        test.folder.Write("content/settings/spring.xml", R"(<fair title="Spring" next="summer"/>)");
        test.folder.Write("content/settings/summer.xml", R"(<fair title="Summer"/>)");
        // The misspelt attribute is intended: a test expects it to be reported with file, line and
        // name.
        test.folder.Write("content/settings/wrong.xml", R"(<fair titel="Typo"/>)");
    }

    // An archive with settings and a sprite, and with settings that the game has already.
    std::string MakeArchive() {
        const std::string path = test.folder.GetPath() + "/winter.zip";
        auto zip = ZipHelper::CreateNew(path);
        zip.Add("settings/winter.xml", R"(<fair title="Winter" banner="winter/tree"/>)");
        zip.Add("settings/summer.xml", R"(<fair title="Stolen"/>)");
        zip.Add("art/winter.xml", R"(<atlas picture="winter.png" width="4" height="4" pixelsPerUnit="1">
            <sprite name="winter/tree" x="0" y="0" width="4" height="4"/></atlas>)");
        zip.Add("art/winter.png", EncodePng(Image(4, 4, Color32(1, 2, 3))));
        zip.Close();
        return ReadFile(path);
    }

    // Has to stand before the two libraries, because their initialisers use the application, and
    // members are initialised in the order of declaration.
    tests::TestApplication test;
    SpriteLibrary& sprites =
        test.application.AddService(std::make_unique<SpriteLibrary>(test.application.GetContent()));
    SettingsLibrary& settings = test.application.AddService(
        std::make_unique<SettingsLibrary>(test.application.GetContent(), test.application.GetScenes()));
};

TEST_F(AssetTest, SettingsAreSharedAndReferToEachOther) {
    const auto spring = settings.Get<FairSettings>("spring");
    EXPECT_EQ(spring->title, "Spring");
    // Comparing the pointers, not the titles, shows that a reference and a direct request lead to
    // one shared object.
    EXPECT_EQ(spring->next, settings.Get<FairSettings>("summer"));
    EXPECT_EQ(spring, settings.Get<FairSettings>("spring"));
    try {
        settings.Get<FairSettings>("wrong");
        FAIL();
    } catch (const Error& error) {
        EXPECT_STREQ(error.what(), "settings/wrong.xml:1: fair has no field 'titel'.");
    }
}

TEST_F(AssetTest, ABundleAddsToTheContentAsLongAsItLives) {
    const std::string archive = MakeArchive();
    const auto sum = std::uint32_t(crc32_z(0, reinterpret_cast<const Bytef*>(archive.data()), archive.size()));
    std::shared_ptr<const FairSettings> winter;
    {
        const AssetBundle bundle("winter", archive, sum);
        // Both names are listed, although the content already has a summer of its own.
        EXPECT_EQ(bundle.GetAllAssetNames(), (std::vector<std::string>{"summer", "winter"}));
        // Kept beyond the block on purpose, to see that settings, sprite and texture outlive the
        // bundle they came from.
        winter = bundle.LoadAsset<FairSettings>("winter");
        // A bundle answers for its own files and doesn't fall back to the rest of the content.
        EXPECT_FALSE(bundle.LoadAsset<FairSettings>("spring"));
        // The bundle's "Stolen" must not replace settings that the game has already.
        EXPECT_EQ(settings.Get<FairSettings>("summer")->title, "Summer");
    }
    EXPECT_EQ(winter->banner->texture->Load().At(0, 0), Color32(1, 2, 3));
    EXPECT_FALSE(sprites.Find("winter/tree"));
    EXPECT_THROW(AssetBundle("winter", archive, sum + 1), Error);
}

TEST_F(AssetTest, DamagedBundlesLeaveNothingBehind) {
    const std::string archive = MakeArchive();
    // A zip file has its directory at the end, so an archive cut at any of these lengths has lost
    // at least part of it. The first round passes an empty text.
    for (std::size_t length = 0; length < archive.size(); length += 37) {
        EXPECT_THROW(AssetBundle("winter", archive.substr(0, length)), Error);
    }
    for (std::size_t place = 0; place < archive.size(); place += 5) {
        std::string damaged = archive;
        // 0x55 has four bits set, so the XOR surely changes the byte. No checksum is passed here,
        // so loading may fail or succeed; both are accepted, as long as no other exception or
        // crash comes of it.
        damaged[place] = char(damaged[place] ^ 0x55);
        try {
            const AssetBundle bundle("winter", damaged);
            bundle.LoadAsset<FairSettings>("winter");
        } catch (const Error&) { // as it should be
        }
    }
    EXPECT_FALSE(sprites.Find("winter/tree"));
    test.log.messages.clear(); // what was wrong with each
}

// It could have one large file and thousands of empty ones, each of which would unpack the large one again.
TEST_F(AssetTest, ABundleThatNamesAFileTwiceIsRefused) {
    try {
        // Both names have ten characters, so the lengths and offsets stored in the archive still
        // hold after the replacement, and the doubled name is what gets it refused.
        AssetBundle("winter", ReplaceAll(MakeArchive(), "summer.xml", "winter.xml"));
        FAIL();
    } catch (const Error& error) {
        EXPECT_STREQ(error.what(), "Failed to load the bundle 'winter': it names a file twice.");
    }
}

TEST_F(AssetTest, LoadingInTheBackgroundEndsAtTheBeginningOfAFrame) {
    // The content is captured by value, so the function that runs in the background has a copy of
    // its own.
    BackgroundLoad<std::string> load(
        [content = test.application.GetContent()] { return content.Read("settings/spring.xml"); });
    BackgroundLoad<std::string> missing(
        [content = test.application.GetContent()] { return content.Read("settings/none.xml"); });
    int completed = 0;
    load.CompletedEvent.Subscribe([&completed] { ++completed; });
    // This holds even if the other thread has finished already, because no frame has begun since.
    EXPECT_FALSE(load.IsDone());
    // Yielding gives the loading threads time, and running a frame lets a finished load report its
    // end. Without the frames this loop would not come to an end.
    while (load.KeepWaiting() || missing.KeepWaiting()) {
        std::this_thread::yield();
        test.RunFrames();
    }
    EXPECT_EQ(completed, 1);
    EXPECT_TRUE(load.GetResult().starts_with("<fair"));
    EXPECT_FALSE(missing.HasSucceeded());
    // A failed load doesn't throw in the loop above; it ends without success and its exception
    // goes to the log.
    EXPECT_TRUE(test.log.Expect(LogType::Exception, "settings/none.xml"));
}

} // namespace
} // namespace engine
