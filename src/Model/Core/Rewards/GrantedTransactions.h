#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/OrderedMap.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/SaveContext.h"

#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class StorageController;

// What the city has got of all that comes only once: payments, gifts of the game's server and pushed ones. It lies in
// the same save as the goods. Whoever brings such a thing offers it to every city that lacks it until it is settled in
// one: so it is neither lost nor given twice, whenever the game may die and whichever city the player goes on with.
class GrantedTransactions : public engine::Subscriber, public IStorable {
public:
    static constexpr int RememberedTransactions = 1000; // the latest

    GrantedTransactions(StorageDictionary storage, StorageController& storageController);
    StorageDictionary Serialize() override;

    engine::Event<> SavedEvent; // on the disk or in the cloud

    void Add(const std::string& id); // in the same breath as the goods are handed out
    bool Contains(const std::string& id) const { return _numbers.Contains(id); }
    bool IsSaved(const std::string& id) const { return GetNumber(id) <= _savedCount; }
    // In the cloud, where no other city can take its place unseen; or long before the city forgets it.
    bool IsSettled(const std::string& id) const;
    // Of those that begin with the prefix. What is offered again after that counts as new.
    void ForgetAllBut(const std::vector<std::string>& ids, std::string_view prefix);

    engine::Callback<> MakeCloudListener(); // to be called if the cloud gets the save that was just made

private:
    void OnSerialized(SaveContext context, bool isOnDisk);
    int GetNumber(const std::string& id) const; // too high for one that the city lacks

    StorageDictionary _storage;
    engine::OrderedMap<std::string, int> _numbers; // the oldest is number 1
    int _count = 0, _savedCount = 0, _cloudCount = 0;
};

} // namespace vtl
