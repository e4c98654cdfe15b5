/*
 * Queues the observers touched by a change on the grid and runs their three updates in rounds. The
 * public Enqueue methods fill _queuedObservers and _isQueued, which must name the same observers,
 * and then call HandleQueue, which returns at once while paused or already running. What an update
 * queues waits for the next round.
 */
#include "Model/World/Grid/GridUpdateHandler.h"

#include "Engine/Base/Log.h"
#include "Model/World/Grid/IsometricGrid.h"

namespace vtl {

GridUpdateHandler::BatchBuildScope::BatchBuildScope(GridUpdateHandler& handler) : _handler(handler) {
    _handler.Pause();
}

GridUpdateHandler::BatchBuildScope::~BatchBuildScope() {
    engine::Guard("BatchBuild", [this] { _handler.Unpause(); });
}

void GridUpdateHandler::EnqueueUpdatedGridObject(IGridObject& object) {
    Enqueue(&object);
    EnqueueNeighbours(object, object.GetArea());
    HandleQueue();
}

void GridUpdateHandler::EnqueueMovedGridObject(IGridObject& object, const GridArea& from, const GridArea& to) {
    Enqueue(&object);
    EnqueueNeighbours(object, from);
    EnqueueNeighbours(object, to);
    HandleQueue();
}

void GridUpdateHandler::EnqueueRemovedGridObject(IGridObject& object) {
    // What has left must not register itself anywhere again.
    if (const auto* observer = dynamic_cast<const IGridObserver*>(&object); _isQueued.erase(observer)) {
        std::erase_if(_queuedObservers, [&](const auto& queued) { return queued.get() == observer; });
    }
    EnqueueNeighbours(object, object.GetArea());
    HandleQueue();
}

void GridUpdateHandler::Unpause() {
    _isPaused = false;
    HandleQueue();
}

void GridUpdateHandler::Enqueue(IGridObject* object) {
    if (auto* observer = dynamic_cast<IGridObserver*>(object); observer && _isQueued.insert(observer).second) {
        // The pointer aims at the observer part but shares ownership of the whole object, so an
        // object removed by another's update lives until its round ends.
        _queuedObservers.emplace_back(Share(*object), observer);
    }
}

void GridUpdateHandler::EnqueueNeighbours(const IGridObject& object, const GridArea& area) {
    if (object.AffectsNeighbours()) {
        for (const GridIndex tile : area.GetDirectNeighbourIndices()) {
            Enqueue(_isometricGrid.GetGridObject(tile));
        }
    }
}

void GridUpdateHandler::HandleQueue() {
    // The pause is tested first, so a paused call leaves _isHandling alone. A nested call returns
    // here, and the loop below picks up what it queued.
    if (_isPaused || std::exchange(_isHandling, true)) {
        return;
    }
    while (!_queuedObservers.empty()) {
        const auto observers = std::exchange(_queuedObservers, {});
        // Emptied before the updates run, so that an observer of this round can be queued again
        // for the next.
        _isQueued = {};
        for (const auto update :
             {&IGridObserver::UpdateSelf, &IGridObserver::UpdateWithNeighbours, &IGridObserver::UpdateWithGrid}) {
            for (const auto& observer : observers) {
                engine::Guard("GridUpdateHandler", [&] { std::invoke(update, *observer); });
            }
        }
    }
    // Reset before the event, so that a subscriber who changes the grid starts a new run.
    _isHandling = false;
    QueueHandledEvent.Raise();
}

} // namespace vtl
