#pragma once

#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace tests {

// Stands in for the player where no popup is drawn: answers every popup as soon as it opens. Closes it, or presses the
// button that the test chose.
class PopupAnswer : public engine::Subscriber {
public:
    enum class Way { Close, LeftButton, RightButton };

    explicit PopupAnswer(vtl::PopupManager& popups, Way way = Way::Close) : way(way), _popups(popups) {
        popups.PopupOpenedEvent.Subscribe(this, &PopupAnswer::Answer);
        for (const auto& request : std::vector(popups.GetOpenedPopupRequests())) {
            Answer(request);
        }
    }

    Way way;
    std::vector<std::shared_ptr<vtl::PopupRequest>> answered;

private:
    void Answer(const std::shared_ptr<vtl::PopupRequest>& request) {
        answered.push_back(request);
        GetAction (*request)();
        _popups.ClosePopup(request, true);
    }

    engine::Callback<> GetAction(const vtl::PopupRequest& request) const {
        const auto* generic = dynamic_cast<const vtl::GenericPopupRequest*>(&request);
        if (!generic || way == Way::Close) {
            return generic ? generic->GetClosedAction() : nullptr;
        }
        const auto& button = way == Way::LeftButton ? generic->GetLeftButton() : generic->GetRightButton();
        return button ? button->action : nullptr;
    }

    vtl::PopupManager& _popups;
};

} // namespace tests
