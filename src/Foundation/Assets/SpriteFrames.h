#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Fields.h"

#include <memory>
#include <vector>

namespace vtl {

// In templates a list of sprites, or the name of frames without their numbers: "currency/coin".
struct SpriteFrames : std::vector<std::shared_ptr<const engine::Sprite>> {
    using vector::vector;
};
void ReadField(const engine::FieldSource& source, SpriteFrames& field);

} // namespace vtl
