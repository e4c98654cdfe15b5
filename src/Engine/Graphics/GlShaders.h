#pragma once

#include <compare>
#include <map>
#include <string>

namespace engine {

struct DrawCall;

// The programs that turn triangles into pixels. Each can do no more than its draw calls need, which makes it fast, and
// is made when the first of them comes. They live in the context that is current then.
class GlShaders {
public:
    GlShaders(); // an Error if the context can't make them

    // With the textures of the first units. If there is only one, it counts for all slots.
    void Use(const DrawCall& call, int textureCount);

private:
    struct Needs {
        int textureCount = 1;
        unsigned shadings = 1; // a bit for each
        bool isDimmed = false; // its light isn't plain white

        auto operator<=>(const Needs&) const = default;
    };
    struct Program {
        unsigned id = 0;
        int matrix = -1, materials = -1, light = -1;
    };

    static std::string WriteFragmentBody(const Needs& needs);
    const Program& Get(const Needs& needs);

    std::map<Needs, Program> _programs;
};

} // namespace engine
