#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/OrderedMap.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Reads values from the texts of a server's reply. What is missing or unreadable gives the default.
namespace vtl::ParsingUtility {

using Properties = engine::OrderedMap<std::string, std::string>;

// "true" or "false" in any letter case, with white space around it. Nothing for other texts.
std::optional<bool> ParseBool(std::string_view text);

std::string Get(const Properties& properties, std::string_view key, const char* defaultValue);
std::string Get(const Properties& properties, std::string_view key, const std::string& defaultValue);
bool Get(const Properties& properties, std::string_view key, bool defaultValue);
std::int32_t Get(const Properties& properties, std::string_view key, std::int32_t defaultValue);
std::int64_t Get(const Properties& properties, std::string_view key, std::int64_t defaultValue);
double Get(const Properties& properties, std::string_view key, double defaultValue);
engine::Decimal Get(const Properties& properties, std::string_view key, const engine::Decimal& defaultValue);

} // namespace vtl::ParsingUtility
