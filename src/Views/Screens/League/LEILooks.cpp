/*
 * Finds the name, colours, sprites and texts that stand for a league or a score type. Both
 * functions for a score ask ToCurrencyType first and turn to FindCountedProperty only when there
 * is no currency. So an error is logged only for a score that neither of them knows.
 */
#include "Views/Screens/League/LEILooks.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

#include <optional>

namespace vtl {
namespace {

// Of a score that is no currency.
std::optional<BuildingProperty> FindCountedProperty(EventLeaderboardScoreType scoreType) {
    switch (scoreType) {
    case EventLeaderboardScoreType::Happiness:
        return BuildingProperty::Happiness;
    case EventLeaderboardScoreType::Population:
        return BuildingProperty::People;
    case EventLeaderboardScoreType::Employees:
        return BuildingProperty::Employees;
    default:
        engine::Log::Error("Unknown EventLeaderboardScoreType: {}", engine::ToText(scoreType));
        return std::nullopt;
    }
}

LocalizedString GetPluralNameOf(CurrencyType type) {
    return CurrencySpriteAssetCollection::GetSettings(type).GetPluralName();
}

} // namespace

void LEILeaderboardAssetSettings::ShowName(VTLText& text) const {
    // The style and the name come from the same look, so they are set together.
    text.ApplyStyle(titleTextStyle);
    text.SetLocalizedString(Localization::Key(leagueLocalizationKey));
}

const LEILeaderboardAssetSettings& GetLook(const LEILeagueProperties& league) {
    const bool isKnown = LEILeaderboardAssetCollection::ContainsAsset(league.leagueType); // a server may send a number
    // An unknown type borrows the look of Bronze, so the caller gets a reference in either case.
    // The collection must therefore hold Bronze.
    return *LEILeaderboardAssetCollection::GetAsset(isKnown ? league.leagueType : LEILeagueType::Bronze);
}

LocalizedString ToLeaderboardExplanation(EventLeaderboardScoreType scoreType) {
    using Localization::Format, Localization::Key;
    const auto currency = ToCurrencyType(scoreType);
    // An empty currency equals no type, so it is dereferenced here only when it has a value.
    if (currency == CurrencyType::LeaderboardEventIsland_Points) {
        return Format(Key("lei_score_convert_x_to_y"),
                      {GetPluralNameOf(CurrencyType::LeaderboardEventIsland_Cash), GetPluralNameOf(*currency)});
    }
    // FindCountedProperty is asked only whether it knows the score. The order matters: for a score
    // with a currency it isn't called, and logs nothing.
    if (!currency && !FindCountedProperty(scoreType)) {
        return Localization::LiteralEmpty();
    }
    // Without a currency, the lower-cased text of the score type is itself the localization key,
    // so each such score needs an entry under that key.
    return Format(Key("lei_score_earn_x"),
                  {currency ? GetPluralNameOf(*currency) : Key(engine::ToLowerAscii(engine::ToText(scoreType)))});
}

std::shared_ptr<const engine::Sprite> ToScoreIcon(EventLeaderboardScoreType scoreType) {
    if (const auto currency = ToCurrencyType(scoreType)) {
        return CurrencySpriteAssetCollection::GetCurrencySprite(*currency);
    }
    const auto property = FindCountedProperty(scoreType);
    // A null result means that the score has no icon, and the caller has to expect it.
    return property ? BuildingPropertyAssetCollection::GetAsset(*property, GameContext::LeaderboardEventIslandEvent)
                          ->defaultIcon
                    : nullptr;
}

} // namespace vtl
