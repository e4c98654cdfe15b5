#include "Model/Features/Quests/QuestProgressor.h"

namespace vtl {

QuestProgressor::QuestProgressor(const StorageDictionary& storage, std::int64_t stateValue,
                                 QuestProgressOriginType origin)
    : _progress(storage.Get<std::int64_t>("Progress", origin == QuestProgressOriginType::Zero ? stateValue : 0)),
      _lastStateValue(storage.Get("LastStateValue", stateValue)) {
    Count(stateValue);
}

StorageDictionary QuestProgressor::Serialize() {
    StorageDictionary storage;
    storage.Set("Progress", _progress);
    storage.Set("LastStateValue", _lastStateValue);
    return storage;
}

void QuestProgressor::Count(std::int64_t stateValue) {
    const std::int64_t before = _progress;
    _progress += stateValue - std::exchange(_lastStateValue, stateValue);
    if (_progress != before) {
        ProgressChangedEvent.Raise(before, _progress);
    }
}

} // namespace vtl
