#pragma once

#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Assets/RemoteAssets.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Localizations/RemoteLocalizationAsset.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Foundation/Utilities/GameContext.h"
#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

struct WheelOfFortuneColorScheme {
    engine::Color normalColor, highlightColor;
};

// What kind of currency one is, how it looks and what it is called.
class CurrencyAssetSettings {
public:
    using Picture = std::shared_ptr<const engine::Sprite>;

    void VisitFields(engine::FieldBinder& binder);

    CurrencyCategoryType category = CurrencyCategoryType::Basic;
    GameContext gameContext = GameContext::Default; // of the event that it belongs to
    GradientFrameStyleType gradientFrame = GradientFrameStyleType::Currency_Generic;
    SpriteFrameStyleType spriteFrame = SpriteFrameStyleType::Currency_Generic;
    WheelOfFortuneColorScheme wheelOfFortuneColorScheme;
    float animatedFramesPerSecond = 12;

    const Picture& GetDefaultSprite() const;
    const Picture& GetSpecialSprite() const; // richer, for rewards
    SpriteFrames GetAnimatedSprites() const; // at least the plain one

    LocalizedString GetSingularName() const;
    LocalizedString GetPluralName() const;
    LocalizedString GetLocalization(std::int64_t amount) const {
        return amount < 2 ? GetSingularName() : GetPluralName();
    }

    // The packs of the shop, from small to large; beyond either end the nearest one.
    const Picture& GetPackSprite(int index) const;
    LocalizedString GetLocalizedPackTitle(int index) const; // "Bag of Gold"

    ButtonStyleType GetButtonStyle(bool isLarge) const { return isLarge ? _largeButtonStyle : _smallButtonStyle; }

    void ApplyRemoteAssets(std::shared_ptr<const RemoteCurrencyAssets> assets) { _override = std::move(assets); }

private:
    struct CurrencyPackSprite {
        Picture sprite;
        std::string titleKey;

        RECORD_FIELDS(sprite, titleKey)
    };

    const CurrencyPackSprite* FindPack(int index) const;
    LocalizedString GetName(const RemoteLocalizationAsset* remote, const std::string& key) const;

    Picture _defaultSprite, _specialSprite;
    SpriteFrames _animatedSprites;
    std::vector<CurrencyPackSprite> _packs;
    std::string _singularKey, _pluralKey;
    int _hours = 0; // put into the names
    ButtonStyleType _largeButtonStyle = ButtonStyleType::RectangleLarge_Green;
    ButtonStyleType _smallButtonStyle = ButtonStyleType::RectangleSmall_Green;
    std::shared_ptr<const RemoteCurrencyAssets> _override;
};

struct CurrencySpriteAssetCollection
    : AssetCollection<CurrencySpriteAssetCollection, CurrencyType, CurrencyAssetSettings> {
    static constexpr auto File = "ui/currencies";

    // An Error for a currency that has none.
    static const CurrencyAssetSettings& GetSettings(CurrencyType type);
    // Null, after an error in the log, for a currency that has none.
    static CurrencyAssetSettings::Picture
    GetCurrencySprite(CurrencyType type, CurrencySpriteType spriteType = CurrencySpriteType::Default);
    // Its name as that amount needs it.
    static LocalizedString GetLocalization(const Currency& currency);
    // In place of those before; null for none.
    static void ApplyRemoteAssets(CurrencyType type, std::shared_ptr<const RemoteCurrencyAssets> assets);
};

} // namespace vtl
