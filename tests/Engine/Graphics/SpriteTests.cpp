/*
 * Follows pictures from encoded bytes to sprites: PNG round trips and damaged files, changes to a
 * texture's pixels, and atlases that name parts of a picture. MakeImage supplies the same small
 * picture to most tests. The library tests write atlas files first and construct a SpriteLibrary
 * afterwards, because it reads the lists when it is constructed.
 */
#include "Engine/Base/Error.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Every pixel is different, since red grows with x and green with y. The largest values, 195, 190
// and 239, fit a byte, so nothing wraps. Alpha is never full, so a loss of it would show as well.
Image MakeImage() {
    Image image(40, 20);
    for (int y = 0; y < 20; ++y) {
        for (int x = 0; x < 40; ++x) {
            image.At(x, y) = Color32(std::uint8_t(x * 5), std::uint8_t(y * 10), 7, std::uint8_t(x + 200));
        }
    }
    return image;
}

TEST(ImageTest, APictureSurvivesPng) {
    const Image image = MakeImage();
    const Image copy = DecodeImage(EncodePng(image));
    EXPECT_EQ(copy.width, 40);
    EXPECT_EQ(copy.pixels, image.pixels);
}

TEST(ImageTest, DamagedPicturesAreRefused) {
    const std::string png = EncodePng(MakeImage());
    std::string huge = png;
    // A PNG has 8 bytes of signature, then 4 of length and 4 of chunk type, so width and height
    // stand at bytes 16 and 20. Both become 2147483647, a size for which no memory should be
    // asked.
    huge.replace(16, 8, std::string("\x7F\xFF\xFF\xFF\x7F\xFF\xFF\xFF", 8));
    // The cut at 20 falls between width and height in the header; the last two begin like a JPEG
    // but have no picture.
    for (const auto& bytes : {std::string(), std::string("GIF89a"), png.substr(0, 20), png.substr(0, 60), huge,
                              std::string("\xFF\xD8\xFF"), "\xFF\xD8" + std::string(100, '\xFF')}) {
        EXPECT_THROW(DecodeImage(bytes), Error) << bytes.size();
    }
}

TEST(TextureTest, PixelsOutsideAreCutOff) {
    Texture texture("t", Image(8, 8));
    // Covers columns -2 to 1 and rows 6 to 9, of which only columns 0 and 1 and rows 6 and 7 lie
    // inside. So (1, 7) is painted and (2, 7) stays clear.
    texture.SetPixels(-2, 6, Image(4, 4, Color32(9, 9, 9)));
    texture.SetPixel(20, 1, Color32());
    EXPECT_EQ(texture.GetPixels().At(1, 7), Color32(9, 9, 9));
    EXPECT_EQ(texture.GetPixels().At(2, 7), Color32(Color::Clear));
    const auto rows = texture.TakeChangedRows();
    // The end is exclusive, so rows 6 and 7 changed. Row 1 is missing because the pixel at x = 20
    // was dropped.
    EXPECT_EQ(rows.begin, 6);
    EXPECT_EQ(rows.end, 8);
    // Taking the rows also resets them, so a second call finds nothing.
    EXPECT_EQ(texture.TakeChangedRows().end, 0);
}

class SpriteLibraryTest : public testing::Test {
protected:
    SpriteLibraryTest() {
        test.folder.Write("content/art/city.png", EncodePng(MakeImage()));
        test.folder.Write("content/art/city.xml", R"(<atlas picture="city.png" width="40" height="20" pixelsPerUnit="2">
            <sprite name="city/shop" x="4" y="2" width="20" height="10" pivotX="0.5" pivotY="0"
                    left="1" top="2" right="3" bottom="4" colourable="true"/>
            <sprite name="city/flag-00" x="30" y="2" width="4" height="4" pivotX="0" pivotY="0"/>
            <sprite name="city/flag-01" x="36" y="2" width="4" height="4" pivotX="0" pivotY="0"/></atlas>)");
        // Breaks off in the middle of a tag; the error must be logged without harming the sprites
        // of the other atlas.
        test.folder.Write("content/art/broken.xml", "<atlas picture=\"x.png\"><sprite");
    }

    tests::TestApplication test;
};

TEST_F(SpriteLibraryTest, SpritesComeFromAtlases) {
    SpriteLibrary library(test.application.GetContent());
    EXPECT_TRUE(test.log.Expect(LogType::Exception, "Failed to load 'art/broken.xml'"));

    const auto shop = library.Get("city/shop");
    // From the bottom that is 20 - 2 - 10 = 8.
    EXPECT_EQ(shop->rect, Rect(4, 8, 20, 10)); // the list counts from the top
    // Two pixels make a unit, so 20 by 10 pixels become 10 by 5. The pivot at the middle of the
    // lower edge puts the left side at -5 and the bottom at 0.
    EXPECT_EQ(shop->GetBounds(), Rect(-5, 0, 10, 5));
    EXPECT_EQ(shop->GetTextureRect(), Rect(0.1f, 0.4f, 0.5f, 0.5f));
    // The borders are taken off first: x is 4 + 1 = 5, y is 8 + 4 = 12, the width 20 - 1 - 3 = 16
    // and the height 10 - 2 - 4 = 4. Then all is divided by the picture's 40 by 20.
    EXPECT_EQ(shop->GetInnerTextureRect(), Rect(5 / 40.f, 12 / 20.f, 16 / 40.f, 4 / 20.f));
    EXPECT_TRUE(shop->isColorable);
    EXPECT_EQ(shop->texture->Load().At(4, 8), MakeImage().At(4, 8));
    // Frames are found by the name before the number, here flag-00 and flag-01.
    EXPECT_EQ(library.GetFrames("city/flag").size(), 2u);
}

TEST_F(SpriteLibraryTest, AMissingSpriteIsLoggedOnceAndShowsAPlaceholder) {
    SpriteLibrary library(test.application.GetContent());
    EXPECT_TRUE(test.log.Expect(LogType::Exception, "broken.xml"));
    const auto placeholder = library.Get("city/none");
    EXPECT_TRUE(placeholder->texture);
    // Asking again must give the very same placeholder, while Find admits that there is none.
    EXPECT_EQ(library.Get("city/none"), placeholder);
    EXPECT_FALSE(library.Find("city/none"));
    EXPECT_TRUE(test.log.Expect(LogType::Error, "There is no sprite 'city/none'."));
}

} // namespace
} // namespace engine
