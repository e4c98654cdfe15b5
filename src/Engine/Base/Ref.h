#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Subscriber.h"

#include <concepts>
#include <cstddef>
#include <memory>
#include <string_view>

namespace engine {

[[noreturn]] void FailEmptyRef(std::string_view type);

// Remembers an object that belongs to somebody else. Reads as empty from the moment the object is destroyed; who uses
// it all the same gets an Error, not a crash. T may be an interface, as long as the object itself is a Subscriber.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}

    template <class Object>
        requires std::convertible_to<Object*, T*> && std::derived_from<Object, Subscriber>
    Ref(Object* object) : _object(object),
                          _life(object ? object->GetLife() : nullptr) {}

    // For an interface whose object is only known through another pointer.
    Ref(T* object, const Subscriber& sameObject) : _object(object), _life(sameObject.GetLife()) {}

    template <class Other>
        requires std::convertible_to<Other*, T*>
    Ref(const Ref<Other>& other) : _object(other._object),
                                   _life(other._life) {}

    T* Get() const { return _life && !_life->IsOver() ? _object : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* object = Get()) {
            return *object;
        }
        FailEmptyRef(NameOfType<T>());
    }
    explicit operator bool() const { return Get() != nullptr; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    template <class>
    friend class Ref;

    T* _object = nullptr;
    std::shared_ptr<Life> _life;
};

} // namespace engine
