#pragma once

#include "Engine/Base/Math.h"

#include <vector>

namespace engine {

class FieldSource;

// Colours along the way from 0 to 1. How visible they are has keys of its own.
struct ColorGradient {
    struct ColorKey {
        float time = 0;
        Color color; // its alpha doesn't count
    };
    struct AlphaKey {
        float time = 0;
        float alpha = 1;
    };

    std::vector<ColorKey> colorKeys; // in order of time; without any it is white
    std::vector<AlphaKey> alphaKeys; // the same; without any it is opaque

    Color Evaluate(float time) const;
};

// Keys of time and colour, and of time and alpha: "0 #ffffff, 1 #ff8800, 0.7 1, 1 0".
void ReadField(const FieldSource& source, ColorGradient& field);

} // namespace engine
