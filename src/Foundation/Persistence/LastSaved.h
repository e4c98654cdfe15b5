#pragma once

#include <optional>

namespace vtl {

// Remembers what was written into a dictionary that its owner keeps for life. For what a city has thousands of and
// hardly ever changes: comparing is much cheaper than writing.
template <class T>
class LastSaved {
public:
    // Whether it has to be written: the first time, and whenever it differs from the time before.
    bool Update(const T& value) {
        if (_value == value) {
            return false;
        }
        _value = value;
        return true;
    }

private:
    std::optional<T> _value;
};

} // namespace vtl
