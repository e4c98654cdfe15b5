/*
 * Builds the catalogue once, in the constructor, from the level, pack and rare definitions. Each
 * page passes through Add, which drops empty ones, hands over the page's part of the save,
 * forwards its progress event and notes the currencies it can still pay. Serialize writes the
 * pages back under the keys they were read from. The popup then asks for pages by tab, and the
 * rest of the game for pending rewards.
 */
#include "Model/Features/Citydex/CitydexManager.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Citydex/CitydexManagerProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/InPlace.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <tuple>
#include <utility>

namespace vtl {
namespace {

constexpr auto ViewedHistoryKey = "CollectedAndViewedBuildingHistoryList";

// Add reads and Serialize writes with this key, so "Special" is stored under "Category_Special"
// both times. Two pages of one name would share an entry, and a changed name loses the collected
// rewards.
std::string ToCategoryKey(const std::string& name) {
    return "Category_" + name;
}

LocalizedString SayLevels(const Range<std::int32_t>& levels) {
    using namespace Localization;
    // Levels 5 to 5 give "5", levels 5 to 9 give "5 - 9", and the result is put into the
    // translated text.
    return Format(Key("level_x"),
                  {levels.AreEqual() ? Integer(levels.minimum)
                                     : Format("{0} - {1}", {Integer(levels.minimum), Integer(levels.maximum)})});
}

CitydexTab ToTab(CitydexCategoryType type) {
    switch (type) {
    case CitydexCategoryType::XPLevel:
        return CitydexTab::XPLevels;
    case CitydexCategoryType::BuildingPack:
        return CitydexTab::BuildingPacks;
    // Special, TreasureChest and Event pages share this tab, and so would a new type without a
    // case of its own.
    default:
        return CitydexTab::Rares;
    }
}

} // namespace

CitydexManager::CitydexManager(StorageDictionary storage, const CitydexManagerProperties& properties,
                               const CitydexDependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _requirement(dependencies.unlocks.GetUnlockableFeatureLevelRequirement(GameplayFeatureType::Citydex,
                                                                             properties.unlockLevel)),
      _viewedHistory(_storage.GetStorageDict(ViewedHistoryKey)) {
    // The pages keep references to _dependencies and _viewedHistory, so both must be complete
    // before the first page is added.
    AddLevelCategories(properties);
    AddPackCategories(properties);
    AddRareCategories(properties);
}

StorageDictionary CitydexManager::Serialize() {
    // Only pages that exist now are set, on top of the loaded dictionary. The entry of a pack that
    // is unavailable this time is not touched here.
    for (const auto& category : _categories) {
        _storage.Set(ToCategoryKey(category->GetName()), *category);
    }
    _storage.Set(ViewedHistoryKey, _viewedHistory);
    return _storage;
}

// Without the buildings that cost real money, so that a level's reward never does.
void CitydexManager::AddLevelCategories(const CitydexManagerProperties& properties) {
    using Way = BuildingAvailability;
    for (const auto& category : properties.xpLevelCategories) {
        const auto& levels = category.levelRange;
        const auto kinds =
            _dependencies.buildings.GetBuildings(Way::Shop, BuildingType::All, [&](const BuildingProperties& kind) {
                // A kind can be available in several ways at once, so being in the shop does not
                // rule out an offer. Legendary kinds are dealt out in AddRareCategories.
                return kind.rarity != BuildingRarity::Legendary && levels.ContainsValue(kind.GetFirstUnlockLevel()) &&
                       !EnumExtensions::Contains(kind.availability, Way::BuildingOffer);
            });
        // Add would drop the empty page silently. The warning makes a wrong range in the
        // definitions visible.
        if (kinds.empty()) {
            engine::Log::Warning("Level range [{} ~ {}] contains no unlockable buildings!", levels.minimum,
                                 levels.maximum);
        } else {
            Add({category.baseKey, CitydexCategoryType::XPLevel, SayLevels(levels), category, kinds});
        }
    }
}

void CitydexManager::AddPackCategories(const CitydexManagerProperties& properties) {
    for (const auto& category : properties.buildingPackCategories) {
        const BuildingPackType type = category.buildingPackType;
        // Availability is asked only here, so a pack that becomes available later gets its page
        // when the manager is next created.
        if (BuildingPack* pack = _dependencies.packs.GetBuildingPackCollection().GetBuildingPack(type);
            pack && pack->IsAvailable()) {
            // The text of the enum value is the name in the save, so renaming the value would
            // detach the stored rewards. The pack at the end is what GetCategories and the pack
            // methods of the category rely on.
            Add({engine::ToText(type), CitydexCategoryType::BuildingPack, GetTitle(type), category,
                 pack->GetBuildings(), pack});
        }
    }
}

void CitydexManager::AddRareCategories(const CitydexManagerProperties& properties) {
    using Localization::Key;
    using Way = BuildingAvailability;
    const BuildingPropertiesList& buildings = _dependencies.buildings;

    // Ownership is checked at this moment only: a pre-order kind obtained later does not join the
    // page until the manager is created again.
    auto special =
        buildings.GetBuildings(Way::PreOrder, BuildingType::AllBuildings, [this](const BuildingProperties& kind) {
            return _dependencies.ownership.GetOwnershipStats(kind).IsOwned();
        });
    std::ranges::copy(buildings.GetBuildings(Way::BuildingOffer, BuildingType::AllBuildings),
                      std::back_inserter(special));
    std::vector<const BuildingProperties*> fromChests, fromEvents;
    for (const BuildingProperties* kind : buildings.GetAllBuildingProperties()) {
        if (kind->rarity != BuildingRarity::Legendary) {
            continue;
        }
        // The order of the tests decides. A legendary kind found in both chests and packs goes to
        // the chests, one in packs but not in chests is left to the page of its pack, and the
        // remaining legendary ones count as event buildings.
        if (EnumExtensions::Contains(kind->availability, Way::Chest)) {
            fromChests.push_back(kind);
        } else if (!EnumExtensions::Contains(kind->availability, Way::BuildingPack)) {
            fromEvents.push_back(kind);
        }
    }

    // The Rares tab is not sorted afterwards, so the order of these calls is the order on screen.
    Add({"Special", CitydexCategoryType::Special, Key("title.special"), properties.specialCategory, special});
    Add({"TreasureChest", CitydexCategoryType::TreasureChest, Key("chests"), properties.treasureChestsCategory,
         fromChests});
    Add({"Event", CitydexCategoryType::Event, Key("events"), properties.eventsCategory, fromEvents});
    for (const auto& category : properties.buildingAvailabilityCategories) {
        // These pages have the same type and title as the one above. In the save, only baseKey
        // tells them apart.
        Add({category.baseKey, CitydexCategoryType::Event, Key("events"), category,
             buildings.GetBuildings(category.buildingAvailability, BuildingType::AllBuildings)});
    }
}

// One without buildings would be complete from the start, and pay for nothing.
void CitydexManager::Add(const CitydexCategory::Setup& setup) {
    if (setup.kinds.empty()) {
        return;
    }
    _categories.push_back(std::make_unique<CitydexCategory>(_storage.GetStorageDict(ToCategoryKey(setup.name)), setup,
                                                            _dependencies, _viewedHistory));
    // The category lives on the heap, so this reference and the subscription hold when _categories
    // grows. Listeners of the common event are not told which page has changed.
    CitydexRewards& rewards = _categories.back()->GetRewards();
    rewards.ProgressChangedEvent.Subscribe(this, [this] { AnyProgressChangedEvent.Raise(); });
    AddEarnableCurrencies(rewards.GetTierOneReward());
    AddEarnableCurrencies(rewards.GetTierTwoReward());
}

void CitydexManager::AddEarnableCurrencies(const VideoMultipliedCurrencies& reward) {
    // A tier collected in an earlier session adds nothing. If one tier pays cash and gold and
    // another gold, the list holds each of them once.
    if (!reward.IsCollected()) {
        for (const Currency& currency : reward.GetReward().ToCurrencyList()) {
            _earnableCurrencies.push_back(currency.ToCurrencyType());
        }
        QuorLinq::DistinctNonAlloc(_earnableCurrencies);
    }
}

std::vector<CitydexCategory*> CitydexManager::GetCategories(CitydexTab tab) const {
    std::vector<CitydexCategory*> categories;
    for (const auto& category : _categories) {
        if (ToTab(category->GetCategoryType()) == tab) {
            categories.push_back(category.get());
        }
    }
    if (tab == CitydexTab::BuildingPacks) {
        // True sorts before false, and an earlier field outweighs the later ones: a pack with a
        // sale only (1, 0, 0) comes before a new one with an event reward (0, 1, 1). Packs that
        // tie stay in the order of the definitions.
        std::ranges::stable_sort(categories, std::greater(), [](const CitydexCategory* category) {
            const BuildingPack& pack = *category->GetBuildingPack();
            return std::tuple(pack.HasSaleEvent(), category->ContainsEventReward(), pack.GetProperties().isNew);
        });
    }
    return categories;
}

bool CitydexManager::HasAnyPendingReward() const {
    // Progress is counted afresh for each page until one has a reward waiting, as nothing is
    // cached.
    return std::ranges::any_of(_categories,
                               [](const auto& category) { return category->GetRewards().HasPendingReward(); });
}

AnimationBuilder CitydexManager::CallToAction(CurrencyType) {
    // The currency makes no difference, and no tab is chosen.
    return OpenPopupAnimationBuilder([](Game&) { return std::make_shared<CitydexPopupRequest>(); });
}

} // namespace vtl
