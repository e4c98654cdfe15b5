#pragma once

#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/TextLayout.h"

#include <optional>
#include <string>

namespace engine {

// Text in a rectangle; <Text> in templates. Its mesh has four vertices for each letter, blanks included, line by line
// from left to right. A rim adds as many in front of them.
class UIText : public Graphic, public ILayoutElement {
public:
    FIELDS(Graphic, _text, _fontSize, _minFontSize, _weight, _culture, _alignment, _wraps, _hasTags, _lineSpacing,
           _balances)

    const std::string& GetText() const { return _text; }
    void SetText(std::string text);

    float GetFontSize() const { return _fontSize; }
    void SetFontSize(float size) { Set(_fontSize, size); }
    Font GetFont() const { return {_weight, _culture}; }
    void SetFont(const Font& font);
    TextAnchor GetAlignment() const { return _alignment; }
    void SetAlignment(TextAnchor alignment);
    void SetWraps(bool wraps) { Set(_wraps, wraps); }
    void SetHasTags(bool hasTags) { Set(_hasTags, hasTags); }

    // How much room the text needs at a font size. Without a width it isn't broken into lines.
    Vector2 Measure(float fontSize, float maxWidth = 0) const { return LayOut(fontSize, maxWidth).size; }

    // Whether at this size it breaks no word, and stays inside the rectangle or sticks out no more than that.
    bool Fits(float fontSize, Vector2 tolerance = {0.001f, 0.001f}) const;

    // How much room another text needs, as it would look here in one line and without tags.
    Vector2 MeasureText(std::string_view text) const;

    // Of the mesh that was built last. They are its last quads.
    std::size_t GetLetterCount() const { return _letterCount; }

    LayoutSizes GetLayoutSizes(Axis axis) const override;
    std::shared_ptr<const Texture> GetMainTexture() const override;
    void OnFontTextureRebuilt() override { SetVerticesDirty(); }

protected:
    // A coloured edge around the letters; the drop lets it reach further down.
    struct Rim {
        Color color;
        float width = 0, drop = 0;
    };

    float GetMinFontSize() const { return _minFontSize; }
    void BuildMesh(Mesh& mesh) override;
    bool IsWriting() const override { return true; }
    void OnEnabled() override;
    void OnSettingChanged() override;
    // The size to build the mesh with.
    virtual float ChooseFontSize() const;
    virtual Rim ChooseRim(float fontSize) const { return {}; }
    const TextLayout& LayOut(float fontSize, float maxWidth) const;

private:
    TextLayout Break(const RichText& text, float maxWidth) const;
    // How the letters are put on the screen.
    struct Pen {
        float scale = 1;
        Vector2 pixelOffset;
        Rim rim;
        Vector2 shift;

        Pen With(const Rim& newRim, Vector2 newShift) const { return {scale, pixelOffset, newRim, newShift}; }
    };
    void AddLetters(Mesh& mesh, const TextLayout& layout, const Pen& pen) const;
    void AddLetter(Mesh& mesh, const TextLayout::Letter& letter, Vector2 start, const Pen& pen) const;
    Color GetLetterColor(const LetterStyle& style, const Rim& rim) const;
    Vector2 GetPixelOffset(float scale) const;

    std::string _text;
    float _fontSize = 24;
    // From here up to the font size the largest is taken with which the text fits its rectangle. 0: always that size.
    float _minFontSize = 0;
    int _weight = 700;
    std::string _culture;
    TextAnchor _alignment = TextAnchor::MiddleCenter;
    bool _wraps = true;
    bool _hasTags = true;
    float _lineSpacing = 1;
    bool _balances = false; // its lines are about as long as each other
    std::size_t _letterCount = 0;

    // What was laid out last: layout passes and meshes ask for the same again.
    struct Known {
        float fontSize = 0, maxWidth = 0;
        TextLayout layout;
    };
    mutable std::vector<Known> _known;
};

} // namespace engine
