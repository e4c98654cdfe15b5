#pragma once

#include "Views/World/Traffic/AgentView.h"

#include <memory>

namespace vtl {

class TrainAgent;

// An engine or a wagon. It can't be tapped, rests while its station does, and hides with it.
class TrainAgentView : public AgentView {
public:
    void Initialize(std::shared_ptr<TrainAgent> section, std::shared_ptr<const RoadAgentAssetSettings> settings);

    const TrainAgent& GetTrainAgent() const { return *_trainAgent; }
    void UpdateAnimationOffset(); // so that the sections of a train rock out of step

protected:
    void OnUpdate() override;

private:
    void UpdateHidden(TrainAgent& section);
    void OnRemoved(TrainAgent&) { Remove(true); }

    std::shared_ptr<TrainAgent> _trainAgent;
    bool _isPaused = false;
};

} // namespace vtl
