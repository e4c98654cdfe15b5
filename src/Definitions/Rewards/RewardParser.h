#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Definitions/Store/StoreProductCategory.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace vtl {

class IBuildingPropertiesList;

// What gifts need of the store: the content of products that can be bought now.
class IRewardProducts {
public:
    virtual ~IRewardProducts() = default;

    virtual bool HasProduct(StoreProductCategory category, std::string_view gameProductName) const = 0;
    // Empty if the content is nothing that can be given away.
    virtual std::optional<Reward> GetReward(StoreProductCategory category, std::string_view gameProductName) const = 0;
};

// Rewards as texts: of the balance, of the game server and of push messages. Balance texts raise errors. Of texts from
// outside the readable parts are given and the others logged.
namespace RewardParser {

// In one reward. Far above what anyone gives; keeps a wrong digit from filling the memory.
inline constexpr std::int64_t MaxBuildingsOfAKind = 1000;

// Currencies, kinds of roads and buildings by name, each with its amount: "Gold,5,bakery,2,Path,1".
Reward ParseFromBalance(const Currencies& amounts, const IBuildingPropertiesList& buildings);
std::string ToBalanceReward(const Reward& reward);

// Short tokens joined by commas: "G100,C5000,Bbakery".
Reward ParseFromServer(std::string_view text, const IBuildingPropertiesList& buildings,
                       const IRewardProducts& products);
std::string ToServerReward(const Reward& reward); // the argument of a "REWARD_" token

// The keys and values of a push message such as giftgold = 50. Whoever receives the message makes sure who sent it and
// that each one is paid once.
Reward ParseFromFirebaseMessage(const std::map<std::string, std::string>& message,
                                const IBuildingPropertiesList& buildings);

} // namespace RewardParser
} // namespace vtl
