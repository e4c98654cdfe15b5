/*
 * Keeps a numbered record of the ids that the city has received, and works out from the numbers
 * which are saved, settled or due to be forgotten. Add gives each id the next number, and
 * Serialize writes only their order, so a load counts again from 1. OnSerialized moves the saved
 * mark up to the latest number. SetPlayer decides which sign-in the ids belong to, and this is
 * kept under the purchase root, apart from the city's own storage.
 */
#include "Model/Core/Rewards/GrantedTransactions.h"

#include "Foundation/Collections/QuorLinq.h"
#include "Storage/StorageController.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace vtl {
namespace {

constexpr char OwnersKey[] = "Owners", AccountsKey[] = "Accounts";

} // namespace

// `_cityOwner` is still empty here, so adding the stored ids claims none of them; SetPlayer does
// that later. What was loaded counts as saved at once.
GrantedTransactions::GrantedTransactions(StorageDictionary storage, StorageController& storageController)
    : _storage(std::move(storage)),
      _device(storageController.GetPurchaseRoot()),
      _owners(_device.GetDictionary<std::string>(OwnersKey)),
      _accounts(_device.GetDictionary<std::string>(AccountsKey)) {
    for (const std::string& id : _storage.GetList<std::string>("Ids")) {
        Add(id);
    }
    _savedCount = _count;
    storageController.SerializedEvent.Subscribe(this, &GrantedTransactions::OnSerialized);
}

// With a count of 10,003, numbers 1 to 3 are dropped here, while the owners of saved ids go from
// number 5,003 downwards.
StorageDictionary GrantedTransactions::Serialize() {
    _numbers.RemoveIf([this](const std::string&, int number) { return number <= _count - RememberedTransactions; });
    _storage.Set("Ids", std::views::transform(_numbers, [](const auto& entry) { return entry.GetKey(); }));
    _owners.RemoveIf([this](const std::string& id, const std::string&) { return IsSettled(id); });
    _device.Set(OwnersKey, _owners);
    _device.Set(AccountsKey, _accounts);
    return _storage;
}

void GrantedTransactions::OnSerialized(SaveContext, bool isOnDisk) {
    if (isOnDisk) {
        // The mark moves before the event, so that listeners already find the new ids saved.
        _savedCount = _count;
        SavedEvent.Raise();
    }
}

// Signed out, `account` is empty and the sign-in that last led to the city's account remains its
// owner. Signed in to a different account, the city has no owner for now, so what Add brings stays
// unclaimed.
void GrantedTransactions::SetPlayer(const std::string& cityAccount, const std::string& signIn,
                                    const std::string& account) {
    _cityAccount = cityAccount;
    if (!account.empty()) {
        _accounts.Set(signIn, account);
    }
    const bool isOpen = !account.empty() && account != cityAccount;
    const auto owner = std::ranges::find(_accounts, cityAccount, [](const auto& entry) { return entry.GetValue(); });
    _cityOwner = isOpen || owner == _accounts.end() ? "" : owner->GetKey();
    if (account == cityAccount) { // or else what came while somebody else was signed in may still be theirs
        for (const auto& entry : _numbers) {
            SetOwner(entry.GetKey());
        }
    }
}

void GrantedTransactions::SetOwner(const std::string& id) {
    if (!_cityOwner.empty()) {
        // TryAdd leaves an earlier owner in place, so claiming again takes nothing from anybody.
        _owners.TryAdd(id, _cityOwner);
    }
}

void GrantedTransactions::Add(const std::string& id) {
    _numbers.Set(id, ++_count);
    SetOwner(id);
}

int GrantedTransactions::GetNumber(const std::string& id) const {
    const int* number = _numbers.Find(id);
    // One above the count is also above the saved mark, so an unknown id is neither saved nor
    // settled.
    return number ? *number : _count + 1;
}

bool GrantedTransactions::IsSettled(const std::string& id) const {
    return IsSaved(id) && GetNumber(id) <= _count - RememberedTransactions / 2;
}

bool GrantedTransactions::IsOfAnotherAccount(const std::string& id) const {
    const std::string* owner = _owners.Find(id);
    // Without a known owner, or an account for that owner, the answer is no.
    const std::string* account = owner ? _accounts.Find(*owner) : nullptr;
    return account && *account != _cityAccount;
}

void GrantedTransactions::ForgetAllBut(const std::vector<std::string>& ids, std::string_view prefix) {
    const auto isOver = [&](const std::string& id, const auto&) {
        return id.starts_with(prefix) && !QuorLinq::Contains(ids, id);
    };
    // The count stays as it is, so the remaining numbers keep their meaning, and an id that is
    // added again gets a new, unsaved one.
    _numbers.RemoveIf(isOver);
    _owners.RemoveIf(isOver);
}

} // namespace vtl
