#pragma once

#include "Engine/Scene/Component.h"
#include "Views/World/Traffic/RoadAgentView.h"

#include <memory>
#include <optional>
#include <unordered_map>

namespace vtl {

class RoadAgentManager;

// Gives everybody who wanders over an island a view below its own object.
class RoadAgentManagerView : public engine::Component {
public:
    FIELDS(engine::Component, _walkerViewTemplate, _robberViewTemplate, _policeCarViewTemplate)

    void Initialize(RoadAgentManager& manager, const RoadAgentViewDependencies& dependencies);

    RoadAgentView* FindRoadAgentView(const RoadAgent& agent) const; // null once it is removed

private:
    void AddView(const std::shared_ptr<RoadAgent>& agent);
    void OnRoadAgentRemoved(RoadAgent& agent) { _views.erase(&agent); } // the view sees to its own end
    const RoadAgentView* FindTemplate(const RoadAgent& agent) const;

    engine::Ref<RoadAgentView> _walkerViewTemplate, _robberViewTemplate, _policeCarViewTemplate;

    std::optional<RoadAgentViewDependencies> _dependencies;
    std::unordered_map<const RoadAgent*, engine::Ref<RoadAgentView>> _views;
};

} // namespace vtl
