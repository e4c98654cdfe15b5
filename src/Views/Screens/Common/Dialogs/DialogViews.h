#pragma once

#include "Engine/Interface/Geometry.h"
#include "Model/Core/Dialogs/Dialog.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

#include <vector>

namespace engine {
class LayoutGroup;
class UIImage;
} // namespace engine

namespace vtl {

class CharacterImage;
class VTLText;

// The portrait at one place of the screen. It is dimmed while somebody else talks.
class DialogCharacterView : public VisibilityStateMachine {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(const DialogCharacterData* character, bool isTalking); // null: nobody stands here
    void ShowCharacter(bool skipTweenDelays);

    engine::SceneObject& GetDialogParent() const { return *_dialogParent; } // for what this one says

private:
    engine::Ref<CharacterImage> _characterImage;
    float _characterTweenerDelay = 0; // the seconds for which its tweener waits at first
    engine::Ref<Tweener> _nonTalkingTweener;
    engine::Ref<engine::SceneObject> _dialogParent;
    bool _isPresent = false;
    bool _isTalking = false;
};

// One way to show the lines of a dialog.
class BaseDialogView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnContinueClicked)

    virtual void Initialize(Dialog& dialog, const DialogLineSettingsAsset& line);
    virtual void Show();
    virtual void Hide(bool instant);

    void OnContinueClicked(); // once for a line, when it has come to rest

protected:
    VTLText& GetNameText() const { return *_nameText; }
    engine::SceneObject& GetPanel() const { return _speechPanel->GetObject(); }

private:
    engine::Ref<VTLText> _nameText, _dialogText, _buttonText;
    engine::Ref<VisibilityStateMachine> _speechPanel;
    std::weak_ptr<Dialog> _dialog;
};

// With large portraits, and on the first line the buttons to skip and to quit.
class FullDialogView final : public BaseDialogView {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(Dialog& dialog, const DialogLineSettingsAsset& line) override;
    void Show() override;
    void Hide(bool instant) override;

private:
    struct CharacterDataView {
        DialogCharacterPositionType position = DialogCharacterPositionType::Right;
        engine::TextAnchor nameAlignment{};
        engine::Ref<DialogCharacterView> view;

        RECORD_FIELDS(position, nameAlignment, view)
    };

    std::vector<CharacterDataView> _characterViews;
    engine::Ref<engine::LayoutGroup> _nameRow;
    engine::Ref<engine::UIImage> _nameBackground;
    engine::Ref<VisibilityStateMachine> _skipButton, _quitButton;
    bool _isFirstDialogLine = false;
};

// The title of a dialog.
class DialogBannerView : public VisibilityStateMachine {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    engine::Event<> BannerTweenFinishedPlayingEvent; // it is all there

    void ShowBanner(const Dialog& dialog);

protected:
    void OnShown() override { BannerTweenFinishedPlayingEvent.Raise(); }

private:
    engine::Ref<VTLText> _title;
};

} // namespace vtl
