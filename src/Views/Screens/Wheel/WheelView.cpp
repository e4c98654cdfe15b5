/*
 * Fills a wheel with pooled partitions, turns it to a chosen slot and moves a pointer against it.
 * Spin and Fade are routines that advance frame by frame on unscaled time. SetAngle is the one
 * place that turns the rotor, and the angle it stores also decides the ticks and the push on the
 * pointer in OnUpdate.
 */
#include "Views/Screens/Wheel/WheelView.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Views/UI/Audio/AudioManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {
namespace {

float GetRealDelta() {
    return engine::Application::Get().GetTime().unscaledDelta;
}

} // namespace

void WheelView::Show(const std::vector<Currency>& slots, const engine::Decimal& xpMultiplier) {
    if (!_pool) {
        _pool.emplace(*_partitionTemplate, GetObject());
    }
    Clear();
    for (int i = 0; i < std::ssize(slots); ++i) {
        _pool->Pop(*_partitionParent, _partitions)
            .Initialize(slots[std::size_t(i)], xpMultiplier, i, int(slots.size()));
    }
    // Needs all partitions in place, because the first slot is compared with the last.
    TellNeighborsApart();
    SetAngle(0);
}

// Recolours a slot that matches the one before it with the first spare colour that differs from
// both neighbours. With colours A, A, B the first slot stays and the second gets a spare that is
// neither A nor B. If no spare fits, the slot keeps its colour.
void WheelView::TellNeighborsApart() {
    const int count = int(_partitions.size());
    // Adding the count keeps the remainder from going negative: with 8 slots, -1 becomes 7 and 8
    // becomes 0.
    const auto colorOf = [&](int index) { return GetPartition((index + count) % count).GetColor(); };
    for (int i = 0; i < count; ++i) {
        if (colorOf(i) != colorOf(i - 1)) {
            continue;
        }
        const auto spare = std::ranges::find_if(
            _spareColors, [&](engine::Color color) { return color != colorOf(i - 1) && color != colorOf(i + 1); });
        if (spare != _spareColors.end()) {
            GetPartition(i).SetColor(*spare);
        }
    }
}

void WheelView::Clear() {
    if (_pool) {
        _pool->PushAll(_partitions);
    }
    _spinSecondsLeft = 0;
    SetAngle(0);
}

void WheelView::Highlight(std::optional<int> index) {
    for (int i = 0; i < std::ssize(_partitions); ++i) {
        if (!index) {
            GetPartition(i).SetNeutral();
        } else {
            i == *index ? GetPartition(i).SetHighlight() : GetPartition(i).SetDisabled();
        }
    }
}

engine::Routine WheelView::Spin(int index) {
    // With 8 slots and index 3 the target is 2160 - 45 * 3 = 2025 degrees, or 5.625 turns, which
    // take about 7.3 seconds.
    const float target = GetTargetAngle(index), duration = target / 360 * DurationPerRotation;
    long passed = 0;
    for (_spinSecondsLeft = duration; _spinSecondsLeft > 0; _spinSecondsLeft -= GetRealDelta()) {
        SetAngle(_rotationCurve.Evaluate(1 - _spinSecondsLeft / duration) * target);
        // The rounded number changes at half widths, with 8 slots at 22.5 degrees, 67.5 and so on.
        // A frame plays one tick at most, however many slots it passes.
        if (const long slots = std::lround(_angle / GetAnglePerPartition()); std::exchange(passed, slots) != slots) {
            AudioManager::PlayClip(Clip::WheelOfFortuneTick);
        }
        co_yield engine::NextFrame();
    }
    // The loop ends before it draws the full turn, so the exact angle is set here.
    JumpTo(index);
}

void WheelView::JumpTo(int index) {
    // This also ends a Spin under way: its loop finds no time left when it resumes, and then jumps
    // to its own index.
    _spinSecondsLeft = 0;
    SetAngle(GetTargetAngle(index));
}

engine::Routine WheelView::Fade(bool toBlack) {
    for (float time = 0; time < TransitionDuration;) {
        time += GetRealDelta();
        // Time is added before this, so the last step may lie past the duration; the clamp keeps
        // the share between 0 and 1.
        const float share = std::clamp(_transitionCurve.Evaluate(time / TransitionDuration), 0.0f, 1.0f);
        for (const auto& partition : _partitions) {
            partition->Fade(toBlack ? share : 1 - share);
        }
        co_yield engine::NextFrame();
    }
}

// Each lamp that passes pushes the pointer aside, and it snaps back.
void WheelView::OnUpdate() {
    constexpr float LampSpacing = 30, PushBegin = 10, PushEnd = 20, MaxDeflection = 15;
    constexpr float ArrowLampForce = -50, ArrowSnapForce = 100;
    const float place = std::fmod(_angle, LampSpacing);
    if (_spinSecondsLeft > 0 && place >= PushBegin && place <= PushEnd) {
        // At 45 degrees the place is 15, halfway through the push, which adds -25; the clamp below
        // then holds the arrow at -15.
        _arrowAngle += (place - PushBegin) / (PushEnd - PushBegin) * ArrowLampForce;
    } else {
        // From -15 degrees the way back takes 0.15 seconds.
        _arrowAngle += ArrowSnapForce * GetRealDelta();
    }
    _arrowAngle = std::clamp(_arrowAngle, -MaxDeflection, 0.0f);
    _arrow->GetTransform().SetLocalDegrees({0, 0, _arrowAngle});
}

void WheelView::SetAngle(float degrees) {
    _angle = degrees;
    _rotor->GetTransform().SetLocalDegrees({0, 0, degrees});
    for (const auto& partition : _partitions) {
        partition->KeepUpright(degrees);
    }
}

} // namespace vtl
