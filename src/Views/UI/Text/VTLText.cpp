/*
 * Connects a text with its translation and its style. A localized string passes through
 * ApplyLocalizedText, which picks the culture, then alignment, font and words. A style sets colour
 * and weight at once, while its effects wait for BuildMesh and its outline for ChooseRim. Both
 * paths share the font: each replaces its own half and keeps the other, so they can run in either
 * order.
 */
#include "Views/UI/Text/VTLText.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationCulture.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Text/TextStyleSettings.h"

#include <ranges>

namespace vtl {

VTLText::VTLText() {
    SetRaycastTarget(false);
}

void VTLText::OnCreated() {
    // A style or text that code has set before this point wins over the fields.
    if (!_textStyleSettings) {
        ApplyStyle(_style);
    }
    if (!_key.empty() && !_localizedString) {
        SetLocalizedString(Localization::Key(_key));
    }
}

void VTLText::SetLocalizedString(LocalizedString text) {
    _localizedString = std::move(text);
    ApplyLocalizedText();
}

const LocalizationCulture& VTLText::GetCulture() const {
    return _overrideCulture ? *_overrideCulture : Localization::GetCurrentCulture();
}

void VTLText::ApplyLocalizedText() {
    if (!_localizedString) {
        SetText({});
        return;
    }
    const LocalizationCulture& culture = GetCulture();
    if (_adjustAlignment) {
        // The first alignment is remembered, since swapping the current one would turn it back on
        // every second call.
        _originalAlignment = _originalAlignment.value_or(GetAlignment());
        const bool isMirrored = culture.GetInfo().IsRightToLeft();
        SetAlignment(isMirrored ? HorizontallySwapTextAnchor(*_originalAlignment) : *_originalAlignment);
    }
    SetFont({GetFont().weight, culture.GetIdentifier()});
    SetText(
        Localization::TranslateSafely(_toUpper ? Localization::ToUpper(_localizedString) : _localizedString, culture));
}

engine::TextAnchor VTLText::HorizontallySwapTextAnchor(engine::TextAnchor anchor) {
    // Anchors lie in rows of three, so the remainder is the column: 5 has column 2 and becomes 5 -
    // 2 + 0 = 3, while 4 is in the middle and stays.
    const int column = int(anchor) % 3;
    return engine::IsDefined(anchor) ? engine::TextAnchor(int(anchor) - column + (2 - column)) : anchor;
}

void VTLText::ApplyStyle(TextStyleType type) {
    ApplyStyle(TextStyleAssetCollection::GetStyle(type));
}

void VTLText::ApplyStyle(std::shared_ptr<const TextStyleSettings> style) {
    if (!style) {
        return;
    }
    SetColor(_overrideTextAlpha ? style->textColor.WithAlpha(GetColor().a) : style->textColor);
    SetFont({style->weight, GetFont().culture});
    // The effects are part of the mesh, so another style needs a rebuild. The move comes last
    // because colour and weight are read from the same pointer above.
    if (style != _textStyleSettings) {
        _textStyleSettings = std::move(style);
        SetVerticesDirty();
    }
}

void VTLText::ApplyMaterial(MaterialType type) {
    vtl::ApplyMaterial(*this, type);
}

void VTLText::ApplyMaterial(const MaterialAssetSettings& settings) {
    vtl::ApplyMaterial(*this, settings);
}

void VTLText::ApplyFontSize(FontSize size) {
    if (size != FontSize::None) {
        SetFontSize(float(size));
    }
}

void VTLText::ApplySettings(const TextSettings& settings) {
    const bool hasText = !Localization::IsNullOrEmpty(settings.text);
    GetObject().SetActive(hasText);
    if (hasText) {
        // The culture has to be set before the text, which is translated at once with whatever
        // GetCulture returns.
        _overrideCulture = settings.culture;
        SetLocalizedString(settings.text);
        ApplyStyle(settings.style);
    }
}

// Only the few sizes of the design are tried, so that texts side by side look alike.
float VTLText::ChooseFontSize() const {
    const float wanted = GetFontSize();
    const float smallest = GetMinFontSize() > 0 ? GetMinFontSize() : float(FontSize::Size18);
    if (!_dynamicFontSize || wanted <= smallest || Fits(wanted)) {
        return wanted;
    }
    // From 36 with no minimum set, this tries 30, 24 and 20, and ends at 18 even if that doesn't
    // fit. None is 0 and drops out, as the smallest size is above 0.
    for (const FontSize valid : engine::EnumValues<FontSize>() | std::views::reverse) {
        if (const auto size = float(valid); size < wanted && size > smallest && Fits(size)) {
            return size;
        }
    }
    return smallest;
}

VTLText::Rim VTLText::ChooseRim(float fontSize) const {
    const auto* outline = _textStyleSettings ? _textStyleSettings->FindOutline() : nullptr;
    if (!outline) {
        return {};
    }
    // Rims grow half as fast as their letters.
    const float scale = (1 + fontSize / VTLTextEffectOutline::ReferenceFontSize) / 2;
    // At size 30 the scale is 1 and a width of 2.8 stays; at 60 it is 1.5, which gives 4.2.
    return {outline->color, outline->width * scale, outline->drop * scale};
}

void VTLText::BuildMesh(engine::Mesh& mesh) {
    // The letters must exist before the effects run, as these work on the finished mesh, one upon
    // the result of the other.
    UIText::BuildMesh(mesh);
    if (_textStyleSettings) {
        for (const auto& effect : _textStyleSettings->effects) {
            effect->Apply(mesh, GetLetterCount());
        }
    }
}

} // namespace vtl
