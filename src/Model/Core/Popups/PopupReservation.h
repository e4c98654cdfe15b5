#pragma once

#include "Engine/Base/Log.h"
#include "Model/Core/Popups/PopupManager.h"

#include <memory>

namespace vtl {

// While it lives, only the popups that are asked for in the active sequence open.
class PopupReservation {
public:
    explicit PopupReservation(PopupManager& popups) { popups.RequestSequence(_sequence, true); }
    ~PopupReservation() {
        engine::Guard("PopupReservation", [this] { _sequence->SetDisposable(); });
    }
    PopupReservation(const PopupReservation&) = delete;
    PopupReservation& operator=(const PopupReservation&) = delete;

private:
    std::shared_ptr<PopupSequence> _sequence = std::make_shared<PopupSequence>(false);
};

} // namespace vtl
