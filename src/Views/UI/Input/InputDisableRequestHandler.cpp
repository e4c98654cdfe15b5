/*
 * Merges all requests and locks that switch input off into one set of flags, and tells the
 * registered handlers. Requests are kept by value until an equal one is taken back; locks are only
 * watched, and end with their last owner. A change to either goes through Notify, which builds the
 * flags anew, so that overlapping requests need no counting. IsDisabled answers from the flags of
 * the last Notify.
 */
#include "Views/UI/Input/InputDisableRequestHandler.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/EnumExtensions.h"

#include <algorithm>

namespace vtl {

void InputDisableRequestHandler::Register(const engine::Ref<IInputHandler>& handler) {
    std::erase(_inputHandlers, nullptr);
    _inputHandlers.push_back(handler);
    // Notify may not run again for a long time, so a newcomer learns here of what is already
    // switched off.
    if (IsDisabled(handler->GetFlags())) {
        handler->DisableInput();
    }
}

void InputDisableRequestHandler::UnregisterInputHandler(IInputHandler& handler) {
    const auto found = std::ranges::find(_inputHandlers, &handler, &engine::Ref<IInputHandler>::Get);
    if (found != _inputHandlers.end()) {
        _inputHandlers.erase(found);
    }
    // Notify no longer reaches this handler, so without this it could stay disabled for good.
    handler.EnableInput();
}

InputLock InputDisableRequestHandler::Lock(const InputDisableRequest& request) {
    const engine::Callback<> notify(this, &InputDisableRequestHandler::Notify);
    // Runs when the last copy of the lock goes. The weak pointer in _locks has expired by then, so
    // Notify drops it and leaves its flags out.
    InputLock lock(new InputDisableRequest(request), [notify](const InputDisableRequest* ended) {
        delete ended;
        notify();
    });
    // Must be in the list before Notify, or the flags would be built without it.
    _locks.emplace_back(lock);
    Notify();
    return lock;
}

void InputDisableRequestHandler::RequestDisableInput(const InputDisableRequest& request) {
    if (std::ranges::find(_requests, request) == _requests.end()) {
        _requests.push_back(request);
        Notify();
    }
}

void InputDisableRequestHandler::RequestEnableInput(const InputDisableRequest& request) {
    if (std::erase(_requests, request) > 0) {
        Notify();
    }
}

void InputDisableRequestHandler::ToggleInput(const InputDisableRequest& request, bool disable) {
    disable ? RequestDisableInput(request) : RequestEnableInput(request);
}

bool InputDisableRequestHandler::IsDisabled(InputHandlerFlags kind) const {
    return EnumExtensions::Contains(_currentFlags, kind);
}

void InputDisableRequestHandler::Notify() {
    // With the expired ones gone first, lock() below finds a request for each that is left.
    std::erase_if(_locks, [](const auto& lock) { return lock.expired(); });
    _currentFlags = InputHandlerFlags::None;
    for (const auto& request : _requests) {
        _currentFlags |= request.flags;
    }
    for (const auto& lock : _locks) {
        _currentFlags |= lock.lock()->flags;
    }
    // Goes over a copy, since a handler may register or unregister others while it is being told.
    for (const auto& handler : std::vector(_inputHandlers)) {
        if (handler) {
            engine::Guard("InputDisableRequestHandler",
                          [&] { IsDisabled(handler->GetFlags()) ? handler->DisableInput() : handler->EnableInput(); });
        }
    }
}

bool InputCapabilitiesManager::HasTouchInput() {
    return engine::Application::Get().GetDevice().GetFacts().hasTouch;
}

bool InputCapabilitiesManager::HasMouseInput() {
    return engine::Application::Get().GetDevice().GetFacts().hasMouse;
}

} // namespace vtl
