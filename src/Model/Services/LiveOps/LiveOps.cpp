/*
 * Sets up the live events of a running game from the save, then asks the server for its own.
 */
#include "Model/Services/LiveOps/LiveOps.h"

namespace vtl {

// Members are built in the order in which the header declares them. The later ones take the
// earlier ones, so keep that order.
LiveOps::LiveOps(StorageDictionary storage, const User& user, const CloudStorage& cloudStorage,
                 const LiveOpsEventDependencies& dependencies, std::span<const LiveOpsEventKind> kinds)
    : _storage(std::move(storage)),
      _factory(kinds, dependencies),
      _eventsManager(_storage.GetStorageDict("LiveOpsEventsManager"), _factory),
      _webManager(_storage.GetStorageDict("LiveOpsEventsWebManager"), _eventsManager, _factory),
      _queryManager(_eventsManager.GetTimeline()) {
    _webManager.SendWebRequest(user, cloudStorage, dependencies);
}

StorageDictionary LiveOps::Serialize() {
    _eventsManager.Serialize();
    _webManager.Serialize();
    return _storage;
}

} // namespace vtl
