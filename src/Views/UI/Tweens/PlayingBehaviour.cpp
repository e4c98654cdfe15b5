/*
 * Drives the components that play from one shared list, which is walked once in each Update phase.
 * SetPlaying puts a component on the list when it begins; stopping only clears its flag, and the
 * next walk drops it. _isDriven is true while it stands on the list, so stopping and starting
 * again within one frame adds no second entry.
 */
#include "Views/UI/Tweens/PlayingBehaviour.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Time/TimingView.h"

#include <array>
#include <cmath>
#include <vector>

namespace vtl {

// All that play. A service of the application.
class PlayingBehaviour::Driver : public engine::Subscriber {
public:
    Driver() { engine::Application::Get().GetPhaseEvent(engine::FramePhase::Update).Subscribe(this, &Driver::Update); }

    void Add(PlayingBehaviour& behaviour) {
        behaviour._isDriven = true;
        _playing.emplace_back(&behaviour);
    }

private:
    static float GetDeltaTime(DeltaTimeType type) {
        return TimingView::IsAvailable() ? TimingView::GetInstance()->GetDeltaTime(type)
                                         : engine::Application::Get().GetTime().scaledDelta;
    }

    // Those that begin meanwhile wait for the next frame.
    void Update() {
        // Read once, so that all on the same clock advance by the same step. The order has to
        // follow the values of DeltaTimeType, which index it below.
        const std::array deltas{GetDeltaTime(DeltaTimeType::Unscaled), GetDeltaTime(DeltaTimeType::Animation),
                                GetDeltaTime(DeltaTimeType::Game)};
        bool hasIdle = false;
        // The count is taken beforehand and the list is indexed anew each time, because Advance
        // may start others and adding them may move the storage.
        for (std::size_t i = 0, count = _playing.size(); i < count; ++i) {
            PlayingBehaviour* behaviour = _playing[i].Get();
            if (behaviour && behaviour->_isPlaying && behaviour->IsActiveAndEnabled()) {
                engine::Guard("Advance",
                              [&] { behaviour->Advance(deltas.at(std::size_t(behaviour->_deltaTimeType))); });
            } else {
                hasIdle = true;
            }
        }
        if (hasIdle) {
            std::erase_if(_playing, [](const engine::Ref<PlayingBehaviour>& behaviour) {
                // The assignment is meant: what leaves the list has _isDriven cleared, so that
                // SetPlaying can add it again, also from OnEnabled.
                return !behaviour || !(behaviour->_isDriven = behaviour->_isPlaying && behaviour->IsActiveAndEnabled());
            });
        }
    }

    std::vector<engine::Ref<PlayingBehaviour>> _playing;
};

void PlayingBehaviour::SetPlaying(bool isPlaying) {
    _isPlaying = isPlaying;
    if (_isPlaying && !_isDriven) {
        engine::Application::Get().GetOrAddService<Driver>().Add(*this);
    }
}

float PlayingBehaviour::GetPhase(float interval, float offset) {
    const double time = engine::Application::Get().GetTime().unscaled + offset;
    // With an interval of 4 and a time of 10 this is 10 - 2 * 4 = 2. Rounding down keeps it from
    // going negative: a time of -1 gives 3.
    return interval > 0 ? float(time - std::floor(time / interval) * interval) : 0;
}

} // namespace vtl
