#include "Model/Core/Popups/PopupGreeting.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Popups/PopupManager.h"

#include <algorithm>

namespace vtl {

PopupGreeting& PopupGreeting::Get() {
    return engine::Application::Get().GetOrAddService<PopupGreeting>();
}

bool PopupGreeting::IsCalm() const {
    constexpr double Seconds = 30;
    return _isFree && engine::Application::Get().GetClock().GetSecondsSinceStart() >= _freeSince + Seconds;
}

bool PopupGreeting::HasRoom(int popups) const {
    constexpr int Most = 5;
    return _isFree && !_isPlayerAway && (_isOver || IsCalm() || _popupCount + popups <= Most);
}

void PopupGreeting::RequestPatiently(PopupManager& popups, const std::shared_ptr<PopupRequest>& request,
                                     int popupCount) {
    Hurry([&](const PopupRequest& known) { return &known == request.get(); });
    _patient.push_back({request, popupCount});
    popups.RequestSinglePopup(request);
}

void PopupGreeting::Hurry(const PopupFilter& filter) {
    std::erase_if(_patient, [&](const auto& one) {
        const auto request = one.request.lock();
        return !request || filter(*request);
    });
}

int PopupGreeting::CountPopupsOf(const PopupRequest& request) const {
    const auto found =
        std::ranges::find_if(_patient, [&](const auto& one) { return one.request.lock().get() == &request; });
    return found == _patient.end() ? 0 : found->popupCount;
}

void PopupGreeting::Begin() {
    _popupCount = 0;
    _isOver = false;
    _isPlayerAway = false;
    OnNoneLeft();
    _beginning = _freeSince;
}

void PopupGreeting::OnShown() {
    constexpr double MostSeconds = 300; // who goes from popup to popup by themselves never pauses
    const double now = engine::Application::Get().GetClock().GetSecondsSinceStart();
    _isOver = _isOver || IsCalm() || now >= _beginning + MostSeconds;
    ++_popupCount;
    _isFree = false;
}

void PopupGreeting::OnNoneLeft() {
    _freeSince = engine::Application::Get().GetClock().GetSecondsSinceStart();
    _isFree = true;
}

} // namespace vtl
