#pragma once

#include "Foundation/Persistence/StorageDictionary.h"

#include <optional>
#include <string_view>
#include <vector>

namespace vtl {

// The list of products, as the game is delivered with it and as the server sends it:
//
//     version = 7
//     gold_1.name = vtl6.gold_1
//     gold_1.dollar = 1.99
//     gold_1.available = true
//     gold_1.game_category = Shop
//     gold_1.properties = game_product_name:gold_1,currencies:Gold=100
struct PricePoints {
    // Nothing for a text with any mistake in it; the log tells which.
    static std::optional<PricePoints> TryParse(std::string_view text);

    std::int32_t version = -1;
    std::vector<StorageDictionary> products; // the metadata of each
};

} // namespace vtl
