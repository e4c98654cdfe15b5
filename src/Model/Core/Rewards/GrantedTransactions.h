#pragma once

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
// the same save as the goods. Whoever brings such a thing offers it to every city that lacks it until it is settled: so
// it is neither lost nor given twice, whenever the game may die and whichever city the player goes on with. Once its
// player has signed in to the city's account, it is theirs, and no other account's cities get it.
class GrantedTransactions : public engine::Subscriber, public IStorable {
public:
    static constexpr int RememberedTransactions = 10'000; // the latest

    GrantedTransactions(StorageDictionary storage, StorageController& storageController);
    StorageDictionary Serialize() override;

    engine::Event<> SavedEvent; // on the disk

    void Add(const std::string& id); // in the same breath as the goods are handed out
    bool Contains(const std::string& id) const { return _numbers.Contains(id); }
    bool IsSaved(const std::string& id) const { return GetNumber(id) <= _savedCount; }
    bool IsSettled(const std::string& id) const; // long before the city forgets it
    bool IsOfAnotherAccount(const std::string& id) const;
    // Of those that begin with the prefix. What is offered again after that counts as new.
    void ForgetAllBut(const std::vector<std::string>& ids, std::string_view prefix);

    // Whose city it is, by account, also while signed out; and who is signed in, to which account. Empty if nobody.
    void SetPlayer(const std::string& cityAccount, const std::string& signIn, const std::string& account);

private:
    void OnSerialized(SaveContext context, bool isOnDisk);
    int GetNumber(const std::string& id) const; // too high for one that the city lacks
    void SetOwner(const std::string& id);

    StorageDictionary _storage;
    StorageDictionary _device;
    engine::OrderedMap<std::string, int> _numbers; // the oldest is number 1
    // Both stay on this device, whichever city is played. So what is a player's stays theirs when their account is
    // linked to another, or deleted and made anew, wherever that happens.
    engine::OrderedMap<std::string, std::string> _owners;   // of each thing, by sign-in
    engine::OrderedMap<std::string, std::string> _accounts; // to which each sign-in led last
    std::string _cityAccount;
    std::string _cityOwner; // by sign-in; empty while somebody else is signed in, who may go on with the city or not
    int _count = 0, _savedCount = 0;
};

} // namespace vtl
