#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

namespace engine {
class UIImage;
}

namespace vtl {

class VTLButton;
class VTLText;

// What a character says.
class SpeechBalloonView : public VisibilityStateMachine {
public:
    struct Speech {
        LocalizedString title; // may be missing
        LocalizedString body;
        LocalizedString buttonText;
        engine::Callback<> callback; // without one it has no button and lets touches through
    };

    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(VisibilityStateMachine, OnClicked)

    void ShowSpeechBalloon(Speech speech);
    void HideSpeechBalloon();

    void OnClicked();

private:
    engine::Ref<engine::UIImage> _backgroundImage;
    engine::Ref<VTLText> _titleText, _bodyText;
    engine::Ref<engine::SceneObject> _buttonRoot;
    engine::Ref<VTLButton> _button;
    Speech _speech;
};

} // namespace vtl
