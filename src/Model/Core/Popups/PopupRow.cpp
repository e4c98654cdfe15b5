/*
 * Counts popups met in a row and remembers which requests can wait, in one row shared through the
 * application's services. OnShown and OnNoneLeft keep the count and the free time that HasRoom
 * judges by.
 */
#include "Model/Core/Popups/PopupRow.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Popups/PopupManager.h"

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

bool PopupRow::HasRoom(int popups) const {
    constexpr int Most = 5;
    return _isFree && (IsCalm() || _length + popups <= Most);
}

void PopupRow::RequestPatiently(PopupManager& popups, const std::shared_ptr<PopupRequest>& request, int popupCount) {
    // Removes an earlier entry of the same request, so that the new count replaces it; entries
    // whose request is gone leave with it.
    Hurry([&](const PopupRequest& known) { return &known == request.get(); });
    _patient.push_back({request, popupCount});
    popups.RequestSinglePopup(request);
}

void PopupRow::Hurry(const PopupFilter& filter) {
    std::erase_if(_patient, [&](const auto& one) {
        const auto request = one.request.lock();
        return !request || filter(*request);
    });
}

int PopupRow::CountPopupsOf(const PopupRequest& request) const {
    const auto found =
        std::ranges::find_if(_patient, [&](const auto& one) { return one.request.lock().get() == &request; });
    return found == _patient.end() ? 0 : found->popupCount;
}

void PopupRow::Begin() {
    _length = 0;
    OnNoneLeft();
}

void PopupRow::OnShown() {
    // IsCalm needs _isFree as it was before this popup. After 30 free seconds a length of 4
    // becomes 1, otherwise 5.
    _length = IsCalm() ? 1 : _length + 1;
    _isFree = false;
}

void PopupRow::OnNoneLeft() {
    _freeSince = GetSeconds();
    _isFree = true;
}

} // namespace vtl
