#pragma once

#include "Engine/Scene/Component.h"
#include "Views/World/Traffic/TrainAgentView.h"

#include <memory>
#include <unordered_map>

namespace vtl {

class TrainAgentManager;
class TrainRegistration;

// Gives every section of an island's trains a view below its own object.
class TrainAgentManagerView : public engine::Component {
public:
    FIELDS(engine::Component, _trainAgentTemplate)

    void Initialize(TrainAgentManager& manager);

    TrainAgentView* FindTrainAgentView(const TrainAgent& section) const; // null once its train is gone

private:
    void AddTrain(const std::shared_ptr<TrainRegistration>& train);
    void RemoveTrain(const std::shared_ptr<TrainRegistration>& train); // the views see to their own end
    void AddSection(const std::shared_ptr<TrainAgent>& section);
    void UpdateAnimationOffsets();

    engine::Ref<TrainAgentView> _trainAgentTemplate;

    std::unordered_map<const TrainAgent*, engine::Ref<TrainAgentView>> _views;
};

} // namespace vtl
