/*
 * Turns texts into currency types and gives the types their orders for listing and sorting.
 * Reading tries the special word for invalid currencies, then the declared names, then plain
 * numbers. The temporary cranes are recognised by their range of numbers, so the declaration of
 * the enum matters here.
 */
#include "Foundation/Currencies/CurrencyEnums.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"

#include <algorithm>
#include <array>

namespace vtl {

std::optional<CurrencyType> TryParseCurrencyType(std::string_view text) {
    // This is the name of the invalid currency and not a declared type, so the table wouldn't find
    // it.
    if (text == "Invalid") {
        return CurrencyType::Unknown;
    }
    const auto value = engine::EnumTableOf<CurrencyType>().FindValue(text, engine::LetterCase::Exact);
    // A number needn't belong to a declared type: "32" gives Crane12h, and "99" gives a type
    // without a name. ToCurrencyString writes such types as numbers, so they can be read back.
    if (const auto number = value ? value : engine::ParseInt32(text)) {
        return CurrencyType(*number);
    }
    return std::nullopt;
}

CurrencyType ToCurrencyType(std::string_view text) {
    const auto type = TryParseCurrencyType(text);
    if (!type) {
        engine::Log::Warning("Failed to parse string to CurrencyType: {}", text);
    }
    return type.value_or(CurrencyType::Unknown);
}

std::vector<CurrencyType> GetCurrencyTypes() {
    const auto declared = engine::EnumValues<CurrencyType>(); // Unknown is the first
    std::vector<CurrencyType> types(declared.begin(), declared.end());
    // Moves the first element to the end and keeps the order of the rest: Unknown, Cash, Gold
    // becomes Cash, Gold, Unknown.
    std::ranges::rotate(types, types.begin() + 1);
    return types;
}

std::span<const CurrencyType> GetCurrencySortingOrder() {
    using enum CurrencyType;
    // Static, so that the returned span stays valid after the call. Among the hired cranes the
    // longest comes first.
    static constexpr std::array order{Gold,
                                      BigVideoBenefits,
                                      LevelUp,
                                      LevelPercentage,
                                      XP,
                                      Crane,
                                      Crane168h,
                                      Crane72h,
                                      Crane48h,
                                      Crane24h,
                                      Crane18h,
                                      Crane12h,
                                      DiamondTreasureChest,
                                      GoldTreasureChest,
                                      SilverTreasureChest,
                                      WoodenTreasureChest,
                                      DiamondKey,
                                      GoldKey,
                                      SilverKey,
                                      Token,
                                      Shovel,
                                      Cash,
                                      Unknown};
    return order;
}

int ToSortingIndex(CurrencyType type) {
    const auto order = GetCurrencySortingOrder();
    const auto found = std::ranges::find(order, type);
    // Gold gives 0 and Unknown, the last, 22. Unlisted types such as Ticket give -1 and would come
    // before Gold in a plain ascending sort.
    return found == order.end() ? -1 : int(found - order.begin());
}

bool IsTemporaryCrane(CurrencyType type) {
    // Covers the numbers 32 to 37. The plain Crane is 6 and lies outside; a type declared between
    // these two would count as hired.
    return type >= CurrencyType::Crane12h && type <= CurrencyType::Crane168h;
}

} // namespace vtl
