#pragma once

#include "Definitions/Properties/Properties.h"
#include "Model/Core/Game/Game.h"

namespace vtl {

// A part of the running game's balance.
template <class T>
const T& GetSection(const Game& game) {
    return game.Get<Properties>().Get<T>();
}

} // namespace vtl
