/*
 * Times two ways of turning the same balance into something usable: the game's own parser together
 * with the building of its sections, and the JSON library on an equivalent document. Both load the
 * text before their loop, so reading from disk is not measured. ToJson makes the second input from
 * the first, which keeps the data equal when the balance changes.
 */
#include "Definitions/Properties/Properties.h"
#include "Engine/Platform/Content.h"
#include "Storage/Properties/PropertiesFileParser.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

// Reading the balance and building all its sections takes less than the JSON library needs to parse the same data.
namespace {

std::string LoadBalance() {
    const engine::Content content(VTL_CONTENT);
    return vtl::PropertiesFileParser::LoadTextFromResources(content, vtl::Properties::PropertiesResourcesPath);
}

std::string ToJson(std::string_view balance) {
    nlohmann::json root;
    for (const auto& [key, value] : vtl::PropertiesFileParser::ParsePropertyLines(balance)) {
        auto number = nlohmann::json::parse(value, nullptr, false);
        // Dots become levels: the key "a.b" with the value 3 gives {"a":{"b":3}}. A value that
        // doesn't parse as JSON is discarded without an exception and stays a string.
        root[nlohmann::json::json_pointer("/" + engine::ReplaceAll(key, ".", "/"))] =
            number.is_discarded() ? nlohmann::json(value) : number;
    }
    return root.dump();
}

void ReadBalance(benchmark::State& state) {
    const auto balance = LoadBalance();
    for (auto _ : state) {
        const vtl::Properties properties(vtl::PropertiesFileParser::ParsePropertyFileFormat(balance));
        benchmark::DoNotOptimize(&properties);
    }
    // Each benchmark counts the bytes of its own text, and the two differ in length, so compare
    // times rather than bytes per second.
    state.SetBytesProcessed(std::int64_t(state.iterations() * balance.size()));
}
BENCHMARK(ReadBalance)->Unit(benchmark::kMillisecond);

void ParseSameDataAsJson(benchmark::State& state) {
    const auto json = ToJson(LoadBalance());
    for (auto _ : state) {
        auto parsed = nlohmann::json::parse(json);
        benchmark::DoNotOptimize(parsed);
    }
    state.SetBytesProcessed(std::int64_t(state.iterations() * json.size()));
}
BENCHMARK(ParseSameDataAsJson)->Unit(benchmark::kMillisecond);

} // namespace
