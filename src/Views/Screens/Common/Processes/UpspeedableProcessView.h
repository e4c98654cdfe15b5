#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/Currency.h"
#include "Model/Core/Processes/UpspeedableProcess.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

// A process as it is shown in one frame.
struct UpspeedableProcessViewState {
    static UpspeedableProcessViewState Of(const UpspeedableProcess& process, bool interactable);
    // Time and progress lie in between; what is offered stays as it was, so that no button jumps meanwhile.
    static UpspeedableProcessViewState Lerp(const UpspeedableProcessViewState& from,
                                            const UpspeedableProcessViewState& to, float share);

    int timeLeftSeconds = 0;
    float completionPercentage = 0; // 0 to 1
    bool isPaused = false;
    bool isFinished = false;
    Currency upspeedCost;
    bool canSpeedUpWithCurrency = false;
    bool canSpeedupWithVideo = false;
    bool canHalfTimeWithVideo = false;
    bool interactable = false;
};

// Shows one side of a process.
class UpspeedableProcessComponentView : public engine::Component {
public:
    using State = UpspeedableProcessViewState;

    void Initialize(std::shared_ptr<UpspeedableProcess> process, const std::shared_ptr<IIconSettings>& icon);
    virtual void Deinitialize() { _process = nullptr; }
    virtual void UpdateVisuals(const State& state) {}

protected:
    virtual void OnInitialized(const std::shared_ptr<IIconSettings>& icon) {}
    const std::shared_ptr<UpspeedableProcess>& GetProcess() const { return _process; } // null while it shows none

    // Of its object. At the end all stays as it was.
    void UpdateVisibility(const State& state, bool visible) const;

private:
    std::shared_ptr<UpspeedableProcess> _process;
};

// A running process and the ways to shorten it, shown by whatever component views lie on and below its object. The
// templates stand in content/templates/processes.
class UpspeedableProcessView : public engine::Component {
public:
    static constexpr float SpeedupSeconds = 1; // in which a saved time runs down

    // The callback comes once, when the end has been shown. Again at any time.
    void Initialize(std::shared_ptr<UpspeedableProcess> process, const std::shared_ptr<IIconSettings>& icon,
                    engine::Callback<> onFinished = {});
    void Deinitialize();

protected:
    void OnEnabled() override;
    void OnUpdate() override;

private:
    void OnSpeedup(SpeedupType type, SpeedupCostType costType);
    void UpdateVisuals(const UpspeedableProcessViewState& state);

    std::vector<engine::Ref<UpspeedableProcessComponentView>> _components;
    std::shared_ptr<UpspeedableProcess> _process;
    engine::Callback<> _onFinished;
    UpspeedableProcessViewState _lastState;
    std::optional<UpspeedableProcessViewState> _stateBeforeSpeedup;
    float _secondsSinceSpeedup = 0;
    bool _hasShownEnd = false;
};

} // namespace vtl
