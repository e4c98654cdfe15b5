#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Assets/AssetCollection.h"

#include <string>

namespace vtl {

ENUM(CharacterMood, Glad, Worried, Surprised)

// How somebody looks who says a text, by the text's key. What isn't listed is said gladly.
struct SpokenMoods : AssetCollection<SpokenMoods, std::string, CharacterMood> {
    static constexpr auto File = "moods";

    static CharacterMood Of(const std::string& textKey) {
        return ContainsAsset(textKey) ? GetAsset(textKey) : CharacterMood::Glad;
    }
};

} // namespace vtl
