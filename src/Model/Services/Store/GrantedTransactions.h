#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/SaveContext.h"

#include <string>
#include <vector>

namespace vtl {

class StorageController;

// The latest payments whose goods the player has got. They go into the same save as the goods, so one that the payment
// service reports again after a crash is recognized.
class GrantedTransactions : public engine::Subscriber {
public:
    GrantedTransactions(StorageDictionary storage, StorageController& storageController);
    void Serialize();

    engine::Event<const std::string&> SavedEvent; // this transaction has reached the disk

    void Add(std::string transactionId) { _unsaved.push_back(std::move(transactionId)); }
    bool IsSaved(const std::string& transactionId) const;
    bool IsWaitingForSave(const std::string& transactionId) const;

private:
    void OnSaveFailed(SaveContext) { _beingSaved = 0; }
    void OnSerialized(SaveContext);

    StorageDictionary _storage;
    std::vector<std::string> _saved;
    std::vector<std::string> _unsaved;
    std::size_t _beingSaved = 0; // so many of the unsaved ones are in the save that is under way
};

} // namespace vtl
