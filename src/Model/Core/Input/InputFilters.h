#pragma once

#include "Engine/Base/Ref.h"
#include "Engine/Base/Subscriber.h"

#include <concepts>
#include <vector>

namespace vtl {

// Whoever asks before an interaction derives an interface with its questions from this one.
class IInputFilter {
public:
    virtual ~IInputFilter() = default;
};

// Those who may forbid single interactions, mostly tutorials. A filter that is gone forbids nothing.
class InputFilters {
public:
    template <std::derived_from<engine::Subscriber> Filter>
    void RegisterInputFilter(Filter& filter) {
        std::erase(_inputFilters, nullptr);
        _inputFilters.emplace_back(&filter);
    }
    void DeregisterInputFilter(const IInputFilter& filter);

    // Whether all filters of the kind agree; true if there is none.
    template <class Kind, std::predicate<Kind&> Predicate>
    bool IsInteractionAllowed(Predicate allows) const {
        for (const auto& filter : std::vector(_inputFilters)) { // an answer may end a tutorial
            if (auto* asked = dynamic_cast<Kind*>(filter.Get()); asked && !allows(*asked)) {
                return false;
            }
        }
        return true;
    }
    template <class Kind>
    bool HasFilter() const {
        return !IsInteractionAllowed<Kind>([](Kind&) { return false; });
    }

private:
    std::vector<engine::Ref<IInputFilter>> _inputFilters;
};

} // namespace vtl
