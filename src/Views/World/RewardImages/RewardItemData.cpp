/*
 * Builds the item for a currency and finds the picture for either sort of item. Whether
 * buildingReward is null decides between a currency sprite and a building image.
 */
#include "Views/World/RewardImages/RewardItemData.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/World/Renderers/BuildingImageDefinition.h"

namespace vtl {

std::optional<RewardItemData> RewardItemData::GetRewardItemData(const Currency& currency) {
    // Only exactly 0 is turned down, with a warning in the log; callers must handle the empty
    // result.
    if (currency.GetValue() == 0) {
        engine::Log::Warning("Cannot show currency with a value of 0: {}", ToText(currency));
        return {};
    }
    const CurrencyType type = currency.ToCurrencyType();
    // These show their name in place of a number, whatever the amount. Another currency with a
    // value of 50 shows 50 as a localized integer.
    const bool goesByName = type == CurrencyType::Crane || type == CurrencyType::LevelUp || IsTemporaryCrane(type);
    return RewardItemData{.currencyType = type,
                          .text = goesByName ? CurrencySpriteAssetCollection::GetSettings(type).GetSingularName()
                                             : Localization::Integer(currency.GetValue())};
}

std::shared_ptr<const engine::Sprite> RewardItemData::GetSprite() const {
    if (!buildingReward) {
        return CurrencySpriteAssetCollection::GetCurrencySprite(currencyType, CurrencySpriteType::Special);
    }
    // The definition describes a whole building image, of which an item shows just the main
    // sprite.
    return GetBuildingImageDefinition(buildingReward->buildingProperties, {}, BuildingVisibilityFlags::UI)
        .mainImage.sprite;
}

} // namespace vtl
