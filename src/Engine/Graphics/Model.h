#pragma once

#include "Engine/Base/Math.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class FieldSource;

// A solid thing of triangles, in parts that can move apart. Its file in content/models is text:
//
//     part lid
//     corner 94 12.5 -60 0 1 0 0.31     its place, where its surface faces, and its tone: see ModelRenderer
//     triangle 0 1 2                    three corners of this part, counted from 0
//     end
struct Model {
    struct Corner {
        Vector3 place, normal;
        float tone = 0;
    };
    struct Part {
        std::string name;
        std::vector<Corner> corners;
        std::vector<std::uint32_t> triangles; // three corners for each
        float radius = 0;                     // of all corners, around the part's origin
    };
    std::vector<Part> parts;

    // An Error that names the line if anything is wrong with the text.
    static Model Parse(std::string_view text);
};

// By the name of its file. One that can't be read is logged, and has no parts.
void ReadField(const FieldSource& source, std::shared_ptr<const Model>& field);

} // namespace engine
