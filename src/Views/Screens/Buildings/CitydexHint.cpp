/*
 * Chooses the hint for a catalogue building by priority: an active event that rewards it, then its
 * lock in the shop, then its category. Each step returns, so a later one can rely on the earlier
 * ones not applying. The callbacks refer to the entry, which must therefore outlive the hint.
 */
#include "Views/Screens/Buildings/CitydexHint.h"

#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Features/Citydex/CitydexBuilding.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/World/Ownership/IBuildingsManager.h"

namespace vtl {

std::optional<CitydexHint> FindCitydexHint(const CitydexBuilding& entry, const BuildingUnlockStatus& status) {
    using namespace Localization;
    // The level selects the plural form and is also the number in the text. The callback stays
    // empty, as there is nowhere to lead the player.
    const auto reachLevel = [](int level) {
        return CitydexHint{Key("locked"), Format(PluralKey("level_up_x_times", level), {Integer(level)}), {}};
    };
    const BuildingUnlockStatusType lock = status.unlockStatusType;
    if (const auto event = entry.TryGetActiveEventWithBuildingReward()) {
        // An event without a level requirement fails the cast and counts as open.
        const auto* gate = dynamic_cast<const IHasLevelRequirement*>(event.get());
        if (gate && !gate->GetLevelRequirement().IsUnlocked()) {
            return reachLevel(gate->GetLevelRequirement().GetUnlockLevel());
        }
        const auto show = [&entry] { entry.TryShowEvent(); };
        // An event without a title gets the general offer text and keeps the default button text.
        if (const auto title = event->GetGameplayTitle()) {
            return CitydexHint{Key("event"), Format(Key("earn_building_by_playing_x_event"), {*title}), show,
                               Key("play_now")};
        }
        return CitydexHint{Key("event"), Key("building_is_available_in_limited_time_offer_get_it_now"), show};
    }
    const bool needsShovels =
        lock == BuildingUnlockStatusType::CurrencyLocked || lock == BuildingUnlockStatusType::PreviousLocked;
    // Must precede the category test below, or a building of the XPLevel category with one of
    // these locks would get no hint.
    if (entry.IsSoldInShop() && needsShovels) {
        return CitydexHint{
            Key("shop_tab_rare_decorations"), Format(Key("unlock_x_with_daily_quests"), {Key("rare_decorations")}), {}};
    }
    if (entry.IsSoldInShop() && entry.GetCategoryType() == CitydexCategoryType::XPLevel) {
        return std::nullopt; // the page itself says the levels
    }
    if (entry.IsSoldInShop()) {
        return reachLevel(status.unlockLevel);
    }
    // Reached only by buildings that are not sold in the shop. Chests and building packs can be
    // opened from the hint, the other categories just explain themselves.
    switch (entry.GetCategoryType()) {
    case CitydexCategoryType::Special:
        return CitydexHint{Key("limited_time_offer"), Key("earn_building_during_limited_time_offer"), {}};
    case CitydexCategoryType::TreasureChest:
        return CitydexHint{Key("chests"), Format(Key("find_building_in_x"), {Key("chest_diamond$n")}),
                           [&entry] { entry.TryShowTreasureChest(); }};
    case CitydexCategoryType::BuildingPack:
        return CitydexHint{Key("building_pack"), Format(Key("find_building_in_x"), {Key("building_packs")}),
                           [&entry] { entry.TryShowBuildingPacks(); }};
    default:
        return CitydexHint{Key("events"), Key("earn_building_during_events"), {}};
    }
}

} // namespace vtl
