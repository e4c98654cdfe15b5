/*
 * Turns the time of a tween into its progress, by a named ease or by a curve. An ease is found in
 * a table of ways in, and GetEvaluatedTime derives the ways out and in and out from it by
 * mirroring and halving. The order of EaseType therefore has to match the table.
 */
#include "Views/UI/Tweens/EaseUtilities.h"

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Base/Error.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <numbers>

namespace vtl {
namespace {

constexpr float HalfTurn = std::numbers::pi_v<float>;
constexpr float Overshoot = 1.70158f;

// Dips below 0 before it rises: with 1.70158 it reaches about -0.1 near t = 0.42.
float EaseBack(float t, float overshoot) {
    return t * t * ((overshoot + 1) * t - overshoot);
}

float EaseElastic(float t, float period) {
    // The shift by a quarter period makes the sine -1 at t = 1, so the swing ends at exactly the
    // target for either period.
    return -std::exp2(10 * t - 10) * std::sin((10 * t - 10 - period / 4) * 2 * HalfTurn / period);
}

float EaseOutBounce(float t) {
    // Four parabolas that meet at 1. The second has its lowest point, 0.75, at 1.5 / 2.75 and is
    // back at 1 by 2 / 2.75.
    const auto arc = [t](float middle, float top) { return 7.5625f * (t - middle) * (t - middle) + top; };
    if (t < 1 / 2.75f) {
        return arc(0, 0);
    }
    if (t < 2 / 2.75f) {
        return arc(1.5f / 2.75f, 0.75f);
    }
    return t < 2.5f / 2.75f ? arc(2.25f / 2.75f, 0.9375f) : arc(2.625f / 2.75f, 0.984375f);
}

// Every ease is one of these ten ways in: turned round for the way out, and both at half size for in and out. Two of
// them swing wider when they are halves.
using EaseIn = float (*)(float t, bool isHalf);
constexpr std::array<EaseIn, 10> EasesIn{
    [](float t, bool) { return 1 - std::cos(t * HalfTurn / 2); },
    [](float t, bool) { return t * t; },
    [](float t, bool) { return t * t * t; },
    [](float t, bool) { return t * t * t * t; },
    [](float t, bool) { return t * t * t * t * t; },
    [](float t, bool) { return std::exp2(10 * t - 10); },
    [](float t, bool) { return 1 - std::sqrt(1 - t * t); },
    [](float t, bool isHalf) { return EaseBack(t, isHalf ? Overshoot * 1.525f : Overshoot); },
    [](float t, bool isHalf) { return EaseElastic(t, isHalf ? 4.5f : 3); },
    [](float t, bool) { return 1 - EaseOutBounce(1 - t); }};

} // namespace

float EaseUtilities::GetEvaluatedTime(EaseType easeType, float normalizedTime) {
    if (easeType < EaseType::OutSine || easeType > EaseType::InOutBounce) {
        throw engine::Error(fmt::format("easeType is out of range: {}", int(easeType)));
    }
    const float t = normalizedTime;
    // The ends are set by hand because some formulas miss them: the exponential one gives 2^-10 at
    // 0, not 0.
    if (t <= 0 || t >= 1) {
        return t <= 0 ? 0 : 1;
    }
    // OutQuad is 1, InQuad 11 and InOutQuad 21, and all three lead to entry 1.
    const EaseIn in = EasesIn[std::size_t(easeType) % EasesIn.size()];
    if (easeType < EaseType::InSine) {
        return 1 - in(1 - t, false);
    }
    if (easeType < EaseType::InOutSine) {
        return in(t, false);
    }
    // Two halves that meet at 0.5: InOutQuad gives 0.25 / 2 = 0.125 at 0.25 and 1 - 0.125 = 0.875
    // at 0.75.
    return t < 0.5f ? in(2 * t, true) / 2 : 1 - in(2 - 2 * t, true) / 2;
}

float CurveUtilities::EvaluateCurve(const engine::AnimationCurve& curve, float normalizedTime) {
    switch (curve.GetWrapMode()) {
    case engine::WrapMode::Loop:
        return curve.Evaluate(normalizedTime);
    case engine::WrapMode::PingPong:
        // Goes up to 1 and back to 0 every 2 units: 1.25 becomes 0.75, 2.25 becomes 0.25, and
        // floor lets -0.25 become 0.25 too.
        return curve.Evaluate(1 - std::abs(normalizedTime - std::floor(normalizedTime / 2) * 2 - 1));
    default:
        return curve.Evaluate(std::clamp(normalizedTime, 0.0f, 1.0f));
    }
}

bool IsApproximately(float a, float b) {
    // The tolerance grows with the numbers, about 0.001 at 1000. The tiny second term keeps it
    // above 0, without which 0 would not equal 0.
    return std::abs(a - b) <
           std::max(0.000001f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
}

} // namespace vtl
