/*
 * Checks archives by writing them to a temporary folder and reading them back as bytes.
 * MakeArchive supplies an archive of two entries, and ZipHelper::Read works on its bytes, not on
 * its path. The later tests leave a new archive unclosed or change the bytes, and expect the older
 * content or an Error.
 */
#include "Engine/Base/Error.h"
#include "Engine/Platform/Files.h"
#include "Engine/Platform/ZipHelper.h"
#include "Support/TemporaryFolder.h"

#include <gtest/gtest.h>

using engine::Error;
using engine::ZipHelper;

namespace {

std::string MakeArchive(const tests::TemporaryFolder& folder, std::string_view text) {
    const std::string path = folder.GetPath() + "/new/archive.zip";
    ZipHelper archive = ZipHelper::CreateNew(path);
    archive.Add("text.txt", text);
    archive.Add("empty", "");
    // Has to come before ReadFile, since the path gets its new content only on closing.
    archive.Close();
    return engine::ReadFile(path);
}

TEST(ZipHelperTest, ReadsWhatItWrote) {
    const tests::TemporaryFolder folder;
    const std::string text = "Caf\xC3\xA9 \xF0\x9F\x8F\xA0";
    const ZipHelper archive = ZipHelper::Read(MakeArchive(folder, text));
    EXPECT_EQ(archive.GetEntries().size(), 2u);
    EXPECT_EQ(archive.GetString("text.txt"), text);
    EXPECT_EQ(archive.GetBytes("empty"), "");
    EXPECT_THROW(archive.GetBytes("TEXT.txt"), Error);
}

TEST(ZipHelperTest, ReadsTextsOfOtherTools) {
    const tests::TemporaryFolder folder;
    using namespace std::string_view_literals;
    // The sv literals keep the zero bytes of the two UTF-16 texts; as plain C strings they would
    // end at the first one.
    for (const auto text : {"hi"sv, "\xEF\xBB\xBFhi"sv, "\xFF\xFEh\0i\0"sv, "\xFE\xFF\0h\0i"sv}) {
        EXPECT_EQ(ZipHelper::Read(MakeArchive(folder, text)).GetString("text.txt"), "hi");
    }
}

TEST(ZipHelperTest, AnOlderArchiveStaysUntilTheNewOneIsComplete) {
    const tests::TemporaryFolder folder;
    MakeArchive(folder, "old");
    const std::string path = folder.GetPath() + "/new/archive.zip";
    // This temporary is dropped without Close, so the path keeps the old archive.
    ZipHelper::CreateNew(path).Add("text.txt", "new");
    EXPECT_EQ(ZipHelper::Read(engine::ReadFile(path)).GetString("text.txt"), "old");
    EXPECT_THROW(ZipHelper::CreateNew(path + "/below-a-file.zip").Close(), Error);
}

// Whatever byte is wrong, the reader fails cleanly or gives some text.
TEST(ZipHelperTest, SurvivesDamagedArchives) {
    const tests::TemporaryFolder folder;
    const std::string good = MakeArchive(folder, std::string(1000, 'a'));
    const auto tryToRead = [](std::string bytes) {
        try {
            return ZipHelper::Read(std::move(bytes)).GetBytes("text.txt");
        } catch (const Error&) {
            return std::string();
        }
    };
    // Each round first inverts one byte, where some text or an Error will do, then cuts the
    // archive to its first i bytes, which must give the empty string.
    for (std::size_t i = 0; i < good.size(); ++i) {
        std::string bad = good;
        bad[i] = char(~bad[i]);
        tryToRead(bad);
        EXPECT_EQ(tryToRead(good.substr(0, i)), "");
    }
}

// Small archives can claim to hold more than any memory.
TEST(ZipHelperTest, RefusesEntriesThatAreTooLarge) {
    const tests::TemporaryFolder folder;
    std::string bytes = MakeArchive(folder, std::string(1000, 'a'));
    const std::size_t directory = bytes.find("PK\x01\x02");
    // Offset 24 of a central directory header holds the uncompressed size, little-endian, so the
    // entry of 1000 bytes now claims 0x7FFFFFFF.
    bytes.replace(directory + 24, 4, "\xFF\xFF\xFF\x7F");
    EXPECT_THROW(ZipHelper::Read(bytes).GetBytes("text.txt"), Error);
}

} // namespace
