#pragma once

#include <atomic>
#include <concepts>
#include <cstdint>
#include <utility>

namespace engine {

// Base of what several owners hold through a Shared pointer. It counts its owners itself, so that the pointer is a
// single word and can be made again from a plain reference.
class SharedObject {
public:
    void AddOwner() const { _owners.fetch_add(1, std::memory_order_relaxed); }
    void RemoveOwner() const {
        // The only owner needs no costly exchange with other processors.
        if (_owners.load(std::memory_order_acquire) == 1 || _owners.fetch_sub(1, std::memory_order_acq_rel) == 1) {
            delete this;
        }
    }
    bool HasOneOwner() const { return _owners.load(std::memory_order_acquire) == 1; }

protected:
    SharedObject() = default;
    SharedObject(const SharedObject&) = delete;
    SharedObject& operator=(const SharedObject&) = delete;
    virtual ~SharedObject() = default;

private:
    mutable std::atomic<std::uint32_t> _owners = 1; // who made it
};

template <class T>
class Shared {
public:
    using Object = T;

    Shared() = default;
    Shared(std::nullptr_t) {}
    explicit Shared(T* object) : _object(object) {
        if (_object) {
            _object->AddOwner();
        }
    }
    // For an object that was just made, or given up by Release.
    static Shared Adopt(T* object) {
        Shared shared;
        shared._object = object;
        return shared;
    }
    Shared(const Shared& other) : Shared(other._object) {}
    Shared(Shared&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    Shared& operator=(Shared other) noexcept {
        std::swap(_object, other._object);
        return *this;
    }
    ~Shared() {
        if (_object) {
            _object->RemoveOwner();
        }
    }

    // Gives up the object without ending the ownership.
    T* Release() { return std::exchange(_object, nullptr); }

    T* Get() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    explicit operator bool() const { return _object != nullptr; }
    bool operator==(const Shared&) const = default;

private:
    T* _object = nullptr;
};

template <class T, class... A>
Shared<T> MakeShared(A&&... arguments) {
    return Shared<T>::Adopt(new T(std::forward<A>(arguments)...));
}

} // namespace engine
