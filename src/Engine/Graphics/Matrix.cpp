/*
 * Builds and combines 4 x 4 matrices stored by columns: row r of column c is at values[c * 4 + r].
 */
#include "Engine/Graphics/Matrix.h"

namespace engine {

// The three axes and the origin become the columns, each filled up with 0, 0, 0 and 1.
Matrix::Matrix(const Affine& place)
    : values{place.x.x, place.x.y, place.x.z, 0, place.y.x,      place.y.y,      place.y.z,      0,
             place.z.x, place.z.y, place.z.z, 0, place.origin.x, place.origin.y, place.origin.z, 1} {}

// Near 1 and far 3 give z * 1 - 2, so 1 becomes -1 and 3 becomes 1. Near and far must differ.
Matrix Matrix::Orthographic(float halfWidth, float halfHeight, float near, float far) {
    Matrix matrix;
    matrix.values[0] = 1 / halfWidth;
    matrix.values[5] = 1 / halfHeight;
    matrix.values[10] = 2 / (far - near);
    matrix.values[14] = -(far + near) / (far - near);
    return matrix;
}

// values[11] = 1 and values[15] = 0 make the divisor the distance z itself. Near 1 and far 3 give
// (2z - 3) / z: again -1 at 1 and 1 at 3.
Matrix Matrix::Perspective(float halfWidth, float halfHeight, float near, float far) {
    Matrix matrix;
    matrix.values[0] = 1 / halfWidth;
    matrix.values[5] = 1 / halfHeight;
    matrix.values[10] = (far + near) / (far - near);
    matrix.values[11] = 1;
    matrix.values[14] = -2 * far * near / (far - near);
    matrix.values[15] = 0;
    return matrix;
}

// The product applies inner first, then this matrix.
Matrix Matrix::operator*(const Matrix& inner) const {
    Matrix result;
    for (std::size_t column = 0; column < 4; ++column) {
        for (std::size_t row = 0; row < 4; ++row) {
            float sum = 0;
            for (std::size_t i = 0; i < 4; ++i) {
                sum += values[i * 4 + row] * inner.values[column * 4 + i];
            }
            result.values[column * 4 + row] = sum;
        }
    }
    return result;
}

Vector3 Matrix::Project(Vector3 point) const {
    const auto row = [&](std::size_t i) {
        return values[i] * point.x + values[i + 4] * point.y + values[i + 8] * point.z + values[i + 12];
    };
    return Vector3(row(0), row(1), row(2)) / row(3);
}

} // namespace engine
