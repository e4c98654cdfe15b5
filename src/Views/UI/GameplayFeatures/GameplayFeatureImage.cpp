/*
 * Shows a gameplay feature by its stored looks, with any override laid over them. An override puts
 * a changed copy into the collection, and a view reads the looks in Initialize, so an image filled
 * earlier shows the old ones until it is initialized again.
 */
#include "Views/UI/GameplayFeatures/GameplayFeatureImage.h"

#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

GameplayFeatureAssetSettings::Looks GameplayFeatureAssetSettings::GetLooks() const {
    // Each part falls back by itself: an override with just an icon keeps the stored small icon
    // and name.
    return {_override.icon ? _override.icon : _icon, _override.smallIcon ? _override.smallIcon : _smallIcon,
            _override.name ? _override.name : Localization::Key(_localizationKey)};
}

void GameplayFeatureAssetCollection::OverrideData(GameplayFeatureType type, GameplayFeatureAssetSettings::Looks looks) {
    if (const Asset settings = GetAsset(type)) {
        // Changes a copy, so that holders of the former settings see no change.
        auto changed = std::make_shared<GameplayFeatureAssetSettings>(*settings);
        changed->OverrideData(std::move(looks));
        UpdateAsset(type, std::move(changed));
    }
}

void GameplayFeatureImage::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _frameView, _icon, _smallIcon, _text);
}

void GameplayFeatureImage::Initialize(GameplayFeatureType type) {
    const auto settings = GameplayFeatureAssetCollection::GetAsset(type);
    // A feature without settings gets empty looks, which clears what an earlier one left.
    const auto looks = settings ? settings->GetLooks() : GameplayFeatureAssetSettings::Looks();
    if (_frameView) {
        _frameView->ApplyStyle(GradientFrameStyleType::Currency_Generic);
    }
    if (_icon) {
        _icon->SetSprite(looks.icon);
    }
    if (_smallIcon) {
        _smallIcon->SetSprite(looks.smallIcon);
        _smallIcon->GetObject().SetActive(looks.smallIcon != nullptr);
    }
    if (_text) {
        _text->SetLocalizedString(looks.name);
    }
}

} // namespace vtl
