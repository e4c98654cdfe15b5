#pragma once

#include "Engine/Interface/InterfaceElement.h"
#include "Engine/Interface/PointerEvents.h"

#include <vector>

namespace vtl {

class BasePopup;

// Dims the game, with the ModalBackground of its object, while any popup wants it. A tap goes to the latest of them.
class PopupModalBackground : public engine::InterfaceElement, public engine::IPointerClickHandler {
public:
    void Show(BasePopup& popup);
    void Hide(BasePopup& popup);

    void OnPointerClick(engine::PointerEvent&) override { OnBackgroundClicked(); }
    void OnBackgroundClicked();

private:
    void Update();

    std::vector<engine::Ref<BasePopup>> _requests; // the latest first
};

} // namespace vtl
