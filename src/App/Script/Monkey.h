#pragma once

#include "App/Script/Hand.h"
#include "Engine/Base/Random.h"

#include <cstdint>

namespace vtl {

class Stage;

// A player without a plan, who often taps twice. Its chance is its own, so it draws nothing from the game's.
class Monkey {
public:
    Monkey(Stage& stage, std::uint64_t seed) : _stage(stage), _hand(stage), _random(seed) {}

    // Now and then, and at the end, it looks for the way back to an island: an Error if there is none, or if the second
    // of two quick taps pays, or meets something that the first one didn't and that doesn't only lead on, or if gold is
    // paid where a tap some seconds before has met something else.
    void Play(std::int64_t actions, double longestAbsence);

private:
    void Act(double longestAbsence);
    void TapTwice();
    void TapAgainLater();
    engine::Vector2 PickThing();
    engine::Vector2 PickPlace();

    Stage& _stage;
    Hand _hand;
    engine::Random _random;
};

} // namespace vtl
