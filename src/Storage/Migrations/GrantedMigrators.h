#pragma once

#include "Engine/Base/ValueNode.h"

namespace vtl {

// Cities know what they were given of all that comes only once. These bring in the notes of before. They have no number
// among the steps of the game, so older games can still play the city.
void MoveGrantedPayments(engine::ValueNode& purchases, engine::ValueNode& game); // which lay beside the city
void MoveGrantedGifts(engine::ValueNode& game); // which lay there only for the device that had asked last

} // namespace vtl
