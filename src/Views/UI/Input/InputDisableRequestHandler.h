#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Core/Input/InputDisableRequest.h"

#include <concepts>
#include <memory>
#include <vector>

namespace vtl {

// Stands for one kind of input. Is told at every change of the requests, also if nothing changes for it.
class IInputHandler {
public:
    virtual ~IInputHandler() = default;
    virtual InputHandlerFlags GetFlags() const = 0;
    virtual void EnableInput() = 0;
    virtual void DisableInput() = 0;
};

// Keeps input switched off until it is reset or goes with its owner.
using InputLock = std::shared_ptr<const InputDisableRequest>;

// Switches kinds of input off for as long as anybody asks for it.
class InputDisableRequestHandler : public engine::Component {
public:
    // A handler that is gone needn't unregister.
    template <std::derived_from<engine::Subscriber> Handler>
    void RegisterInputHandler(Handler& handler) {
        Register(engine::Ref<IInputHandler>(&handler));
    }
    void UnregisterInputHandler(IInputHandler& handler); // and enables it

    // Can't be forgotten, so it is the one to prefer. Every lock counts on its own.
    [[nodiscard]] InputLock Lock(const InputDisableRequest& request);

    // Equal requests count once.
    void RequestDisableInput(const InputDisableRequest& request);
    void RequestEnableInput(const InputDisableRequest& request);
    void ToggleInput(const InputDisableRequest& request, bool disable);

    bool IsDisabled(InputHandlerFlags kind) const;

private:
    void Register(const engine::Ref<IInputHandler>& handler);
    void Notify();

    std::vector<engine::Ref<IInputHandler>> _inputHandlers;
    std::vector<InputDisableRequest> _requests;
    std::vector<std::weak_ptr<const InputDisableRequest>> _locks;
    InputHandlerFlags _currentFlags = InputHandlerFlags::None;
};

namespace InputCapabilitiesManager {
bool HasTouchInput();
bool HasMouseInput();
} // namespace InputCapabilitiesManager

} // namespace vtl
