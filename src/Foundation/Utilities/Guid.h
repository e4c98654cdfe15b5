#pragma once

#include "Engine/Base/Random.h"

#include <string>

namespace vtl {

// A new random identifier, such as "0b1d7a5e-3c4f-4a6b-9d2e-8f1c5a7b3e90".
std::string CreateGuid();

// A service for simulated games that go the same way every time: the main thread takes its identifiers from here. Games
// with the same seed must never meet, in a save or on a server.
struct RepeatableGuids : engine::Random {
    using Random::Random;
};

} // namespace vtl
