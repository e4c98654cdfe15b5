/*
 * Reads buildings and rewards from a section, resolves their names through an
 * IBuildingPropertiesList and reports bad ones with Refuse under the key they stand at. Refuse can
 * throw; where it returns, the functions go on with null, an empty reward or the buildings that
 * were found. The variants with Optional in their name accept a missing property, but one that is
 * present is checked just like a required one.
 */
#include "Definitions/Buildings/PropertyDictionaryExtensions.h"

#include "Definitions/Rewards/RewardParser.h"
#include "Definitions/Roads/BaseRoadTypes.h"

#include <fmt/format.h>

#include <algorithm>

namespace vtl {
namespace {

// Of currencies, buildings and roads, all by their names.
struct NamedAmounts {
    static NamedAmounts Parse(std::string_view text) { return {Currencies::Parse(text)}; }

    Currencies amounts;
};

} // namespace

// Lists of amounts are split at '|', while the separator for plain Currencies stays as it is. The
// specialization has to come before the first use of such a list, or the general template would
// already be instantiated.
template <>
inline constexpr char PropertiesParser::ListSeparator<NamedAmounts> = '|';

namespace PropertyDictionaryExtensions {
namespace {

Reward ParseReward(const PropertyDictionary& section, std::string_view key, const Currencies& amounts,
                   const IBuildingPropertiesList& list) {
    // Whatever the parser throws becomes a refusal, which adds the section and key that the parser
    // doesn't get.
    try {
        Reward reward = RewardParser::ParseFromBalance(amounts, list);
        CheckRoads(section, key, reward.GetRoads());
        return reward;
    } catch (const std::exception& error) {
        section.Refuse(key, error.what());
        return {};
    }
}

} // namespace

void CheckRoads(const PropertyDictionary& section, std::string_view key, std::span<const RoadType> roads) {
    const auto contexts = engine::EnumValues<GameContext>();
    for (const RoadType road : roads) {
        // One context in which the road is available is enough to accept it.
        if (std::ranges::none_of(contexts, [road](GameContext context) { return IsRoadAvailableFor(road, context); })) {
            // The error ends here, so the remaining roads are still checked and ParseReward keeps
            // the reward.
            try {
                section.Refuse(key, fmt::format("No island lets the player lay the road '{}'.", engine::ToText(road)));
            } catch (const engine::Error&) { // a server may still give it
            }
        }
    }
}

const AnyBuildingProperties* GetBuildingProperties(const PropertyDictionary& section, std::string_view key,
                                                   const IBuildingPropertiesList& list) {
    const auto baseKey = section.GetProperty<std::string>(key);
    const auto* building = list.GetIBuildingProperties(baseKey);
    if (!building) {
        section.Refuse(key, fmt::format("Building base key for property key '{}' does not exist: '{}'.",
                                        section.GetFullKey(key), baseKey));
    }
    return building;
}

const AnyBuildingProperties* GetOptionalBuildingProperties(const PropertyDictionary& section, std::string_view key,
                                                           const IBuildingPropertiesList& list) {
    return section.HasProperty(key) ? GetBuildingProperties(section, key, list) : nullptr;
}

Buildings GetBuildingPropertiesList(const PropertyDictionary& section, std::string_view key,
                                    const IBuildingPropertiesList& list) {
    const auto baseKeys = section.GetPropertyList<std::string>(key);
    auto buildings = list.GetAllIBuildingProperties(baseKeys);
    // The list leaves out unknown keys, so a difference in size reveals them: three keys with one
    // unknown give two buildings. The message names all the keys, while the lookup has already
    // logged each wrong one.
    if (buildings.size() != baseKeys.size()) {
        section.Refuse(key,
                       fmt::format("Building base key list for property key '{}' contains invalid building keys: {}",
                                   section.GetFullKey(key), engine::Join(baseKeys, ",")));
    }
    return buildings;
}

Buildings GetOptionalBuildingPropertiesList(const PropertyDictionary& section, std::string_view key,
                                            const IBuildingPropertiesList& list) {
    return section.HasProperty(key) ? GetBuildingPropertiesList(section, key, list) : Buildings();
}

Buildings GetBuildingPropertiesAmountList(const PropertyDictionary& section, std::string_view key,
                                          const IBuildingPropertiesList& list) {
    Buildings buildings;
    for (const auto& [baseKey, amount] : section.GetProperty<NamedAmounts>(key).amounts) {
        const auto* building = list.GetIBuildingProperties(baseKey);
        if (!building) {
            section.Refuse(key, fmt::format("Couldn't find BuildingProperties for Building base key '{}'", baseKey));
        } else if (amount > RewardParser::MaxBuildingsOfAKind) {
            section.Refuse(key, fmt::format("A reward can't hold {} buildings '{}'.", amount, baseKey));
        } else {
            // An amount of 3 adds the same pointer three times, and 0 adds nothing. Without the
            // lower bound, a negative amount would turn into a huge std::size_t.
            buildings.insert(buildings.end(), std::size_t(std::max<std::int64_t>(amount, 0)), building);
        }
    }
    return buildings;
}

Reward GetReward(const PropertyDictionary& section, std::string_view key, const IBuildingPropertiesList& list) {
    return ParseReward(section, key, section.GetProperty<NamedAmounts>(key).amounts, list);
}

Reward GetOptionalReward(const PropertyDictionary& section, std::string_view key, const IBuildingPropertiesList& list) {
    return section.HasProperty(key) ? GetReward(section, key, list) : Reward();
}

std::vector<Reward> GetRewardList(const PropertyDictionary& section, std::string_view key,
                                  const IBuildingPropertiesList& list) {
    std::vector<Reward> rewards;
    for (const auto& [amounts] : section.GetPropertyList<NamedAmounts>(key)) {
        // Drops empty rewards, among them those that ParseReward gives after a refusal. Positions
        // can therefore shift: if the second of three is empty, the third becomes the second.
        if (auto reward = ParseReward(section, key, amounts, list); !reward.IsEmpty()) {
            rewards.push_back(std::move(reward));
        }
    }
    return rewards;
}

} // namespace PropertyDictionaryExtensions
} // namespace vtl
