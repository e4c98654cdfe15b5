#pragma once

#include "Engine/Base/Event.h"

#include <utility>

namespace vtl {

// A value that tells whenever it is set, also when it stays the same.
template <class T>
class TrackedPropertyReadOnly {
public:
    const T& GetValue() const { return _value; }

    engine::Event<const T&, const T&> ValueChangedEvent; // the value before, the new one

protected:
    explicit TrackedPropertyReadOnly(T value) : _value(std::move(value)) {}
    ~TrackedPropertyReadOnly() = default;

    void SetValue(T value) {
        const T before = std::exchange(_value, std::move(value));
        const T now = _value; // handlers may set it again
        ValueChangedEvent.Raise(before, now);
    }

private:
    T _value;
};

// Everybody may follow it, its owner alone changes it.
template <class T, class Owner>
class TrackedProperty : public TrackedPropertyReadOnly<T> {
public:
    explicit TrackedProperty(T value) : TrackedPropertyReadOnly<T>(std::move(value)) {}

private:
    friend Owner;

    void UpdateValue(T value) { this->SetValue(std::move(value)); }
    void Increment(const T& delta) { UpdateValue(this->GetValue() + delta); }
};

} // namespace vtl
