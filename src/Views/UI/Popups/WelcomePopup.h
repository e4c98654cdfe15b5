#pragma once

#include "Views/UI/Popups/BasePopup.h"

namespace vtl {

class PopupModalBackground;

// A popup of the start scene, where no game runs and nobody queues requests.
class WelcomePopup : public BasePopup {
public:
    void Initialize(PopupModalBackground& modalBackground);

    void Open();
    void Close(bool instant);

protected:
    void OnHandleCloseClicked() override;

private:
    engine::Ref<PopupModalBackground> _modalBackground;
};

} // namespace vtl
