/*
 * Dresses cards to suit what they show. The ApplyStyle overloads turn a tile, building, currency
 * or road into a style type, look that up and end in the virtual Apply of a gradient frame or in
 * the one picture of a sprite frame. A lookup that finds nothing ends the chain and leaves the
 * card as it was. A style that is applied also resets _style, so that OnCreated, if it runs later,
 * doesn't bring the preset one back.
 */
#include "Views/UI/Frames/FrameViews.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/SceneObjects/LayoutRectExtensions.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Frames/FrameStyles.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void GradientFrameViewBase::ApplyStyle(const GradientFrameStyleSettings& style) {
    // OnCreated passes _style by value, so clearing it here doesn't disturb the style being
    // applied.
    _style = GradientFrameStyleType::None;
    Apply(style);
}

void GradientFrameViewBase::ApplyStyle(GradientFrameStyleType type) {
    if (const auto style = GradientFrameStyleSettingsAssetCollection::GetStyle(type)) {
        ApplyStyle(*style);
    }
}

// A kind without a style record arrives at the lookup as None.
void GradientFrameViewBase::ApplyStyle(const GridTileProperties& kind, bool locked, bool useSurfaceForCommonRarity) {
    ApplyStyle(GetFrameStyle(kind, locked, useSurfaceForCommonRarity));
}

void GradientFrameViewBase::ApplyStyle(CurrencyType currency) {
    if (const auto settings = CurrencySpriteAssetCollection::GetAsset(currency)) {
        ApplyStyle(settings->gradientFrame);
    }
}

void GradientFrameViewBase::ApplyStyle(const Currency& currency) {
    ApplyStyle(currency.ToCurrencyType());
}

void GradientFrameViewBase::ApplyStyle(RoadType road) {
    if (const auto settings = RoadSettingsAssetCollection::GetAsset(road)) {
        ApplyStyle(settings->frame);
    }
}

// Header and footer share this, so a footer takes its colours and text style from the header
// fields.
void GradientFrameViewBase::Band::Apply(const GradientFrameStyleSettings& style) const {
    gradient->ApplyStyle(style.headerGradient);
    for (const auto& text : texts) {
        text->ApplyStyle(style.headerTextStyle);
    }
    shineEffectRoot->SetActive(style.showShineEffect);
}

void GradientFrameView::VisitFields(engine::FieldBinder& binder) {
    // This override replaces the base's version, so without the call _style would not be bound.
    GradientFrameViewBase::VisitFields(binder);
    BIND_FIELDS(binder, _bodyImage, _bodyImageMask, _bodyFrameGradient, _allowCurvedSprite, _squareSprite,
                _curvedSprite);
    BIND_FIELDS(binder, _curvedOffsetSize, _useOuterOffset, _outerOffset, _innerOffset, _innerMaskedOffset);
}

void GradientFrameView::Apply(const GradientFrameStyleSettings& style) {
    _bodyFrameGradient->ApplyStyle(style.bodyGradient);
    // With an offset size of 15, an arched card gets 0 outside and 15 inside, which moves its
    // content below the arch. A straight one gets 0 inside, and 15 outside only if _useOuterOffset
    // is set.
    const bool isCurved = _allowCurvedSprite && style.useCurvedFrame;
    _bodyImage->SetSprite(isCurved ? _curvedSprite : _squareSprite);
    // The mask takes the same sprite as the body, so that both share one outline.
    _bodyImageMask->SetSprite(isCurved ? _curvedSprite : _squareSprite);
    SetTop(*_outerOffset, !isCurved && _useOuterOffset ? _curvedOffsetSize : 0);
    SetTop(*_innerOffset, isCurved ? _curvedOffsetSize : 0);
    if (_innerMaskedOffset) {
        SetTop(*_innerMaskedOffset, isCurved ? _curvedOffsetSize : 0);
    }
}

void GradientFrameViewWithFooter::VisitFields(engine::FieldBinder& binder) {
    GradientFrameView::VisitFields(binder);
    // The names match the references by position, so both lists must change together. They are
    // spelled out because the references sit inside the band.
    binder.Bind("footerFrameGradient, shineEffectRoot, footerTexts", _footer.gradient, _footer.shineEffectRoot,
                _footer.texts);
}

void GradientFrameViewWithFooter::Apply(const GradientFrameStyleSettings& style) {
    GradientFrameView::Apply(style);
    _footer.Apply(style);
}

void GradientFrameViewWithHeader::VisitFields(engine::FieldBinder& binder) {
    // Derives from the base directly, so it has a body gradient of its own and neither arch nor
    // offsets.
    GradientFrameViewBase::VisitFields(binder);
    binder.Bind("headerFrameGradient, shineEffectRoot, headerTexts, bodyFrameGradient", _header.gradient,
                _header.shineEffectRoot, _header.texts, _bodyFrameGradient);
}

void GradientFrameViewWithHeader::Apply(const GradientFrameStyleSettings& style) {
    _header.Apply(style);
    _bodyFrameGradient->ApplyStyle(style.bodyGradient);
}

void SpriteFrameView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _bodyFrame, _style);
}

void SpriteFrameView::ApplyStyle(SpriteFrameStyleType type) {
    if (const auto style = SpriteFrameStyleSettingsAssetCollection::GetStyle(type)) {
        // Cleared once a style has been found; after a failed lookup the preset one remains for
        // OnCreated.
        _style = SpriteFrameStyleType::None;
        _bodyFrame->SetSprite(style->bodySprite);
    }
}

void SpriteFrameView::ApplyStyle(const AnyBuildingProperties& building) {
    if (const auto settings = BuildingRarityStyleSettingsAssetCollection::GetAsset(building.rarity)) {
        ApplyStyle(settings->spriteFrame);
    }
}

void SpriteFrameView::ApplyStyle(CurrencyType currency) {
    if (const auto settings = CurrencySpriteAssetCollection::GetAsset(currency)) {
        ApplyStyle(settings->spriteFrame);
    }
}

void SpriteFrameView::ApplyStyle(const Currency& currency) {
    ApplyStyle(currency.ToCurrencyType());
}

void SpriteFrameView::ApplyStyle(RoadType road) {
    if (const auto settings = RoadSettingsAssetCollection::GetAsset(road)) {
        ApplyStyle(settings->spriteFrame);
    }
}

} // namespace vtl
