#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Error.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <memory>
#include <span>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace vtl {

// The parts of the balance, each read by a class of that name, in the order in which they are built. One may use those
// before it.
ENUM(PropertySection, AdsProperties, MultiplierProperties, BuildingXpSourcesProperties, BuildingPropertiesList,
     XPLevelsProperties, CurrencyConversionsProperties, DailyProgressManagerProperties, QuestsManagerProperties,
     TreasureChestManagerProperties, WheelOfFortuneProperties, CraneOfferManagerProperties,
     WalkerBalloonSpawnerProperties, IslandPropertiesList, BuildingWarehouseProperties, ExpansionCostProperties,
     FeatureFlagProperties, KeyDealsProperties, NewsletterProperties, OneTimeOfferProperties,
     MultiCurrencyIAPSaleEventTriggerProperties, StartingCurrenciesProperties, PerformanceMonitorProperties,
     CrossPromoProperties, CurrenciesTraderProperties, BuildingPreviewBadgeProperties, RatingRequesterProperties,
     HUDVideoButtonProperties, DailyFirstAppOpenTrackerProperties, PhotoModeProperties, ComeBackNotificationProperties,
     SplashScreenTriggerProperties, AllDeepLinkingProperties, WalkerPropertiesList, NativeSharingButtonProperties,
     SessionRestarterProperties, WelcomeSceneSocialButtonsProperties, GoldCostBucketsProperties, IAPShopProperties,
     StarterPackManagerProperties, CitySituationsProperties, BuildingPackManagerProperties, TutorialManagerProperties,
     CranesProperties, PreOrderRewardProperties, RoadsManagerProperties, WeatherManagerProperties,
     CitydexManagerProperties, ExceptionReporterProperties, AnalyticsProperties, WelcomeBackOfferManagerProperties,
     GameplayFeaturesProperties, LeaderboardsProperties, OneTapCollectProperties, DefinitionProperties)

// The sections that are built so far, known by their type.
class PropertySections {
public:
    template <class T>
    void Add(std::unique_ptr<T> section) {
        _sections[typeid(T)] = std::shared_ptr<const void>(std::move(section));
    }
    template <class T>
    const T& Get() const {
        const auto found = _sections.find(typeid(T));
        if (found == _sections.end()) {
            throw engine::Error("There is no section " + PropertiesParser::GetTypeName<T>() + " of the balance.");
        }
        return *static_cast<const T*>(found->second.get());
    }

private:
    std::unordered_map<std::type_index, std::shared_ptr<const void>> _sections;
};

// Builds T from the nodes it reads and the sections it needs.
struct PropertySectionRow {
    PropertySection section;
    std::string_view node; // of the balance; the whole balance if empty
    void (*create)(PropertySections& sections, const PropertyDictionary& properties);

    void Build(PropertySections& sections, const PropertyDictionary& root) const {
        create(sections, node.empty() ? root : root.GetNested(node));
    }
};

template <class T, class... Needed>
constexpr PropertySectionRow Section(PropertySection section, std::string_view node = {}) {
    return {section, node, [](PropertySections& sections, const PropertyDictionary& properties) {
                sections.Add(std::make_unique<T>(properties, sections.Get<Needed>()...));
            }};
}

// All rows, in order.
std::span<const PropertySectionRow> GetPropertySectionRows();

// The rows of each folder of the definitions, in a file of its own there.
std::span<const PropertySectionRow> GetBuildingSections();
std::span<const PropertySectionRow> GetEconomySections();
std::span<const PropertySectionRow> GetFeatureSections();
std::span<const PropertySectionRow> GetIslandSections();
std::span<const PropertySectionRow> GetLevelSections();
std::span<const PropertySectionRow> GetRoadSections();
std::span<const PropertySectionRow> GetStoreSections();
std::span<const PropertySectionRow> GetTrafficSections();

} // namespace vtl
