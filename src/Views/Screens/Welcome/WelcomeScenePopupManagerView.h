#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Component.h"

namespace vtl {

class BasePopup;
class GenericPopupRequest;
class GenericPopupWelcome;
class Model;
class PopupModalBackground;
class SupportFormPopupWelcome;

// The two popups of the welcome scene, which need no running game. Each opens only while it is closed.
class WelcomeScenePopupManagerView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // The callback goes through the whole start again.
    void Initialize(Model* model, engine::Callback<> restart);

    BasePopup* GetTopPopup() const; // null if none is open
    void ShowGenericPopup(const GenericPopupRequest& request);
    void ShowModelCrashedPopup();
    void ShowSupportFormPopup();

private:
    engine::Ref<PopupModalBackground> _modalBackground;
    engine::Ref<GenericPopupWelcome> _genericPopup;
    engine::Ref<SupportFormPopupWelcome> _supportFormPopup;
    Model* _model = nullptr;
    engine::Callback<> _restart;
};

} // namespace vtl
