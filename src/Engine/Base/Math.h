/*
 * Holds plain values whose operators work on each component and return new values. A Vector2 turns
 * into a Vector3 without a cast, with z at 0 unless one is given, and GetXY leads back. Color and
 * Color32 also convert into each other implicitly; only the way to bytes cuts and rounds, while a
 * Color keeps whatever shares it is given.
 */
#pragma once

#include <cmath>
#include <cstdint>

// Plain values for places, sizes and colours.
namespace engine {

struct Vector2 {
    float x = 0, y = 0;

    constexpr bool operator==(const Vector2&) const = default;
    constexpr Vector2 operator+(Vector2 v) const { return {x + v.x, y + v.y}; }
    constexpr Vector2 operator-(Vector2 v) const { return {x - v.x, y - v.y}; }
    constexpr Vector2 operator*(Vector2 v) const { return {x * v.x, y * v.y}; }
    constexpr Vector2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vector2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2& operator+=(Vector2 v) { return *this = *this + v; }
    constexpr Vector2& operator-=(Vector2 v) { return *this = *this - v; }
    // std::hypot avoids the overflow or underflow that squaring very large or tiny components
    // could cause halfway.
    float GetLength() const { return std::hypot(x, y); }
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float X, float Y, float Z = 0) : x(X), y(Y), z(Z) {}
    constexpr Vector3(Vector2 v, float Z = 0) : x(v.x), y(v.y), z(Z) {}

    constexpr bool operator==(const Vector3&) const = default;
    constexpr Vector3 operator+(Vector3 v) const { return {x + v.x, y + v.y, z + v.z}; }
    constexpr Vector3 operator-(Vector3 v) const { return {x - v.x, y - v.y, z - v.z}; }
    constexpr Vector3 operator*(Vector3 v) const { return {x * v.x, y * v.y, z * v.z}; }
    constexpr Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3& operator+=(Vector3 v) { return *this = *this + v; }
    constexpr Vector3& operator-=(Vector3 v) { return *this = *this - v; }
    constexpr Vector2 GetXY() const { return {x, y}; }
    float GetLength() const { return std::hypot(x, y, z); }
};

// Shares of light from 0 to 1; alpha 0 is invisible.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Color&) const = default;
    // Tints: White leaves the other colour as it is, and two alphas of 0.5 make 0.25.
    constexpr Color operator*(Color c) const { return {r * c.r, g * c.g, b * c.b, a * c.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    // Only declared here, since the type is incomplete until its closing brace; the constexpr
    // definitions follow below.
    static const Color White, Black, Clear;
};
inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};

// The same in a byte for each channel, as vertices and pictures hold it.
struct Color32 {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;

    constexpr Color32() = default;
    constexpr Color32(std::uint8_t R, std::uint8_t G, std::uint8_t B, std::uint8_t A = 255) : r(R), g(G), b(B), a(A) {}
    // Shares below 0 and above 1 are cut.
    constexpr Color32(Color c) : r(ToByte(c.r)), g(ToByte(c.g)), b(ToByte(c.b)), a(ToByte(c.a)) {}

    constexpr bool operator==(const Color32&) const = default;
    // Each byte survives the way to shares and back: 128 becomes about 0.502, which ToByte turns
    // into 128 again.
    constexpr operator Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }

private:
    // Compares before it casts, since casting a float that doesn't fit the byte is undefined. NaN
    // fails both comparisons and becomes 0. Adding 0.5 rounds to the nearest: a share of 0.5 gives
    // 127.5 + 0.5 = 128.
    static constexpr std::uint8_t ToByte(float share) {
        return share >= 1 ? 255 : share > 0 ? std::uint8_t(share * 255 + 0.5f) : 0;
    }
};

// From its lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr bool operator==(const Rect&) const = default;
    constexpr float GetRight() const { return x + width; }
    constexpr float GetTop() const { return y + height; }
    constexpr Vector2 GetSize() const { return {width, height}; }
    constexpr Vector2 GetCenter() const { return {x + width / 2, y + height / 2}; }
    // The left and lower edges belong to the rect, the right and upper ones don't, so a point on
    // the border between two neighbours lies in just one of them. Without width or height it
    // contains nothing.
    constexpr bool Contains(Vector2 point) const {
        return point.x >= x && point.x < GetRight() && point.y >= y && point.y < GetTop();
    }
};

} // namespace engine
