#pragma once

#include "Engine/Interface/UIText.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"

#include <array>
#include <memory>
#include <optional>
#include <string>

namespace vtl {

struct MaterialAssetSettings;
struct TextSettings;
struct TextStyleSettings;

ENUM(FontSize, None = 0, Size18 = 18, Size20 = 20, Size24 = 24, Size30 = 30, Size36 = 36, Size50 = 50, Size60 = 60)

// The text of every screen: translates what it is given, wears a style, and gets smaller where it wouldn't fit.
//
//     <VTLText key="ok" style="Default_Black" fontSize="24" alignment="MiddleLeft"/>
//
// A line needs 1.3 times the font size in height. A change of language shows when the text is set again.
class VTLText : public engine::UIText {
public:
    FIELDS(engine::UIText, _key, _style, _overrideTextAlpha, _toUpper, _adjustAlignment, _dynamicFontSize)

    VTLText();

    const LocalizedString& GetLocalizedString() const { return _localizedString; }
    void SetLocalizedString(LocalizedString text);
    void ApplyLocalizedText();
    // As it stands for those who read from the left. Shows with the next text.
    void SetOriginalAlignment(engine::TextAnchor alignment) { _originalAlignment = alignment; }
    const LocalizationCulture& GetCulture() const;

    // None and null change nothing.
    void ApplyStyle(TextStyleType type);
    void ApplyStyle(std::shared_ptr<const TextStyleSettings> style);
    void ApplyMaterial(MaterialType type);
    void ApplyMaterial(const MaterialAssetSettings& settings);
    void ApplyFontSize(FontSize size);
    // Switches the object off if there is nothing to show.
    void ApplySettings(const TextSettings& settings);

    // What it is drawn with, now that it has to fit.
    float GetActualFontSize() const { return ChooseFontSize(); }
    static engine::TextAnchor HorizontallySwapTextAnchor(engine::TextAnchor anchor);

protected:
    void OnCreated() override;
    void BuildMesh(engine::Mesh& mesh) override;
    float ChooseFontSize() const override;
    Rim ChooseRim(float fontSize) const override;

private:
    std::string _key; // shown unless the code sets a text first
    TextStyleType _style = TextStyleType::None;
    bool _overrideTextAlpha = false; // styles leave the alpha as it is
    bool _toUpper = false;
    bool _adjustAlignment = true; // left and right change places for those who read from the right
    bool _dynamicFontSize = true;

    LocalizedString _localizedString;
    std::shared_ptr<const TextStyleSettings> _textStyleSettings;
    std::optional<engine::TextAnchor> _originalAlignment;
    const LocalizationCulture* _overrideCulture = nullptr;
};

} // namespace vtl
