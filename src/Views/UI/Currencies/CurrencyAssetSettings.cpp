/*
 * Answers how a currency looks and what it is called. The getters for pictures and names ask the
 * remote override first, then the bound fields, then a plainer substitute where there is one. The
 * collection finds the settings by CurrencyType and puts a changed copy in their place when remote
 * assets are applied.
 */
#include "Views/UI/Currencies/CurrencyAssetSettings.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"

#include <algorithm>

namespace vtl {

using CurrencyPicture = CurrencyAssetSettings::Picture;

void CurrencyAssetSettings::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, category, gameContext, gradientFrame, spriteFrame, _largeButtonStyle, _smallButtonStyle);
    BIND_FIELDS(binder, _defaultSprite, _specialSprite, _animatedSprites, animatedFramesPerSecond, _packs);
    BIND_FIELDS(binder, _singularKey, _pluralKey, _hours);
    binder.Bind("wheelColor, wheelHighlightColor", wheelOfFortuneColorScheme.normalColor,
                wheelOfFortuneColorScheme.highlightColor);
}

const CurrencyPicture& CurrencyAssetSettings::GetDefaultSprite() const {
    // The reference points into the override or into these settings, so copy the pointer if the
    // picture must outlast them.
    return _override && _override->defaultSprite ? _override->defaultSprite : _defaultSprite;
}

const CurrencyPicture& CurrencyAssetSettings::GetSpecialSprite() const {
    if (_override && _override->specialSprite) {
        return _override->specialSprite;
    }
    // The own special sprite goes before a default sprite from the override; that one only comes
    // in when there is no special sprite at all.
    return _specialSprite ? _specialSprite : GetDefaultSprite();
}

SpriteFrames CurrencyAssetSettings::GetAnimatedSprites() const {
    if (_override && !_override->animatedSprites.empty()) {
        return _override->animatedSprites;
    }
    return _animatedSprites.empty() ? SpriteFrames{GetDefaultSprite()} : _animatedSprites;
}

LocalizedString CurrencyAssetSettings::GetSingularName() const {
    return GetName(_override ? &_override->nameSingular : nullptr, _singularKey);
}

LocalizedString CurrencyAssetSettings::GetPluralName() const {
    return GetName(_override ? &_override->namePlural : nullptr, _pluralKey);
}

// A remote text is used as it is, without the hours. Only the name from the key gets them as an
// argument, and only if they are above 0.
LocalizedString CurrencyAssetSettings::GetName(const RemoteLocalizationAsset* remote, const std::string& key) const {
    if (remote && remote->HasText()) {
        return remote->GetLocalization();
    }
    const LocalizedString name = Localization::Key(key);
    return _hours > 0 ? Localization::Format(name, {Localization::Hours(_hours)}) : name;
}

const CurrencyAssetSettings::CurrencyPackSprite* CurrencyAssetSettings::FindPack(int index) const {
    // With three packs, index -1 gives the first and 7 the last. The check for empty must come
    // first, as std::clamp needs an upper bound that isn't below the lower one.
    return _packs.empty() ? nullptr : &_packs[std::size_t(std::clamp(index, 0, int(_packs.size()) - 1))];
}

const CurrencyPicture& CurrencyAssetSettings::GetPackSprite(int index) const {
    const auto* pack = FindPack(index);
    return pack ? pack->sprite : GetSpecialSprite();
}

LocalizedString CurrencyAssetSettings::GetLocalizedPackTitle(int index) const {
    const auto* pack = FindPack(index);
    return pack ? Localization::Format(Localization::Key(pack->titleKey), {GetPluralName()}) : GetPluralName();
}

// The reference holds no share in the settings, so use it at once and don't keep it:
// ApplyRemoteAssets puts another object in their place.
const CurrencyAssetSettings& CurrencySpriteAssetCollection::GetSettings(CurrencyType type) {
    const Asset settings = GetAsset(type);
    if (!settings) {
        throw engine::Error("No currency sprites available for currency: " + engine::ToText(type));
    }
    return *settings;
}

CurrencyPicture CurrencySpriteAssetCollection::GetCurrencySprite(CurrencyType type, CurrencySpriteType spriteType) {
    const Asset settings = GetAsset(type);
    if (!settings) {
        engine::Log::Error("No currency sprite available for CurrencyType: {}", engine::ToText(type));
        return nullptr;
    }
    return spriteType == CurrencySpriteType::Special ? settings->GetSpecialSprite() : settings->GetDefaultSprite();
}

LocalizedString CurrencySpriteAssetCollection::GetLocalization(const Currency& currency) {
    return GetSettings(currency.ToCurrencyType()).GetLocalization(currency.GetValue());
}

void CurrencySpriteAssetCollection::ApplyRemoteAssets(CurrencyType type,
                                                      std::shared_ptr<const RemoteCurrencyAssets> assets) {
    // Works on a copy, so whoever holds the former settings goes on seeing them unchanged. The new
    // override replaces the whole earlier one; nothing is merged. For a currency without settings
    // GetSettings throws before anything has changed.
    auto changed = std::make_shared<CurrencyAssetSettings>(GetSettings(type));
    changed->ApplyRemoteAssets(std::move(assets));
    UpdateAsset(type, std::move(changed));
}

} // namespace vtl
