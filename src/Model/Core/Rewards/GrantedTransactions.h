#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Storage/SaveContext.h"

#include <functional>
#include <set>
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
    static constexpr std::size_t RememberedTransactions = 1000; // the latest

    GrantedTransactions(StorageDictionary storage, StorageController& storageController,
                        std::function<bool()> isCityInQuestion);
    StorageDictionary Serialize() override;

    engine::Event<> SavedEvent; // more may be settled now

    void Add(std::string id); // in the same breath as the goods are handed out
    bool Contains(const std::string& id) const;
    // Whether the goods are on the disk; and in a city whose place no other can take any more.
    bool IsSaved(const std::string& id) const;
    bool IsSettled(const std::string& id) const { return IsSaved(id) && !_isCityInQuestion(); }
    // Of those that begin with the prefix. What is offered again after that counts as new.
    void ForgetAllBut(const std::vector<std::string>& ids, std::string_view prefix);

private:
    void OnSaveFailed(SaveContext) { _beingSaved.clear(); }
    void OnSerialized(SaveContext);

    StorageDictionary _storage;
    std::function<bool()> _isCityInQuestion;
    std::vector<std::string> _ids; // the oldest first
    std::set<std::string> _unsaved, _beingSaved;
};

} // namespace vtl
