#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Scene/Fields.h"
#include "Views/UI/Tweens/EaseUtilities.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace vtl {

// Changes one property of one component while a Tweener plays. It follows its `ease` if it names one, otherwise its
// `curve`. The kinds stand in TweenerTracks.cpp.
class TweenerTrackBase {
public:
    virtual ~TweenerTrackBase() = default;

    static std::shared_ptr<TweenerTrackBase> Create(std::string_view kind); // null for an unknown one
    virtual void VisitFields(engine::FieldBinder& binder);

    const std::string& GetName() const { return _name; } // its kind, unless the template gives it one
    // In seconds on the tweener's time line.
    float GetDelay() const { return _delay; }
    void SetDelay(float delay) { _delay = delay; }
    float GetDuration() const { return _duration; }
    float GetEndTime() const { return _delay + _duration; }

    // To its start, for a new play.
    void ResetTrack();
    // Before its delay it is left alone, unless the play runs backwards.
    void ApplyAt(float time, bool isReversed);

protected:
    // 0 is the start and 1 the end; some eases go beyond both.
    virtual void UpdateComponentValue(float progress) = 0;
    virtual void ResetDynamicFromValue() = 0;

private:
    void ResetComponentValue();

    float _delay = 0;
    float _duration = 1;
    std::optional<EaseType> _ease;
    bool _dynamicFrom = false; // begins where the property is
    bool _initialized = false;
    engine::AnimationCurve _curve = engine::AnimationCurve::EaseInOut(0, 0, 1, 1);
    std::string _name;
};

// A track as those see it who set its ends while the game runs.
template <class TFrom, class TTo = TFrom>
class TweenerTrack : public TweenerTrackBase {
public:
    const TFrom& GetFrom() const { return _from; }
    const TTo& GetTo() const { return _to; }
    void SetFrom(TFrom from) { _from = std::move(from); }
    void SetTo(TTo to) { _to = std::move(to); }

    FIELDS(TweenerTrackBase, _from, _to)

private:
    TFrom _from{};
    TTo _to{};
};

} // namespace vtl
