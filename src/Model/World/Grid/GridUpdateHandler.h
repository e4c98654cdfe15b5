#pragma once

#include "Model/World/Grid/IGridObject.h"

#include <unordered_set>
#include <vector>

namespace vtl {

class IsometricGrid;

// Tells the observers among the objects of a grid that they or their neighbours changed: at once, or each of them once
// at the end of a batch. What is queued meanwhile gets its turn afterwards.
class GridUpdateHandler {
public:
    // Holds the updates back while it lives. Scopes don't nest: the first one to end lets them go.
    class [[nodiscard]] BatchBuildScope {
    public:
        explicit BatchBuildScope(GridUpdateHandler& handler);
        ~BatchBuildScope();
        BatchBuildScope(const BatchBuildScope&) = delete;
        BatchBuildScope& operator=(const BatchBuildScope&) = delete;

    private:
        GridUpdateHandler& _handler;
    };

    explicit GridUpdateHandler(const IsometricGrid& grid) : _isometricGrid(grid) {}

    engine::Event<> QueueHandledEvent;

    void EnqueueAddedGridObject(IGridObject& object) { EnqueueUpdatedGridObject(object); }
    void EnqueueUpdatedGridObject(IGridObject& object);
    void EnqueueMovedGridObject(IGridObject& object, const GridArea& from, const GridArea& to);
    void EnqueueRemovedGridObject(IGridObject& object);

    BatchBuildScope BatchBuild() { return BatchBuildScope(*this); }
    void Pause() { _isPaused = true; }
    void Unpause();

private:
    void Enqueue(IGridObject* object);
    void EnqueueNeighbours(const IGridObject& object, const GridArea& area);
    void HandleQueue();

    const IsometricGrid& _isometricGrid;
    std::vector<std::shared_ptr<IGridObserver>> _queuedObservers;
    std::unordered_set<const IGridObserver*> _isQueued;
    bool _isPaused = false;
    bool _isHandling = false;
};

} // namespace vtl
