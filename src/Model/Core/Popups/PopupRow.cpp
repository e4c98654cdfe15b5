#include "Model/Core/Popups/PopupRow.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <algorithm>

namespace vtl {
namespace {

double GetSeconds() {
    return engine::Application::Get().GetClock().GetSecondsSinceStart();
}

} // namespace

PopupRow& PopupRow::Get() {
    return engine::Application::Get().GetOrAddService<PopupRow>();
}

bool PopupRow::IsCalm() const {
    constexpr double Seconds = 30;
    return _isFree && GetSeconds() >= _freeSince + Seconds;
}

bool PopupRow::HasRoom(std::ptrdiff_t popups) const {
    constexpr std::ptrdiff_t Most = 5;
    return _isFree && (IsCalm() ? 0 : _length) + popups <= Most;
}

void PopupRow::LetWait(const std::shared_ptr<PopupRequest>& request) {
    std::erase_if(_patient, [](const auto& one) { return one.expired(); });
    _patient.push_back(request);
}

bool PopupRow::CanWait(const PopupRequest& request) const {
    return std::ranges::any_of(_patient, [&](const auto& one) { return one.lock().get() == &request; });
}

void PopupRow::Begin() {
    _length = 0;
    OnScreenFree();
}

void PopupRow::OnScreenTaken() {
    _length = IsCalm() ? 1 : _length + 1;
    _isFree = false;
}

void PopupRow::OnScreenFree() {
    _freeSince = GetSeconds();
    _isFree = true;
}

} // namespace vtl
