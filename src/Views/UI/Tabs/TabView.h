#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"
#include "Views/UI/Audio/Clip.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Widgets/ActivatableBehaviour.h"

#include <string>

namespace vtl {

class Tweener;

// One tab of a TabController. `tabId` names a member of the enumeration that the controller is initialized with.
class TabView : public ActivatableBehaviour {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // An error if its id is none of these.
    void Initialize(const engine::EnumTable& ids, engine::Callback<int> onClicked);

    int GetTabId() const { return _tabId; }
    VTLButton& GetButton() const { return *_button; }
    bool IsSelected() const { return _isSelected; }
    virtual bool IsSelectable() const { return true; }

    // These do nothing to a tab that can't be selected.
    void ToggleSelection(int tabId);
    void TryToggleVisibility(int tabId, bool visible);

protected:
    void OnCreated() override { _button->ClickedEvent.Subscribe(this, &TabView::OnClicked); }
    void ShowInternal() override {}
    void HideInternal() override {}
    virtual void OnSelected() {}
    virtual void OnDeselected() {}

private:
    bool CheckTabId(int tabId) const;
    void OnClicked();

    std::string _tabName;
    bool _allowFlags = false; // it also stands for each id whose flags it has
    engine::Ref<VTLButton> _button;
    ButtonStyleType _selectedStyle = ButtonStyleType::None, _deselectedStyle = ButtonStyleType::None;
    engine::OptionalRef<Tweener> _selectedTweener;
    Clip _clickedAudio = Clip::None;

    int _tabId = 0;
    engine::Callback<int> _onClicked;
    bool _isSelected = false;
};

} // namespace vtl
