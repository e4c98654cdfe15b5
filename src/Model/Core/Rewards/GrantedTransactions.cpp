#include "Model/Core/Rewards/GrantedTransactions.h"

#include "Foundation/Collections/QuorLinq.h"
#include "Storage/StorageController.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace vtl {

GrantedTransactions::GrantedTransactions(StorageDictionary storage, StorageController& storageController)
    : _storage(std::move(storage)) {
    for (const std::string& id : _storage.GetList<std::string>("Ids")) {
        Add(id);
    }
    _savedCount = _count;
    storageController.SerializedEvent.Subscribe(this, &GrantedTransactions::OnSerialized);
}

StorageDictionary GrantedTransactions::Serialize() {
    _numbers.RemoveIf([this](const std::string&, int number) { return number <= _count - RememberedTransactions; });
    _storage.Set("Ids", std::views::transform(_numbers, [](const auto& entry) { return entry.GetKey(); }));
    return _storage;
}

void GrantedTransactions::OnSerialized(SaveContext, bool isOnDisk) {
    if (isOnDisk) {
        _savedCount = _count;
        SavedEvent.Raise();
    }
}

engine::Callback<> GrantedTransactions::MakeCloudListener() {
    return {this, [this, count = _savedCount] {
                _cloudCount = count;
                SavedEvent.Raise();
            }};
}

void GrantedTransactions::Add(const std::string& id) {
    _numbers.Set(id, ++_count);
}

int GrantedTransactions::GetNumber(const std::string& id) const {
    const int* number = _numbers.Find(id);
    return number ? *number : _count + 1;
}

bool GrantedTransactions::IsSettled(const std::string& id) const {
    return IsSaved(id) && GetNumber(id) <= std::max(_cloudCount, _count - RememberedTransactions / 2);
}

void GrantedTransactions::ForgetAllBut(const std::vector<std::string>& ids, std::string_view prefix) {
    _numbers.RemoveIf(
        [&](const std::string& id, int) { return id.starts_with(prefix) && !QuorLinq::Contains(ids, id); });
}

} // namespace vtl
