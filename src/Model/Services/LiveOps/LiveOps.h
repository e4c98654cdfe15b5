#pragma once

#include "Model/Services/LiveOps/LiveOpsEventFactory.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/Services/LiveOps/LiveOpsEventsManager.h"
#include "Model/Services/LiveOps/LiveOpsEventsWebManager.h"

namespace vtl {

// The live events of one running game: those of the save at once, those of the server as soon as it answers.
class LiveOps : public IStorable {
public:
    LiveOps(StorageDictionary storage, const User& user, const CloudStorage& cloudStorage,
            const LiveOpsEventDependencies& dependencies, std::span<const LiveOpsEventKind> kinds);
    StorageDictionary Serialize() override;
    void Release() { _eventsManager.Release(); }

    LiveOpsEventsManager& GetLiveOpsEventsManager() { return _eventsManager; }
    LiveOpsEventsWebManager& GetLiveOpsEventsWebManager() { return _webManager; }
    LiveOpsEventQueryManager& GetLiveOpsEventQueryManager() { return _queryManager; }

private:
    StorageDictionary _storage;
    LiveOpsEventFactory _factory;
    LiveOpsEventsManager _eventsManager;
    LiveOpsEventsWebManager _webManager;
    LiveOpsEventQueryManager _queryManager;
};

} // namespace vtl
