/*
 * Remembers granted transactions in two lists: those known to be on disk and those still waiting.
 * Serialize writes both and notes how many were waiting; OnSerialized then moves just that many
 * over and raises SavedEvent for each. After a failed save the count is reset, so they stay
 * waiting and go into the next one.
 */
#include "Model/Services/Store/GrantedTransactions.h"

#include "Foundation/Collections/QuorLinq.h"
#include "Storage/StorageController.h"

#include <utility>

namespace vtl {
namespace {

// One is only needed until the payment service has taken its confirmation.
constexpr std::size_t RememberedTransactions = 100;

} // namespace

GrantedTransactions::GrantedTransactions(StorageDictionary storage, StorageController& storageController)
    : _storage(std::move(storage)),
      _saved(_storage.GetList<std::string>("GrantedTransactions")) {
    storageController.SaveFailedEvent.Subscribe(this, &GrantedTransactions::OnSaveFailed);
    storageController.SerializedEvent.Subscribe(this, &GrantedTransactions::OnSerialized);
}

void GrantedTransactions::Serialize() {
    if (_saved.size() > RememberedTransactions) {
        // Drops the oldest: of 103 saved ones the first three go. Waiting ones are not counted
        // against the limit.
        _saved.erase(_saved.begin(), _saved.end() - RememberedTransactions);
    }
    _storage.Set("GrantedTransactions", QuorLinq::Concat(_saved, _unsaved));
    _beingSaved = _unsaved.size();
}

void GrantedTransactions::OnSerialized(SaveContext) {
    // With two in the save and a third added while it ran, only the first two move. The count is
    // cleared before any event is raised, so handlers find no save under way.
    for (auto count = std::exchange(_beingSaved, 0); count > 0; --count) {
        const auto transactionId = QuorLinq::Pop(_unsaved, 0);
        _saved.push_back(transactionId);
        SavedEvent.Raise(transactionId);
    }
}

bool GrantedTransactions::IsSaved(const std::string& transactionId) const {
    return QuorLinq::Contains(_saved, transactionId);
}

bool GrantedTransactions::IsWaitingForSave(const std::string& transactionId) const {
    return QuorLinq::Contains(_unsaved, transactionId);
}

} // namespace vtl
