#pragma once

#include "Engine/Base/ValueNode.h"

#include <cstdint>
#include <cstdlib>
#include <random>
#include <string>
#include <vector>

namespace tests {

// Hands the function the text again and again, each time damaged in another way, and the same ways in every run.
// VTL_FUZZ_ROUNDS in the environment makes it go on for longer.
template <class Function>
void ForManyDamaged(const std::string& text, Function read) {
    constexpr const char* Hazards[] = {
        "-", "1e300", "99999999999999999999", "9223372036854775807", "\xff", "null", "[]", "\n", "=", ".", "\"", "{",
        ",", ":"};
    const char* wanted = std::getenv("VTL_FUZZ_ROUNDS");
    std::mt19937 random(7);
    for (int rounds = wanted ? std::atoi(wanted) : 300; rounds > 0; --rounds) {
        std::string damaged = text;
        for (auto changes = 1 + random() % 3; changes > 0; --changes) {
            const auto at = random() % (damaged.size() + 1);
            const std::string replacements[] = {"", std::string(1, char(random())),
                                                Hazards[random() % std::size(Hazards)],
                                                text.substr(random() % text.size(), random() % 40)};
            damaged.replace(at, random() % 6, replacements[random() % std::size(replacements)]);
        }
        read(damaged);
    }
}

// Replaces about every eighth whole number of a tree whose lists hold records.
inline void ScrambleNumbers(engine::ValueNode& node, std::mt19937& random) {
    constexpr int Hazards[] = {INT32_MIN, -1, 0, 1, 2, 4, 15, 33, 1000, INT32_MAX};
    for (const auto& [key, value] : std::vector(node.begin(), node.end())) {
        if (value.GetNode()) {
            ScrambleNumbers(*value.GetNode(), random);
        } else if (value.GetItems()) {
            for (const engine::Value& item : *value.GetItems()) {
                ScrambleNumbers(*item.GetNode(), random);
            }
        } else if (value.GetKind() == engine::ValueKind::Int32 && random() % 8 == 0) {
            node.Set(key->text, Hazards[random() % std::size(Hazards)]);
        }
    }
}

// Takes something away, somewhere below the node, or puts nonsense of the same kind in its place. Returns the way
// there.
std::string SpoilOnePlace(engine::ValueNode& node, std::mt19937& random);

// The same in many places of a game's root, above all on its first island. Returns what was done to it.
std::string SpoilCity(engine::ValueNode& root, std::mt19937& random);

} // namespace tests
