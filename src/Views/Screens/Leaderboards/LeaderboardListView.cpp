/*
 * Switches the list between its rows and a notice in their place. Loading, error and table all
 * pass through ShowNotice, which resets every part, and then turn on what they need, so that order
 * matters.
 */
#include "Views/Screens/Leaderboards/LeaderboardListView.h"

#include "Engine/Scene/SceneObject.h"

namespace vtl {

void LeaderboardListView::ShowLoading() {
    ShowNotice(Localization::Key("loading"));
    _spinner->SetActive(true);
}

void LeaderboardListView::ShowError() {
    ShowNotice(Localization::Key("QVP_ERROR"));
    _errorIcon->SetActive(true);
}

void LeaderboardListView::ShowNotice(const LocalizedString& text) {
    _rows->Deinitialize();
    _rows->GetObject().SetActive(!text);
    _loadingText->GetObject().SetActive(bool(text));
    _loadingText->SetLocalizedString(text);
    _spinner->SetActive(false);
    _errorIcon->SetActive(false);
    _emptyIcon->SetActive(false);
}

void LeaderboardListView::ScrollToMiddle(int index) {
    constexpr int RowsAbove = 2;
    // Index 10 scrolls to element 8. Indexes 0 and 1 give a negative number, which ScrollToElement
    // has to accept.
    _rows->ScrollToElement(index - RowsAbove);
}

} // namespace vtl
