#pragma once

#include "Engine/Base/Shared.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Base/TypeName.h"

#include <array>
#include <concepts>
#include <cstddef>
#include <cstring>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>

namespace engine {

// What callbacks have in common, whatever arguments they take.
class AnyCallback {
public:
    explicit operator bool() const { return _kind != nullptr; }

    // Whether the owner is gone, so that the callback never does anything again.
    bool IsOver() const { return _life && _life->IsOver(); }

    // What it calls, for messages: the method's type, or where the function stands.
    std::string_view GetName() const { return _kind ? _kind->name : "none"; }

    // The life is compared too: a new object at the address of an old one is another object.
    friend bool operator==(const AnyCallback& a, const AnyCallback& b) {
        return a._kind == b._kind && a._object == b._object && a._life == b._life && a._method == b._method;
    }

private:
    template <class... A>
    friend class Callback;

    void Keep(SharedObject* function); // which was just made

    struct Kind {
        std::string_view name;
    };
    template <class Function>
    struct KeptFunction : SharedObject {
        explicit KeptFunction(Function&& kept) : function(std::move(kept)) {}
        Function function;
    };

    const Kind* _kind = nullptr;
    void* _object = nullptr;
    std::array<std::byte, 2 * sizeof(void*)> _method{};
    std::shared_ptr<Life> _life;
    Shared<SharedObject> _function;
};

// A call that comes later. Two callbacks are equal if they call the same method on the same object, so one can be
// made again to unsubscribe or cancel the other. Once the object is gone the call is skipped.
//
//     Callback(this, &Shop::OnPaid)
template <class... A>
class Callback : public AnyCallback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <std::derived_from<Subscriber> Owner, class Method>
        requires std::is_member_function_pointer_v<Method> && std::is_invocable_v<Method, Owner*, A...>
    Callback(Owner* owner, Method method) {
        static_assert(sizeof method <= sizeof _method);
        _kind = &MethodKind<Owner, Method>;
        _object = owner;
        _life = owner->GetLife();
        std::memcpy(_method.data(), &method, sizeof method);
    }

    // A function object that is skipped once its owner is gone. Equal to its own copies only.
    template <std::derived_from<Subscriber> Owner, class Function>
        requires std::is_invocable_v<Function&, A...>
    Callback(Owner* owner, Function function) : Callback(std::move(function)) {
        _life = owner->GetLife();
    }

    // A function object without an owner: what it captures has to live as long as the callback may be called.
    template <class Function>
        requires(!std::same_as<std::remove_cvref_t<Function>, Callback>) && std::is_invocable_v<Function&, A...>
    Callback(Function function) {
        auto* kept = new KeptFunction<Function>(std::move(function));
        _kind = &FunctionKind<Function>;
        _object = &kept->function;
        Keep(kept);
    }

    void operator()(A... arguments) const { Call(*this, std::forward<A>(arguments)...); }

    // Calls one that was made with these arguments.
    static void Call(const AnyCallback& self, A... arguments) {
        if (self && !self.IsOver()) {
            static_cast<const InvokedKind*>(self._kind)->invoke(self, std::forward<A>(arguments)...);
        }
    }

private:
    template <class Owner, class Method>
    static void InvokeMethod(const AnyCallback& self, A... arguments) {
        Method called;
        std::memcpy(&called, self._method.data(), sizeof called);
        (static_cast<Owner*>(self._object)->*called)(std::forward<A>(arguments)...);
    }
    template <class Function>
    static void InvokeFunction(const AnyCallback& self, A... arguments) {
        (*static_cast<Function*>(self._object))(std::forward<A>(arguments)...);
    }

    struct InvokedKind : Kind {
        void (*invoke)(const AnyCallback&, A...);
    };
    template <class Owner, class Method>
    static constexpr InvokedKind MethodKind{{NameOfType<Method>()}, &InvokeMethod<Owner, Method>};
    template <class Function>
    static constexpr InvokedKind FunctionKind{{NameOfType<Function>()}, &InvokeFunction<Function>};
};

template <class Owner, class Object, class R, class... A>
Callback(Owner*, R (Object::*)(A...)) -> Callback<A...>;
template <class Owner, class Object, class R, class... A>
Callback(Owner*, R (Object::*)(A...) const) -> Callback<A...>;

} // namespace engine
