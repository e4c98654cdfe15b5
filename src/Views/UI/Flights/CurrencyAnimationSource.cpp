/*
 * Ties a take-off place to a model object through Flights, giving up the previous tie first
 * whenever it is initialized again.
 */
#include "Views/UI/Flights/CurrencyAnimationSource.h"

#include "Engine/Scene/Application.h"
#include "Views/UI/Flights/Flights.h"

#include <utility>

namespace vtl {

void CurrencyAnimationSource::Initialize(engine::Ref<engine::Subscriber> animationSource) {
    Deinitialize();
    _animationSource = std::move(animationSource);
    _registeredFor = _animationSource.Get();
    if (_registeredFor) {
        Flights::Get().RegisterCurrencySource(_registeredFor, *this);
    }
}

void CurrencyAnimationSource::Deinitialize() {
    _animationSource = nullptr;
    // The pointer is only handed on as a key here. Clearing it makes a second call do nothing.
    const auto* earnSource = std::exchange(_registeredFor, nullptr);
    if (auto* flights = earnSource ? engine::Application::Get().FindService<Flights>() : nullptr) {
        flights->UnregisterCurrencySource(earnSource, *this);
    }
}

} // namespace vtl
