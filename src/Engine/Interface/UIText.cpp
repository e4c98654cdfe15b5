#include "Engine/Interface/UIText.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// How far an upright letter leans to become an italic one.
constexpr float Slant = 0.2f;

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
        SetVerticesDirty();
    }
}

void UIText::SetRim(Color color, float width, float drop) {
    _rimColor = color;
    _rimWidth = width;
    _rimDrop = drop;
    SetVerticesDirty();
}

void UIText::OnTextChanged() {
    _known.clear();
    SetVerticesDirty();
    SetLayoutDirty();
}

std::shared_ptr<const Texture> UIText::GetMainTexture() const {
    const auto* fonts = FindFonts();
    return fonts ? fonts->GetTexture() : nullptr;
}

const TextLayout& UIText::LayOut(float fontSize, float maxWidth) const {
    const auto same = std::ranges::find_if(
        _known, [&](const Known& known) { return known.fontSize == fontSize && known.maxWidth == maxWidth; });
    if (same != _known.end()) {
        return same->layout;
    }
    constexpr std::size_t Enough = 4;
    if (_known.size() == Enough) {
        _known.erase(_known.begin());
    }
    Known& known = _known.emplace_back(Known{fontSize, maxWidth, {}});
    if (auto* fonts = FindFonts()) {
        known.layout = LayOutText(*fonts, ParseRichText(_text, fontSize, _hasTags), GetFont(), maxWidth, _lineSpacing);
    }
    return known.layout;
}

Vector2 UIText::MeasureText(std::string_view text) const {
    auto* fonts = FindFonts();
    return fonts ? LayOutText(*fonts, ParseRichText(text, _fontSize, false), GetFont()).size : Vector2();
}

LayoutSizes UIText::GetLayoutSizes(Axis axis) const {
    const float width = axis == Axis::Horizontal || !_wraps ? 0 : GetRectTransform().GetSize().x;
    // A hair more than needed, so that rounding never breaks a line.
    return {0, std::ceil(At(Measure(_fontSize, width), axis) * 16) / 16 + 0.0625f, -1};
}

bool UIText::Fits(float fontSize) const {
    constexpr float Tolerance = 0.001f;
    const Vector2 room = GetRectTransform().GetSize();
    const TextLayout& layout = LayOut(fontSize, _wraps ? room.x : 0);
    return layout.size.x < room.x + Tolerance && layout.size.y < room.y + Tolerance && !layout.hasBrokenWords;
}

float UIText::ChooseFontSize() const {
    if (_minFontSize <= 0 || _minFontSize >= _fontSize || Fits(_fontSize)) {
        return _fontSize;
    }
    int low = int(_minFontSize), high = int(_fontSize);
    while (high - low > 1) {
        const int middle = (low + high) / 2;
        (Fits(float(middle)) ? low : high) = middle;
    }
    return float(low);
}

void UIText::BuildMesh(Mesh& mesh) {
    if (_text.empty() || !FindFonts()) {
        return;
    }
    const Vector2 room = GetRectTransform().GetSize();
    const TextLayout& layout = LayOut(ChooseFontSize(), _wraps ? room.x : 0);
    if (_rimWidth > 0) {
        AddLetters(mesh, layout, _rimWidth, {0, -_rimDrop});
        if (_rimDrop > 0) {
            AddLetters(mesh, layout, _rimWidth, {});
        }
    }
    AddLetters(mesh, layout, 0, {});
}

// How far the element's pivot is from a whole pixel.
Vector2 UIText::GetPixelOffset(float scale) const {
    const Canvas* canvas = GetCanvas();
    if (!canvas || !canvas->IsOnScreen()) {
        return {};
    }
    const RectTransform& root = canvas->GetRoot().GetRectTransform();
    const Vector3 place = root.GetTransform().ToLocal(GetTransform().GetPosition());
    const Vector2 pixel = (place.GetXY() - Vector2{root.GetRect().x, root.GetRect().y}) * scale;
    return {pixel.x - std::round(pixel.x), pixel.y - std::round(pixel.y)};
}

void UIText::AddLetters(Mesh& mesh, const TextLayout& layout, float rim, Vector2 shift) const {
    FontLibrary& fonts = *FindFonts();
    const Canvas* canvas = GetCanvas();
    const float scale = canvas ? canvas->GetScaleFactor() : 1;
    const Rect& rect = GetRectTransform().GetRect();
    const Vector2 anchor = ToShare(_alignment);
    const Vector2 offset = GetPixelOffset(scale);
    const float top = rect.GetTop() - (rect.height - layout.size.y) * (1 - anchor.y);

    std::size_t line = 0;
    for (std::size_t i = 0; i < layout.letters.size(); ++i) {
        while (line + 1 < layout.lines.size() && layout.lines[line + 1].firstLetter <= i) {
            ++line;
        }
        const TextLayout::Letter& letter = layout.letters[i];
        const Vector2 start{rect.x + (rect.width - layout.lines[line].width) * anchor.x, top};
        const Glyph& glyph =
            fonts.GetGlyph(letter.file, letter.glyph, int(std::lround(letter.style.size * scale)), rim * scale);
        const Vector2 pen = (start + letter.pen + shift) * scale + offset;
        const Vector2 corner = Vector2{std::round(pen.x), std::round(pen.y)} - offset + glyph.corner;
        const Vector2 low = corner / scale, high = (corner + glyph.texture.GetSize()) / scale;

        const float pixel = 1 / float(fonts.GetTexture()->GetWidth());
        const Rect texture{glyph.texture.x * pixel, glyph.texture.y * pixel, glyph.texture.width * pixel,
                           glyph.texture.height * pixel};
        const float baseline = start.y + letter.pen.y + shift.y;
        const float leanLow = letter.style.isItalic ? (low.y - baseline) * Slant : 0;
        const float leanHigh = letter.style.isItalic ? (high.y - baseline) * Slant : 0;
        const Color32 color = rim > 0 ? Color32(_rimColor.WithAlpha(_rimColor.a * GetColor().a))
                              : letter.style.color
                                  ? Color32(Color(*letter.style.color) * Color::White.WithAlpha(GetColor().a))
                                  : Color32(GetColor());
        mesh.AddQuad({Vertex{{low.x + leanLow, low.y}, color, {texture.x, texture.y}},
                      {{low.x + leanHigh, high.y}, color, {texture.x, texture.GetTop()}},
                      {{high.x + leanHigh, high.y}, color, {texture.GetRight(), texture.GetTop()}},
                      {{high.x + leanLow, low.y}, color, {texture.GetRight(), texture.y}}});
    }
}

} // namespace engine
