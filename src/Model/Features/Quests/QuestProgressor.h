#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/GameState/TrackedProperty.h"

#include <cstdint>
#include <functional>
#include <utility>

namespace vtl {

// From where a quest counts: the beginning of the game, or its own.
ENUM(QuestProgressOriginType, Zero, Current)

// How far the player is with a quest: by how much a statistic has grown. One that falls takes progress back; but if it
// counts deeds, undoing those from before the quest leaves no debt.
class QuestProgressor : public engine::Subscriber, public IStorable {
public:
    StorageDictionary Serialize() override;
    virtual void Release() = 0; // from now on nothing is counted

    engine::Event<std::int64_t, std::int64_t> ProgressChangedEvent; // old, new

    std::int64_t GetProgress() const { return _progress; }

protected:
    // What the statistic did since the save counts too.
    QuestProgressor(const StorageDictionary& storage, std::int64_t stateValue, QuestProgressOriginType origin,
                    bool countsDeeds);

    void Count(std::int64_t stateValue);

private:
    std::int64_t _leastProgress;
    std::int64_t _progress;
    std::int64_t _lastStateValue;
};

template <class T>
class TrackedPropertyProgressor final : public QuestProgressor {
public:
    using ParseValue = std::function<std::int64_t(const T&)>;

    TrackedPropertyProgressor(const StorageDictionary& storage, TrackedPropertyReadOnly<T>& property,
                              QuestProgressOriginType origin, ParseValue parseValue, bool countsDeeds)
        : QuestProgressor(storage, parseValue(property.GetValue()), origin, countsDeeds),
          _property(property),
          _parseValue(std::move(parseValue)) {
        _property.ValueChangedEvent.Subscribe(this, &TrackedPropertyProgressor::OnValueChanged);
    }

    void Release() override {
        _property.ValueChangedEvent.Unsubscribe(this, &TrackedPropertyProgressor::OnValueChanged);
    }

private:
    void OnValueChanged(const T&, const T&) { Count(_parseValue(_property.GetValue())); }

    TrackedPropertyReadOnly<T>& _property;
    ParseValue _parseValue;
};

} // namespace vtl
