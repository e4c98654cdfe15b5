#pragma once

#include "Engine/Base/OrderedMap.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/GameState/TrackedProperty.h"

#include <memory>
#include <string>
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
class Statistic final : public TrackedProperty<T, GameStats>, public IStatistic {
public:
    Statistic(StatisticList& list, std::string_view key) : TrackedProperty<T, GameStats>(T()), _key(key) {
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
    using Property = TrackedProperty<T, GameStats>;

    StatisticsByKey(StatisticList& list, std::string_view key) : _key(key) { list.push_back(this); }
    StatisticsByKey(const StatisticsByKey&) = delete;
    StatisticsByKey& operator=(const StatisticsByKey&) = delete;

    // Asking for a key creates its value, so that one can follow it before anything was counted.
    Property& GetValue(const std::string& key) {
        if (!_values.Contains(key)) {
            _values.Set(key, std::make_unique<Property>(T()));
        }
        return **_values.Find(key);
    }

private:
    void Read(StorageDictionary& storage) override {
        for (const auto& [key, value] : storage.GetDictionary<T>(_key)) {
            _values.Set(key, std::make_unique<Property>(value));
        }
    }
    void Write(StorageDictionary& storage) const override {
        engine::OrderedMap<std::string, T> values;
        for (const auto& [key, property] : _values) {
            values.Set(key, property->GetValue());
        }
        storage.Set(_key, values);
    }

    std::string_view _key;
    engine::OrderedMap<std::string, std::unique_ptr<Property>> _values;
};

} // namespace vtl
