/*
 * Turns texts into rewards and back. Texts come as names with amounts from the balance, as tokens
 * from the server, or as keys and values of a Firebase message. For the last two, a table gives
 * the meaning of a prefix or key, and RewardAdder reads the remaining text by that meaning. A bad
 * entry in the balance throws, while one from outside is passed over so that the other gifts still
 * arrive.
 */
#include "Definitions/Rewards/RewardParser.h"

#include "Definitions/Buildings/IBuildingPropertiesList.h"
#include "Definitions/Rewards/RewardExtensions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

#include <algorithm>
#include <variant>

namespace vtl::RewardParser {
namespace {

// What the rest of a token or the value of a message means.
struct RewardText {};
struct NoAds {};
struct BuildingKey {};
struct RoadName {};
using Meaning = std::variant<CurrencyType, StoreProductCategory, RewardText, NoAds, BuildingKey, RoadName>;

// Server tokens are matched by their beginning, so longer prefixes must stand before shorter ones
// that they start with: "SK5" means 5 silver keys, but if "S" came first, it would be read as
// shovels with the amount "K5". Message keys must match as a whole, so their order doesn't matter.
struct Token {
    std::string_view prefix;
    Meaning meaning;
};

// The first one that fits counts.
constexpr Token ServerTokens[] = {
    {"REWARD_", RewardText()},
    {"IAP_BP_", StoreProductCategory::BuildingPackSale},
    {"IAP_SP_", StoreProductCategory::StarterPack},
    {"IAP_CO_", StoreProductCategory::Crane},
    {"IAP_SS_", StoreProductCategory::ShopSale},
    {"IAP_S_", StoreProductCategory::Shop},
    {"IAP_C_", StoreProductCategory::Chest},
    {"NOADS", NoAds()},
    {"XP", CurrencyType::XP},
    {"SK", CurrencyType::SilverKey},
    {"GK", CurrencyType::GoldKey},
    {"DK", CurrencyType::DiamondKey},
    {"CR", CurrencyType::Crane},
    {"T", CurrencyType::Token},
    {"G", CurrencyType::Gold},
    {"C", CurrencyType::Cash},
    {"L", CurrencyType::LevelUp},
    {"S", CurrencyType::Shovel},
    {"B", BuildingKey()},
    {"R", RoadName()},
};

// In lower case.
constexpr Token MessageKeys[] = {
    {"cashgift", CurrencyType::Cash},
    {"giftcash", CurrencyType::Cash},
    {"goldgift", CurrencyType::Gold},
    {"giftgold", CurrencyType::Gold},
    {"silverkeygift", CurrencyType::SilverKey},
    {"silverkeysgift", CurrencyType::SilverKey},
    {"giftsilverkey", CurrencyType::SilverKey},
    {"giftsilverkeys", CurrencyType::SilverKey},
    {"goldkeygift", CurrencyType::GoldKey},
    {"goldkeysgift", CurrencyType::GoldKey},
    {"giftgoldkey", CurrencyType::GoldKey},
    {"giftgoldkeys", CurrencyType::GoldKey},
    {"diamondkeygift", CurrencyType::DiamondKey},
    {"diamondkeysgift", CurrencyType::DiamondKey},
    {"giftdiamondkey", CurrencyType::DiamondKey},
    {"giftdiamondkeys", CurrencyType::DiamondKey},
    {"xpgift", CurrencyType::XP},
    {"giftxp", CurrencyType::XP},
    {"buildinggift", BuildingKey()},
    {"buildingsgift", BuildingKey()},
    {"giftbuilding", BuildingKey()},
    {"giftbuildings", BuildingKey()},
    {"roadgift", RoadName()},
    {"roadsgift", RoadName()},
    {"giftroad", RoadName()},
    {"giftroads", RoadName()},
};

// Adds what one text from outside means to a reward.
class RewardAdder {
public:
    RewardAdder(Reward& reward, std::string_view text, const IBuildingPropertiesList& buildings,
                const IRewardProducts* products)
        : _reward(reward),
          _text(text),
          _buildings(buildings),
          _products(products) {}

    // The whole rest of the text is the amount: "G50" arrives here as "50" with the type Gold.
    void operator()(CurrencyType type) const {
        if (const auto amount = engine::ParseInt64(_text)) {
            _reward.AddCurrency({type, *amount});
        } else {
            engine::Log::Error(
                "Parse error: `{}` is not a long. This value was passed on from the server for type `{}`.", _text,
                engine::ToText(type));
        }
    }

    void operator()(StoreProductCategory category) const {
        // Products must be set here. Message keys have no store category among their meanings, so
        // the null they pass is never used.
        if (!_products->HasProduct(category, _text)) {
            engine::Log::Error(
                "Parse error: Couldn't find {} iap with name: {}. This value was passed on from the server.",
                engine::ToText(category), _text);
        } else if (const auto content = _products->GetReward(category, _text)) {
            // A known product without a reward adds nothing and isn't logged.
            _reward += *content;
        }
    }

    void operator()(RewardText) const {
        // Commas already separate the tokens, so a reward inside one uses bars: "REWARD_bakery|2"
        // arrives as "bakery|2" and is read as "bakery,2".
        const auto text = engine::ReplaceAll(std::string(_text), "|", ",");
        try {
            // The text is parsed completely before the reward is touched, so a mistake in its last
            // entry leaves nothing half added.
            _reward += ParseFromBalance(Currencies::Parse(text), _buildings);
        } catch (const std::exception& error) {
            engine::Log::Error("Failed to parse server reward:\nReward: {}\nError: {}", text, error.what());
        }
    }

    // Any text after the prefix is ignored.
    void operator()(NoAds) const { _reward.AddCurrency({CurrencyType::BigVideoBenefits, 1}); }

    void operator()(BuildingKey) const {
        if (const auto* building = _buildings.GetIBuildingProperties(_text)) {
            _reward.AddBuilding(*building);
        } else {
            engine::Log::Error(
                "Parse error: Couldn't find building with name: {}. This value was passed on from the server.", _text);
        }
    }

    void operator()(RoadName) const {
        const auto road = engine::TryParseEnum<RoadType>(_text);
        // None is a value of the enum and would parse, but there is no such road to unlock.
        if (road && *road != RoadType::None) {
            _reward.AddRoad(*road);
        } else {
            engine::Log::Error(
                "Parse error: Couldn't find road with name: {}. This value was passed on from the server.", _text);
        }
    }

private:
    Reward& _reward;
    std::string_view _text;
    const IBuildingPropertiesList& _buildings;
    // Null for Firebase messages.
    const IRewardProducts* _products;
};

} // namespace

// A name is tried as a currency, then as a road, then as a building, and the first match wins. One
// unknown name fails the whole reward.
Reward ParseFromBalance(const Currencies& amounts, const IBuildingPropertiesList& buildings) {
    Reward reward;
    for (const auto& [key, amount] : amounts) {
        const auto name = engine::Trim(key);
        const auto currency = TryParseCurrencyType(name);
        // Unknown parses as a currency type too, so it is ruled out here and ends as an error
        // unless a road or building has that name.
        if (currency && *currency != CurrencyType::Unknown) {
            reward.AddCurrency({*currency, amount});
        } else if (const auto road = engine::EnumTableOf<RoadType>().FindValue(name, engine::LetterCase::Any)) {
            // The amount isn't looked at, as a road is unlocked and not counted.
            reward.AddRoad(RoadType(*road));
        } else if (const auto* building = buildings.GetIBuildingProperties(name); !building) {
            // This has to come before the limit, so that a wrong name is reported as such whatever
            // its amount.
            throw engine::Error(fmt::format("Unknown Reward '{}' found.", name));
        } else if (amount > MaxBuildingsOfAKind) {
            // Each building becomes an object of its own, so a huge amount would fill the memory.
            throw engine::Error(fmt::format("A reward can't hold {} buildings '{}'.", amount, name));
        } else {
            reward.AddBuilding(*building, amount);
        }
    }
    return reward;
}

// 5 gold and two bakeries become "Gold,5,bakery,2". The looks of buildings aren't written, so
// reading the text back draws new ones.
std::string ToBalanceReward(const Reward& reward) {
    std::vector<std::string> parts;
    for (const auto& [name, amount] : reward.GetCurrencies()) {
        parts.push_back(fmt::format("{},{}", name, amount));
    }
    // Grouped by key alone, so that bakeries in different looks are counted together.
    for (const auto& group : RewardExtensions::GroupBuildings(reward.GetBuildings(), BuildingGroupingType::BaseKey)) {
        parts.push_back(fmt::format("{},{}", RewardExtensions::GetKind(group).baseKey, group.size()));
    }
    for (const auto road : reward.GetRoads()) {
        parts.push_back(engine::ToText(road) + ",1");
    }
    return engine::Join(parts, ",");
}

// Each token stands for itself: "G5,Q1,Bbakery" logs the unknown "Q1" and still gives 5 gold and
// the building "bakery". Prefixes are matched in upper case only.
Reward ParseFromServer(std::string_view text, const IBuildingPropertiesList& buildings,
                       const IRewardProducts& products) {
    Reward reward;
    for (const auto part : engine::Split(text, ',')) {
        const auto* token =
            std::ranges::find_if(ServerTokens, [part](const Token& t) { return part.starts_with(t.prefix); });
        if (token == std::end(ServerTokens)) {
            engine::Log::Error("Unrecognized currency type: '{}'. This value was passed on from the server.", part);
            continue;
        }
        std::visit(RewardAdder(reward, part.substr(token->prefix.size()), buildings, &products), token->meaning);
    }
    return reward;
}

// With bars the reward fits into a single server token. The prefix "REWARD_" isn't added here, and
// without it ParseFromServer wouldn't read the text as a reward.
std::string ToServerReward(const Reward& reward) {
    return engine::ReplaceAll(ToBalanceReward(reward), ",", "|");
}

// Several keys may mean the same, and their gifts add up: "cashgift" and "giftcash" with 100 each
// give 200 cash.
Reward ParseFromFirebaseMessage(const std::map<std::string, std::string>& message,
                                const IBuildingPropertiesList& buildings) {
    Reward reward;
    for (const auto& [key, value] : message) {
        // The table is in lower case, so the key has to be lowered before the search. Keys that
        // aren't in it are skipped without a log entry.
        const auto* known = std::ranges::find(MessageKeys, engine::ToLowerAscii(key), &Token::prefix);
        if (known != std::end(MessageKeys)) {
            std::visit(RewardAdder(reward, value, buildings, nullptr), known->meaning);
        }
    }
    return reward;
}

} // namespace vtl::RewardParser
