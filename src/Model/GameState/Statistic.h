#pragma once

#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/GameState/TrackedProperty.h"

#include <string_view>
#include <vector>

namespace vtl {

class GameStats;

class IStatistic {
public:
    virtual void Read(StorageDictionary& storage) = 0;
    virtual void Write(StorageDictionary& storage) const = 0;

protected:
    ~IStatistic() = default;
};

// All statistics of one record, in the order in which they are declared and saved.
using StatisticList = std::vector<IStatistic*>;

// One thing that is counted or added up. Everybody may read and follow it, the statistics alone change it.
template <class T>
class Statistic final : public PropertyOf<T, GameStats>, public IStatistic {
public:
    Statistic(StatisticList& list, std::string_view key) : PropertyOf<T, GameStats>(T()), _key(key) {
        list.push_back(this);
    }
    Statistic(const Statistic&) = delete;
    Statistic& operator=(const Statistic&) = delete;

private:
    void Read(StorageDictionary& storage) override { this->SetValue(ReadStatistic(storage, _key, this->GetValue())); }
    void Write(StorageDictionary& storage) const override { storage.Set(_key, this->GetValue()); }

    std::string_view _key;
};

template <class T>
T ReadStatistic(StorageDictionary& storage, std::string_view key, const T& defaultValue) {
    return storage.Get(key, defaultValue);
}
Currencies ReadStatistic(StorageDictionary& storage, std::string_view key, const Currencies& defaultValue);

// The same for values under keys that come up while the game is played.
template <class T>
class StatisticsByKey final : public IStatistic {
public:
    StatisticsByKey(StatisticList& list, std::string_view key) : _key(key) { list.push_back(this); }
    StatisticsByKey(const StatisticsByKey&) = delete;
    StatisticsByKey& operator=(const StatisticsByKey&) = delete;

    TrackedPropertyReadOnly<T>& GetValue(const std::string& key) { return _values.GetValue(key); }

private:
    friend class GameStats;

    void Update(const std::string& key, T value) { _values.GetValue(key).UpdateValue(value); }
    void Increment(const std::string& key, T delta) { _values.GetValue(key).Increment(delta); }

    void Read(StorageDictionary& storage) override { _values = TrackedDictionary<T>(storage.GetDictionary<T>(_key)); }
    void Write(StorageDictionary& storage) const override { storage.Set(_key, _values.ToDictionary()); }

    std::string_view _key;
    TrackedDictionary<T> _values;
};

} // namespace vtl
