/*
 * Turns a text into quads, one for each letter and pass. BuildMesh chooses a font size and a rim,
 * takes the broken lines from LayOut and sends them through AddLetters, which aligns the lines, to
 * AddLetter, which fits each letter to the pixel grid. LayOut keeps a few results by font size and
 * width in _known, so measuring, trying sizes and drawing can share them. Changes to other
 * settings that affect the layout must therefore empty _known.
 */
#include "Engine/Interface/UIText.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {
namespace {

// How far an upright letter leans to become an italic one.
constexpr float Slant = 0.2f;

// Null when the application has no font library, so callers check it before they lay out or draw.
FontLibrary* FindFonts() {
    return Application::Get().FindService<FontLibrary>();
}

} // namespace

void UIText::SetText(std::string text) {
    Set(_text, std::move(text));
}

void UIText::SetFont(const Font& font) {
    Set(_weight, font.weight);
    Set(_culture, font.culture);
}

void UIText::SetAlignment(TextAnchor alignment) {
    if (_alignment != alignment) {
        _alignment = alignment;
        // Alignment only moves finished lines in AddLetters, so the known layouts stay valid.
        SetVerticesDirty();
    }
}

void UIText::OnSettingChanged() {
    _known.clear();
    SetVerticesDirty();
    RequestLayout();
}

void UIText::OnEnabled() {
    Graphic::OnEnabled();
    RequestLayout();
}

std::shared_ptr<const Texture> UIText::GetMainTexture() const {
    const auto* fonts = FindFonts();
    return fonts ? fonts->GetTexture() : nullptr;
}

// The reference points into _known and holds only until the next call that adds a layout, or until
// the list is cleared. Take it last and use it at once.
const TextLayout& UIText::LayOut(float fontSize, float maxWidth) const {
    const auto same = std::ranges::find_if(
        _known, [&](const Known& known) { return known.fontSize == fontSize && known.maxWidth == maxWidth; });
    if (same != _known.end()) {
        return same->layout;
    }
    constexpr std::size_t Enough = 4;
    if (_known.size() == Enough) {
        // The oldest goes first, however recently it was used.
        _known.erase(_known.begin());
    }
    Known& known = _known.emplace_back(Known{fontSize, maxWidth, {}});
    if (FindFonts()) {
        known.layout = Break(ParseRichText(_text, fontSize, _hasTags), maxWidth);
    }
    return known.layout;
}

// Balanced lines are those of the narrowest width that needs no more of them.
TextLayout UIText::Break(const RichText& text, float maxWidth) const {
    constexpr int Attempts = 6;
    const auto layOut = [&](float width) { return LayOutText(*FindFonts(), text, GetFont(), width, _lineSpacing); };
    TextLayout best = layOut(maxWidth);
    const std::size_t lines = best.lines.size();
    // Halves the range between a width taken as too narrow and one known to do. From 400 it tries
    // 300; if that is good, 250, else 350. Six attempts narrow the range of 200 to about 3 units.
    float tooNarrow = maxWidth / 2, enough = maxWidth;
    for (int i = 0; i < Attempts && _balances && maxWidth > 0 && lines > 1; ++i) {
        const float width = (tooNarrow + enough) / 2;
        TextLayout narrower = layOut(width);
        // A narrower width must not win its equal line count by cutting words, or by cutting more
        // Thai phrases than before.
        const bool isGood =
            narrower.lines.size() == lines && !narrower.hasBrokenWords && narrower.brokenPhrases <= best.brokenPhrases;
        (isGood ? enough : tooNarrow) = width;
        if (isGood) {
            best = std::move(narrower);
        }
    }
    return best;
}

Vector2 UIText::MeasureText(std::string_view text) const {
    auto* fonts = FindFonts();
    // Tags are read as plain letters here, and without a width only line feeds end lines.
    return fonts ? LayOutText(*fonts, ParseRichText(text, _fontSize, false), GetFont()).size : Vector2();
}

LayoutSizes UIText::GetLayoutSizes(Axis axis) const {
    // A width of 0 means no wrapping: the wanted width is that of the unbroken text. The height of
    // a wrapping text depends on its present width, so the width has to be settled first.
    const float width = axis == Axis::Horizontal || !_wraps ? 0 : GetRectTransform().GetSize().x;
    // A hair more than needed, so that rounding never breaks a line.
    return {0, std::ceil(At(Measure(_fontSize, width), axis) * 16) / 16 + 0.0625f, -1};
}

bool UIText::Fits(float fontSize, Vector2 tolerance) const {
    const Vector2 room = GetRectTransform().GetSize();
    const TextLayout& layout = LayOut(fontSize, _wraps ? room.x : 0);
    // A broken word counts as not fitting even where there is room, so ChooseFontSize prefers
    // smaller letters to cut words.
    return layout.size.x < room.x + tolerance.x && layout.size.y < room.y + tolerance.y && !layout.hasBrokenWords;
}

float UIText::ChooseFontSize() const {
    if (_minFontSize <= 0 || _minFontSize >= _fontSize || Fits(_fontSize)) {
        return _fontSize;
    }
    int low = int(_minFontSize), high = int(_fontSize);
    // Searches whole sizes, taking it that a smaller text fits wherever a larger one does. Between
    // 10 and 20 it tries 15, then 17 if that fits; if 17 doesn't, 16. The smallest size is
    // returned even if nothing fits.
    while (high - low > 1) {
        const int middle = (low + high) / 2;
        (Fits(float(middle)) ? low : high) = middle;
    }
    return float(low);
}

void UIText::BuildMesh(Mesh& mesh) {
    const auto* canvas = GetCanvas();
    // Set before the early return, so that an empty text doesn't keep the old count.
    _letterCount = 0;
    if (_text.empty() || !FindFonts()) {
        return;
    }
    const float fontSize = ChooseFontSize();
    const Rim rim = ChooseRim(fontSize);
    // Taken after ChooseFontSize, whose own calls of LayOut may drop or move what the reference
    // points to.
    const TextLayout& layout = LayOut(fontSize, _wraps ? GetRectTransform().GetSize().x : 0);
    const float scale = canvas ? canvas->GetScaleFactor() : 1;
    const Pen pen{.scale = scale, .pixelOffset = GetPixelOffset(scale)};
    // The quads go in from back to front: dropped rim, rim, then the letters themselves.
    if (rim.width > 0 && rim.drop > 0) {
        AddLetters(mesh, layout, pen.With(rim, {0, -rim.drop}));
    }
    if (rim.width > 0) {
        AddLetters(mesh, layout, pen.With(rim, {}));
    }
    AddLetters(mesh, layout, pen);
    // Counts letters once, however many passes were drawn.
    _letterCount = layout.letters.size();
}

// How far the place that the letters are seen from is from a whole pixel.
Vector2 UIText::GetPixelOffset(float scale) const {
    const Canvas* canvas = GetCanvas();
    if (!canvas || !canvas->IsOnScreen()) {
        return {};
    }
    const RectTransform& root = canvas->GetRoot().GetRectTransform();
    Vector3 place = root.GetTransform().ToLocal(GetTransform().GetPosition());
    if (const RectTransform* turnedBack = FindTurnedBack()) {
        const Rect& rect = turnedBack->GetRect();
        const Vector3 middle = turnedBack->GetTransform().ToWorld({rect.GetCenter().x, 0, 0});
        place.x -= 2 * root.GetTransform().ToLocal(middle).x;
    }
    // Measured from the lower left corner of the canvas, in pixels.
    const Vector2 pixel = (place.GetXY() - Vector2{root.GetRect().x, root.GetRect().y}) * scale;
    // Between -0.5 and 0.5: a place at 10.3 gives 0.3, one at 10.7 gives -0.3.
    return {pixel.x - std::round(pixel.x), pixel.y - std::round(pixel.y)};
}

void UIText::AddLetters(Mesh& mesh, const TextLayout& layout, const Pen& pen) const {
    const Rect& rect = GetRectTransform().GetRect();
    const Vector2 anchor = ToShare(_alignment);
    // An anchor of 1 puts the text at the top and 0 at the bottom. A text 40 high in a rectangle
    // 100 high starts 30 below the top at 0.5.
    const float top = rect.GetTop() - (rect.height - layout.size.y) * (1 - anchor.y);
    for (std::size_t line = 0; line < layout.lines.size(); ++line) {
        const bool isLast = line + 1 == layout.lines.size();
        // Lines store only their first letter, so the next line's first one ends them; for an
        // empty line both are equal and nothing is drawn.
        const std::size_t end = isLast ? layout.letters.size() : layout.lines[line + 1].firstLetter;
        const Vector2 start{rect.x + (rect.width - layout.lines[line].width) * anchor.x, top};
        for (std::size_t i = layout.lines[line].firstLetter; i < end; ++i) {
            AddLetter(mesh, layout.letters[i], start, pen);
        }
    }
}

// Letters stand on whole pixels of the screen, so that they are as sharp as their pictures.
void UIText::AddLetter(Mesh& mesh, const TextLayout::Letter& letter, Vector2 start, const Pen& pen) const {
    FontLibrary& fonts = *FindFonts();
    // The picture is asked for at its size on the screen, not in units, so it needs no scaling
    // when drawn.
    const int pixelSize = int(std::lround(letter.style.size * pen.scale));
    const Glyph& glyph = fonts.GetGlyph(letter.file, letter.glyph, pixelSize, pen.rim.width * pen.scale);
    const Vector2 place = start + letter.pen + pen.shift;
    const Vector2 pixel = place * pen.scale + pen.pixelOffset;
    // Adding the offset leads to real screen pixels, where rounding makes sense, and taking it off
    // leads back: 12.1 with an offset of 0.3 is 12.4, becomes 12 and returns as 11.7.
    const Vector2 corner = Vector2{std::round(pixel.x), std::round(pixel.y)} - pen.pixelOffset + glyph.corner;
    const Vector2 low = corner / pen.scale, high = (corner + glyph.texture.GetSize()) / pen.scale;

    // One share serves both axes, so the font texture has to be square.
    const float share = 1 / float(fonts.GetTexture()->GetWidth());
    const Vector2 from{glyph.texture.x * share, glyph.texture.y * share};
    const Vector2 to{glyph.texture.GetRight() * share, glyph.texture.GetTop() * share};
    const float lean = letter.style.isItalic ? Slant : 0;
    // Leans around the baseline, which stays in place: an edge 10 above it moves 2 to the right,
    // one 5 below moves 1 to the left.
    const float leanLow = (low.y - place.y) * lean, leanHigh = (high.y - place.y) * lean;
    const Color32 color = GetLetterColor(letter.style, pen.rim);
    mesh.AddQuad({Vertex{{low.x + leanLow, low.y}, color, from},
                  {{low.x + leanHigh, high.y}, color, {from.x, to.y}},
                  {{high.x + leanHigh, high.y}, color, to},
                  {{high.x + leanLow, low.y}, color, {to.x, from.y}}});
}

// Tags change the colour of letters, never how transparent the text is.
Color UIText::GetLetterColor(const LetterStyle& style, const Rim& rim) const {
    // The rim's colour comes before a tag's, and a tag's before the text's own. The own colour is
    // made opaque first, because the next line multiplies by the text's alpha; 0.5 would otherwise
    // end as 0.25.
    const Color color = rim.width > 0 ? rim.color : style.color ? Color(*style.color) : GetColor().WithAlpha(1);
    return color.WithAlpha(color.a * GetColor().a);
}

} // namespace engine
