#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Interface/GlyphAtlas.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <tuple>
#include <unordered_map>
#include <vector>

namespace engine {

class Content;

// Which letters a text is written with. The culture decides where languages draw the same letter in different ways;
// its name is one of those in fonts.xml.
struct Font {
    int weight = 700;
    std::string culture;

    bool operator==(const Font&) const = default;
};

// A letter's picture.
struct Glyph {
    Rect texture;   // in pixels of the atlas; empty for a blank
    Vector2 corner; // from the pen to its lower left corner, in pixels
};

// A letter of a font file that stands somewhere.
struct ShapedGlyph {
    std::uint32_t index = 0;
    std::size_t cluster = 0; // the first UTF-16 unit it stands for
    float advance = 0;       // in shares of the font size, as are the offsets
    Vector2 offset;
};

// The fonts of content/fonts, in their order of fall-back, and the pictures of all letters in use. A file that is
// missing or broken is logged and left out. A service of the application.
class FontLibrary {
public:
    explicit FontLibrary(const Content& content);
    ~FontLibrary();

    // The file to take a letter from: the best one that has it, or the first one of all. -1 without any font.
    int FindFile(char32_t letter, const Font& font);
    bool HasLetter(int file, char32_t letter);
    // One run of text in one direction and script, from left to right. The context around it shapes its ends.
    std::vector<ShapedGlyph> Shape(int file, std::u16string_view text, std::size_t begin, std::size_t end,
                                   bool isRightToLeft);

    // The picture of a letter at a font size in pixels. With a rim it is that much wider on all sides.
    const Glyph& GetGlyph(int file, std::uint32_t index, int pixelSize, float rim = 0);
    const std::shared_ptr<Texture>& GetTexture() const { return _atlas.GetTexture(); }
    // Changes whenever the places of all letters in the texture have.
    int GetGeneration() const { return _atlas.GetGrowthCount() + _atlas.GetClearCount(); }

    // How high capital letters are, as a share of the font size.
    static constexpr float CapitalHeight = 0.63f;

private:
    struct File;
    struct Library;
    struct Key {
        int file;
        std::uint32_t index;
        int pixelSize;
        int rim; // in quarters of a pixel
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const {
            return (std::size_t(key.file) << 48) ^ (std::size_t(key.index) << 24) ^ (std::size_t(key.pixelSize) << 8) ^
                   std::size_t(key.rim);
        }
    };

    void ReadList(const Content& content);
    File* Open(int file);
    std::vector<int> GetFiles(const Font& font) const;
    Glyph Render(const Key& key);

    std::unique_ptr<Library> _library;
    std::vector<std::unique_ptr<File>> _files;
    std::unordered_map<char32_t, std::vector<std::pair<Font, int>>> _found;
    std::unordered_map<Key, Glyph, KeyHash> _glyphs;
    GlyphAtlas _atlas;
};

} // namespace engine
