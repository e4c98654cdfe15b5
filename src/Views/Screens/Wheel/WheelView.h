#pragma once

#include "Views/Screens/Wheel/WheelOfFortunePartition.h"

#include <optional>
#include <vector>

namespace vtl {

// The wheel itself, with its pointer. Its routines run in real time, on whoever starts them. Template: wheel/wheel.
class WheelView : public engine::Component {
public:
    static constexpr float RotationDegrees = 2160;
    static constexpr float DurationPerRotation = 1.3f;
    static constexpr float TransitionDuration = 0.75f; // of a fade

    FIELDS(engine::Component, _rotor, _partitionParent, _partitionTemplate, _arrow, _rotationCurve, _transitionCurve,
           _spareColors)

    // With the first slot under the pointer.
    void Show(const std::vector<Currency>& slots, const engine::Decimal& xpMultiplier);
    void Clear();
    WheelOfFortunePartition& GetPartition(int index) const { return *_partitions.at(std::size_t(index)); }
    void Highlight(std::optional<int> index); // and dims the others; without one all look alike

    engine::Routine Spin(int index);
    bool IsSpinEnding() const { return _spinSecondsLeft <= TransitionDuration; }
    void JumpTo(int index);
    engine::Routine Fade(bool toBlack);

protected:
    void OnUpdate() override;

private:
    float GetAnglePerPartition() const { return 360 / float(_partitions.size()); }
    float GetTargetAngle(int index) const { return RotationDegrees - GetAnglePerPartition() * float(index); }
    void SetAngle(float degrees);
    void TellNeighborsApart();

    engine::Ref<engine::SceneObject> _rotor, _partitionParent, _arrow;
    engine::Ref<WheelOfFortunePartition> _partitionTemplate;
    engine::AnimationCurve _rotationCurve = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);
    engine::AnimationCurve _transitionCurve = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);

    std::vector<engine::Color> _spareColors; // for a slot whose neighbour has its own

    std::optional<SceneObjectPool<WheelOfFortunePartition>> _pool;
    std::vector<engine::Ref<WheelOfFortunePartition>> _partitions;
    float _angle = 0, _arrowAngle = 0;
    float _spinSecondsLeft = 0;
};

} // namespace vtl
