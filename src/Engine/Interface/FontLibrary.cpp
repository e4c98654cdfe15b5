/*
 * Picks font files for letters, shapes text with HarfBuzz and renders glyphs with FreeType into an
 * atlas. FindFile gives the number of a file, which Shape and GetGlyph take; the glyph indices
 * that Shape returns are those that GetGlyph renders. A number below 0 stands for no file and
 * leads to empty results. Files are opened when first needed, and both the files found for letters
 * and the rendered glyphs are remembered.
 */
#include "Engine/Interface/FontLibrary.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Platform/Content.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ft.h>
#include <hb.h>
#include <pugixml.hpp>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <numeric>

namespace engine {
namespace {

struct FreeFace {
    void operator()(FT_Face face) const { FT_Done_Face(face); }
};
struct FreeGlyph {
    void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
struct FreeShaper {
    void operator()(hb_font_t* font) const { hb_font_destroy(font); }
};
struct FreeBuffer {
    void operator()(hb_buffer_t* buffer) const { hb_buffer_destroy(buffer); }
};

using GlyphOwner = std::unique_ptr<std::remove_pointer_t<FT_Glyph>, FreeGlyph>;

// FreeType's rows go down.
Image ToImage(const FT_Bitmap& bitmap) {
    Image image(int(bitmap.width), int(bitmap.rows));
    for (int y = 0; y < image.height; ++y) {
        // The last row is read first: of 3 rows, y = 0 takes row 2. The pitch is used because rows
        // in memory can be longer than the picture is wide.
        const auto* row = bitmap.buffer + std::ptrdiff_t(image.height - 1 - y) * bitmap.pitch;
        for (int x = 0; x < image.width; ++x) {
            image.At(x, y) = Color32(255, 255, 255, row[x]);
        }
    }
    return image;
}

} // namespace

struct FontLibrary::Library {
    Library() {
        if (FT_Init_FreeType(&freeType) || FT_Stroker_New(freeType, &stroker)) {
            throw Error("Failed to start the font library.");
        }
    }
    ~Library() {
        // The stroker belongs to the library and has to go before it.
        FT_Stroker_Done(stroker);
        FT_Done_FreeType(freeType);
    }
    Library(const Library&) = delete;
    Library& operator=(const Library&) = delete;

    FT_Library freeType = nullptr;
    FT_Stroker stroker = nullptr;
    std::unique_ptr<hb_buffer_t, FreeBuffer> buffer{hb_buffer_create()};
};

struct FontLibrary::File {
    std::string name;
    std::string culture;
    int weight = 400;
    std::string path;
    // Keeps a bad file from being opened and logged again for every letter.
    bool isBroken = false;
    std::unique_ptr<std::remove_pointer_t<FT_Face>, FreeFace> face; // opened when it is needed first
    std::unique_ptr<hb_font_t, FreeShaper> shaper;
};

FontLibrary::FontLibrary(const Content& content) : _library(std::make_unique<Library>()) {
    ReadList(content);
}

// Defined here because the owning pointers need the complete Library and File to delete them.
FontLibrary::~FontLibrary() = default;

void FontLibrary::ReadList(const Content& content) {
    pugi::xml_document list;
    const auto result = list.load_file(content.GetPath("fonts/fonts.xml").c_str());
    if (!result) {
        Log::Warning("Failed to load 'fonts/fonts.xml': {}. No text is shown.", result.description());
        return;
    }
    for (const auto& font : list.document_element().children("font")) {
        auto file = std::make_unique<File>();
        file->name = font.attribute("file").value();
        file->culture = font.attribute("culture").value();
        file->weight = font.attribute("weight").as_int(400);
        file->path = content.GetPath("fonts/" + file->name);
        // The place in this list is the number by which a file is known from now on, so the list
        // must not be reordered.
        _files.push_back(std::move(file));
    }
}

FontLibrary::File* FontLibrary::Open(int number) {
    File& file = *_files[std::size_t(number)];
    if (!file.face && !file.isBroken) {
        FT_Face face = nullptr;
        const auto error = FT_New_Face(_library->freeType, file.path.c_str(), 0, &face);
        if (error || !FT_IS_SCALABLE(face)) {
            Log::Error("Failed to load font '{}': {}.", file.name, error ? "not a font" : "it has no outlines");
            // After a failed opening the face is null, which FreeType merely refuses; a face
            // without outlines is really closed.
            FT_Done_Face(face);
            file.isBroken = true;
        } else {
            file.face.reset(face);
            // Takes its own reference to the face, and the shaper in turn keeps the tables, so the
            // local handle can be given up at once.
            hb_face_t* tables = hb_ft_face_create_referenced(face);
            file.shaper.reset(hb_font_create(tables));
            hb_face_destroy(tables);
        }
    }
    return file.isBroken ? nullptr : &file;
}

// The culture's own file first, then by nearest weight; otherwise in the order of the list.
std::vector<int> FontLibrary::GetFiles(const Font& font) const {
    std::vector<int> order(_files.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, {}, [&](int number) {
        const File& file = *_files[std::size_t(number)];
        const bool isOwn = !font.culture.empty() && file.culture == font.culture;
        // The culture outweighs any weight: for a font of 700, the culture's own file of 400 sorts
        // as (0, 300), before a foreign one of 700 as (1, 0). Being stable, the sort keeps the
        // order of the list between equals.
        return std::pair(isOwn ? 0 : 1, std::abs(file.weight - font.weight));
    });
    return order;
}

bool FontLibrary::HasLetter(int number, char32_t letter) {
    const File* file = number < 0 ? nullptr : Open(number);
    return file && FT_Get_Char_Index(file->face.get(), letter) != 0;
}

int FontLibrary::FindFile(char32_t letter, const Font& font) {
    auto& known = _found[letter];
    const auto same = std::ranges::find(known, font, &std::pair<Font, int>::first);
    if (same != known.end()) {
        return same->second;
    }
    const auto files = GetFiles(font);
    auto found = std::ranges::find_if(files, [&](int file) { return HasLetter(file, letter); });
    if (found == files.end()) {
        // If no file has the letter, the first that opens is taken, so that its sign for missing
        // letters can be shown. This answer is remembered too, as is -1 when none opens.
        found = std::ranges::find_if(files, [&](int file) { return Open(file) != nullptr; });
    }
    return known.emplace_back(font, found == files.end() ? -1 : *found).second;
}

std::vector<ShapedGlyph> FontLibrary::Shape(int number, std::u16string_view text, std::size_t begin, std::size_t end,
                                            bool isRightToLeft) {
    const File* file = number < 0 ? nullptr : Open(number);
    if (!file) {
        return {};
    }
    hb_buffer_t* buffer = _library->buffer.get();
    // The whole text goes in, although only begin to end is shaped. HarfBuzz then sees the
    // neighbours that joined scripts depend on, and clusters count from the start of the whole
    // text.
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf16(buffer, reinterpret_cast<const std::uint16_t*>(text.data()), int(text.size()), unsigned(begin),
                        int(end - begin));
    hb_buffer_set_direction(buffer, isRightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    // Otherwise it would take the language of the process.
    hb_buffer_set_language(buffer, hb_language_from_string("und", -1));
    // Fills in only what is not set yet, here the script; direction and language stay as given.
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(file->shaper.get(), buffer, nullptr, 0);

    unsigned count = 0;
    const auto* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const auto* positions = hb_buffer_get_glyph_positions(buffer, &count);
    // The shaper was given no scale and so measures in font units. Dividing makes them parts of
    // the font size, 1024 of 2048 becoming 0.5, so one result fits every pixel size.
    const auto unit = 1 / float(file->face->units_per_EM);
    std::vector<ShapedGlyph> glyphs(count);
    for (unsigned i = 0; i < count; ++i) {
        // After shaping, the codepoint field holds the index of a glyph in the file, no longer a
        // letter.
        glyphs[i] = {infos[i].codepoint, infos[i].cluster, float(positions[i].x_advance) * unit,
                     Vector2{float(positions[i].x_offset), float(positions[i].y_offset)} * unit};
    }
    return glyphs;
}

const Glyph& FontLibrary::GetGlyph(int file, std::uint32_t index, int pixelSize, float rim) {
    // Rims are kept in quarters of a pixel, so that nearly equal ones share a glyph: 1.1 becomes 4
    // quarters, the same as 1.
    const Key key{file, index, std::clamp(pixelSize, 1, 512), int(std::lround(rim * 4))};
    const auto found = _glyphs.find(key);
    if (found != _glyphs.end()) {
        return found->second;
    }
    const int clears = _atlas.GetClearCount();
    const Glyph glyph = Render(key);
    // Making room may have cleared the atlas, and then all remembered places are void. The new
    // glyph was added after the clearing, so it is stored once the others are gone.
    if (clears != _atlas.GetClearCount()) {
        _glyphs.clear();
    }
    // Empty results are stored as well, so a failure is not tried each time. The reference points
    // into the cache and ends when a later call clears it.
    return _glyphs[key] = glyph;
}

Glyph FontLibrary::Render(const Key& key) {
    const File* file = key.file < 0 ? nullptr : Open(key.file);
    // Set every time, as one face serves all sizes. Ready-made bitmaps are refused because the
    // stroker needs an outline.
    if (!file || FT_Set_Pixel_Sizes(file->face.get(), 0, unsigned(key.pixelSize)) ||
        FT_Load_Glyph(file->face.get(), key.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) {
        return {};
    }
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(file->face->glyph, &glyph)) {
        return {};
    }
    if (key.rim > 0) {
        // FreeType counts in 64ths of a pixel, so a quarter is 16 and a rim of 4 quarters is 64.
        FT_Stroker_Set(_library->stroker, key.rim * 16, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Keeps only the outer border, which gives the whole letter grown by the rim and not a
        // hollow ring.
        FT_Glyph_StrokeBorder(&glyph, _library->stroker, false, true);
    }
    const bool failed = FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true);
    // Taken over only now, because the conversion replaces the glyph when it succeeds and leaves
    // the old one when it fails. Either way this frees the one that is left.
    const GlyphOwner owner(glyph);
    const auto* picture = reinterpret_cast<FT_BitmapGlyph>(glyph);
    // The failure is checked first, since only a converted glyph may be read as a bitmap. Blanks
    // end here too; their width comes from Shape.
    if (failed || picture->bitmap.width == 0 || picture->bitmap.rows == 0) {
        return {};
    }
    const Image image = ToImage(picture->bitmap);
    const auto place = _atlas.Add(image);
    if (!place) {
        return {};
    }
    return {{float(place->x), float(place->y), float(image.width), float(image.height)},
            {float(picture->left), float(picture->top - image.height)}};
}

} // namespace engine
