#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Core/Popups/GenericPopupRequest.h"

#include <memory>
#include <optional>
#include <string>

namespace engine {
class UIImage;
}

namespace vtl {

class BuildingImage;
class PopupHeader;
class VTLButton;
class VTLText;

class GenericPopupButton : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // Hidden without any. The only one has nothing to choose, unless it does something.
    void SetButton(const std::optional<ButtonSettings>& settings, bool isOnlyOne);

private:
    engine::Ref<VTLText> _upperText;
    engine::Ref<VTLButton> _button;
};

class GenericPopupImage : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    bool ApplySettings(const IIconSettings* settings); // whether it shows anything

private:
    engine::Ref<engine::SceneObject> _background;
    engine::Ref<engine::UIImage> _largeImage, _smallImage;
    engine::Ref<BuildingImage> _buildingImage;
};

// What a GenericPopupRequest says, in the game and in the start scene alike. Of its actions at most one runs for each
// time that it is shown.
class GenericPopupBody : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnLeftButtonClicked, OnRightButtonClicked)

    // The callback closes the popup after an action.
    void Show(const GenericPopupRequest& request, engine::Callback<> closePopupCallback);
    const std::string& GetAnalyticsScreenName() const { return _analyticsScreenName; }

    void OnLeftButtonClicked() { InvokeButtonAction(&Actions::left); }
    void OnRightButtonClicked() { InvokeButtonAction(&Actions::right); }
    void OnCloseClicked() { InvokeButtonAction(&Actions::closed); }
    // For a popup that closes itself; no other action runs afterwards.
    engine::Callback<> TakeClosedAction();

private:
    struct Actions {
        engine::Callback<> left, right, closed, closePopup;
    };

    void InvokeButtonAction(engine::Callback<> Actions::* action);

    engine::Ref<PopupHeader> _header;
    engine::Ref<GenericPopupImage> _picture;
    engine::Ref<VTLText> _bodyText, _body2Text;
    engine::Ref<engine::SceneObject> _buttons;
    engine::Ref<GenericPopupButton> _left, _right;
    Actions _actions;
    std::string _analyticsScreenName;
};

} // namespace vtl
