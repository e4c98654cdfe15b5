#pragma once

#include "Engine/Base/Affine.h"

#include <array>

namespace engine {

// Turns places into what the screen shows, perspective included. Column after column, as shaders take it.
struct Matrix {
    std::array<float, 16> values{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    Matrix() = default;
    explicit Matrix(const Affine& place);
    // What lies between near and far and that far from the middle fills the picture.
    static Matrix Orthographic(float halfWidth, float halfHeight, float near, float far);
    // At distance 1 the picture shows what lies that far from the middle.
    static Matrix Perspective(float halfWidth, float halfHeight, float near, float far);

    Matrix operator*(const Matrix& inner) const;
    // From -1 to 1 from edge to edge of the picture and from near to far.
    Vector3 Project(Vector3 point) const;
};

} // namespace engine
