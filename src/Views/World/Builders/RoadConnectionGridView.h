/*
 * Declares a component that mirrors an island's connections as arrows, stored by tile and shown or
 * hidden together through one root object. Initialize has to run first, since the other methods
 * use the island it stores.
 */
#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Grid/GridIndex.h"

#include <unordered_map>
#include <vector>

namespace vtl {

class BuildableIsland;
class IGridObject;
class IRoadConnectionProvider;
class IsometricGridView;
class RoadConnectionDirectionView;
struct RoadConnection;

// Arrows where rails and tunnels have to meet buildings. They show while something is built, and under the magnifying
// glass.
class RoadConnectionGridView : public engine::Component {
public:
    FIELDS(engine::Component, _root, _roadConnectionDirectionViewTemplate)

    void Initialize(BuildableIsland& island, IsometricGridView& gridView);

private:
    bool IsValidConnection(GridIndex tile, const RoadConnection& connection) const;
    void AddArrow(GridIndex tile, const RoadConnection& connection);
    void OnConnectionAdded(GridIndex tile, const IRoadConnectionProvider& provider);
    void OnConnectionRemoved(GridIndex tile, const IRoadConnectionProvider& provider);
    void OnGridObjectToggled(IGridObject& object, bool hidden);
    void UpdateVisibility();

    engine::Ref<engine::SceneObject> _root, _roadConnectionDirectionViewTemplate;

    engine::Ref<BuildableIsland> _island;
    // Two flags, so that the end of one activity doesn't hide arrows that the other still needs.
    bool _isDrawingRoads = false, _isPlacing = false;
    // A tile without arrows has no entry; OnConnectionRemoved drops the whole list at once.
    std::unordered_map<GridIndex, std::vector<engine::Ref<RoadConnectionDirectionView>>> _arrows;
};

} // namespace vtl
