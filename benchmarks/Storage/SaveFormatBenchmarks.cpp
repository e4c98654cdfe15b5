/*
 * Encodes and decodes one generated city with the game's save format and with MessagePack from the
 * JSON library. GetCity builds the tree once and shares it among the benchmarks; ToJson copies it
 * into the library's own type before any timing starts. The decoders each read bytes that their
 * own encoder wrote.
 */
#include "Storage/SaveFormat.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <thread>

// The save format against a well-known library's binary format, on the same tree: a player's city late in the game.
namespace {

using engine::MakeShared;
using engine::Shared;
using engine::Value;
using engine::ValueNode;
using nlohmann::ordered_json;

constexpr int IslandCount = 14;
constexpr int TileCount = 6000;

// Mixes texts, flags, nested nodes and numbers of several widths, so that many kinds of value are
// exercised. Tile 100 has U 36, V 1, the currency "XP" and the value 791,900.
Shared<ValueNode> MakeTile(int i) {
    auto place = MakeShared<ValueNode>();
    place->Add("U", i % 64);
    place->Add("V", i / 64);
    auto profit = MakeShared<ValueNode>();
    profit->Add("Currency", i % 3 == 0 ? "Cash" : "XP");
    // The cast decides the kind stored, which is Int64, while a plain int such as the level goes
    // in as Int32.
    profit->Add("Value", std::int64_t(i) * 7919);
    auto tile = MakeShared<ValueNode>();
    tile->Add("PrefabName", fmt::format("residential_house{:03}", i % 150));
    tile->Add("Index", place);
    tile->Add("IsFlipped", i % 2 == 0);
    tile->Add("Level", i % 10);
    tile->Add("BuildingState", 3);
    tile->Add("ConstructionStartTime", std::int64_t(638500000000000000) + i);
    tile->Add("ConstructionFinishTime", std::int64_t(638500000000000000) + 2 * i);
    // The factor is a float to get a Single, whereas ProfitMultiplier below is a Double.
    tile->Add("UpgradeProgress", 0.25f * float(i % 4));
    tile->Add("Profit", profit);
    tile->Add("ProfitMultiplier", 1.5);
    tile->Add("ObtainSource", i % 5);
    tile->Add("HasBeenVisited", true);
    return tile;
}

const Shared<ValueNode>& GetCity() {
    static const auto city = [] {
        auto islands = MakeShared<ValueNode>();
        for (int island = 0; island < IslandCount; ++island) {
            auto grid = MakeShared<ValueNode>();
            // Deals the tiles out in turn: island 0 gets 0, 14, 28 and so on. As 6000 = 14 * 428 +
            // 8, the first eight islands get 429 tiles and the others 428.
            for (int tile = island; tile < TileCount; tile += IslandCount) {
                // Column and row make the key, so no two tiles share one: tile 100 is "36_1".
                grid->Add(fmt::format("{}_{}", tile % 64, tile / 64), MakeTile(tile));
            }
            islands->Add(fmt::format("Island{}", char('A' + island)), grid);
        }
        // As in the game: with a single thread in the process, counting owners would cost less than it does there.
        std::thread([] { std::this_thread::sleep_for(std::chrono::hours(1)); }).detach();
        return islands;
    }();
    return city;
}

// Nodes and texts are dealt with first, then the kind picks the type to read, so each TryGet asks
// for the type that is there. Other kinds become null. The ordered type keeps the members in the
// order of the tree.
ordered_json ToJson(const Value& value) {
    if (const auto* node = value.GetNode()) {
        // Made explicitly, so that a node without children becomes an empty object and not null.
        auto object = ordered_json::object();
        for (const auto& [key, child] : *node) {
            object[key->text] = ToJson(child);
        }
        return object;
    }
    if (const auto* text = value.GetText()) {
        return text->text;
    }
    switch (value.GetKind()) {
    case engine::ValueKind::Boolean:
        return *value.TryGet<bool>();
    case engine::ValueKind::Int32:
        return *value.TryGet<std::int32_t>();
    case engine::ValueKind::Int64:
        return *value.TryGet<std::int64_t>();
    case engine::ValueKind::Single:
        return *value.TryGet<float>();
    case engine::ValueKind::Double:
        return *value.TryGet<double>();
    default:
        return {};
    }
}

void EncodeSave(benchmark::State& state) {
    // Wrapped once outside the loop, so only the encoding is timed.
    const Value city = GetCity();
    for (auto _ : state) {
        benchmark::DoNotOptimize(vtl::SerializeObject(city));
    }
}
BENCHMARK(EncodeSave)->Unit(benchmark::kMicrosecond);

void EncodeMessagePack(benchmark::State& state) {
    const auto city = ToJson(GetCity());
    for (auto _ : state) {
        benchmark::DoNotOptimize(ordered_json::to_msgpack(city));
    }
}
BENCHMARK(EncodeMessagePack)->Unit(benchmark::kMicrosecond);

void DecodeSave(benchmark::State& state) {
    const auto bytes = vtl::SerializeObject(GetCity());
    for (auto _ : state) {
        // The result is dropped at the end of the statement, so freeing it is part of the time,
        // here and in DecodeMessagePack alike.
        benchmark::DoNotOptimize(vtl::DeserializeObject(bytes));
    }
}
BENCHMARK(DecodeSave)->Unit(benchmark::kMicrosecond);

void DecodeMessagePack(benchmark::State& state) {
    const auto bytes = ordered_json::to_msgpack(ToJson(GetCity()));
    for (auto _ : state) {
        benchmark::DoNotOptimize(ordered_json::from_msgpack(bytes));
    }
}
BENCHMARK(DecodeMessagePack)->Unit(benchmark::kMicrosecond);

} // namespace
