#include "Model/Core/Rewards/GrantedTransactions.h"

#include "Foundation/Collections/QuorLinq.h"
#include "Storage/StorageController.h"

#include <utility>

namespace vtl {

GrantedTransactions::GrantedTransactions(StorageDictionary storage, StorageController& storageController,
                                         std::function<bool()> isCityInQuestion)
    : _storage(std::move(storage)),
      _isCityInQuestion(std::move(isCityInQuestion)),
      _ids(_storage.GetList<std::string>("Ids")) {
    storageController.SaveFailedEvent.Subscribe(this, &GrantedTransactions::OnSaveFailed);
    storageController.SerializedEvent.Subscribe(this, &GrantedTransactions::OnSerialized);
}

StorageDictionary GrantedTransactions::Serialize() {
    if (_ids.size() > RememberedTransactions) {
        _ids.erase(_ids.begin(), _ids.end() - RememberedTransactions);
    }
    _storage.Set("Ids", _ids);
    _beingSaved = _unsaved;
    return _storage;
}

void GrantedTransactions::OnSerialized(SaveContext) {
    for (const std::string& id : std::exchange(_beingSaved, {})) {
        _unsaved.erase(id);
    }
    SavedEvent.Raise();
}

void GrantedTransactions::Add(std::string id) {
    _unsaved.insert(id);
    _ids.push_back(std::move(id));
}

bool GrantedTransactions::Contains(const std::string& id) const {
    return QuorLinq::Contains(_ids, id);
}

bool GrantedTransactions::IsSaved(const std::string& id) const {
    return Contains(id) && !_unsaved.contains(id);
}

void GrantedTransactions::ForgetAllBut(const std::vector<std::string>& ids, std::string_view prefix) {
    std::erase_if(_ids, [&](const std::string& id) { return id.starts_with(prefix) && !QuorLinq::Contains(ids, id); });
}

} // namespace vtl
