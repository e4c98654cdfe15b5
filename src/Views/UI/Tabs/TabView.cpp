/*
 * Shows one tab as selected or not by comparing its own id with the one its controller passes. The
 * id is parsed from the template's name in Initialize. A click only reports it; the look changes
 * when the controller answers with ToggleSelection.
 */
#include "Views/UI/Tabs/TabView.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Tweens/Tweener.h"

#include <fmt/format.h>

#include <utility>

namespace vtl {

void TabView::VisitFields(engine::FieldBinder& binder) {
    binder.Bind("tabId, allowFlags, button, selectedStyle, deselectedStyle, selectedTweener, clickedAudio", _tabName,
                _allowFlags, _button, _selectedStyle, _deselectedStyle, _selectedTweener, _clickedAudio);
}

void TabView::Initialize(const engine::EnumTable& ids, engine::Callback<int> onClicked) {
    const auto id = ids.Parse(_tabName, engine::LetterCase::Exact);
    if (!id) {
        throw engine::Error(fmt::format("Failed to set up tab '{}': '{}' is not {}.", GetObject().GetName(), _tabName,
                                        ids.GetTypeName()));
    }
    _tabId = *id;
    _onClicked = std::move(onClicked);
}

// With flags, a tab of id 6 answers to 2, 4 and 6, but not to 3, since 6 & 3 is 2. Zero is
// compared as a whole, or it would match whatever flags a tab has.
bool TabView::CheckTabId(int tabId) const {
    return _allowFlags && tabId != 0 ? (_tabId & tabId) == tabId : _tabId == tabId;
}

void TabView::ToggleSelection(int tabId) {
    if (!IsSelectable()) {
        return;
    }
    const bool isSelected = CheckTabId(tabId);
    _button->SetInteractable(!isSelected);
    _button->SetStyle(isSelected ? _selectedStyle : _deselectedStyle);
    // The tween plays only on a change, while OnSelected or OnDeselected below is called every
    // time, also when a selection is forced again.
    if (std::exchange(_isSelected, isSelected) != isSelected && _selectedTweener) {
        isSelected ? _selectedTweener->PlayFromStart() : _selectedTweener->PlayReverseFromEnd();
    }
    isSelected ? OnSelected() : OnDeselected();
}

void TabView::TryToggleVisibility(int tabId, bool visible) {
    if (IsSelectable() && CheckTabId(tabId)) {
        GetObject().SetActive(visible);
    }
}

void TabView::OnClicked() {
    _onClicked(_tabId);
    if (_clickedAudio != Clip::None) {
        AudioManager::PlayClip(_clickedAudio);
    }
}

} // namespace vtl
