#include "Views/Screens/Leaderboards/LeaderboardListView.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

void LeaderboardListView::ShowLoading() {
    ShowNotice("loading");
    _spinner->SetActive(true);
}

void LeaderboardListView::ShowError() {
    ShowNotice("QVP_ERROR");
    _errorIcon->SetActive(true);
}

void LeaderboardListView::ShowNotice(const char* key) {
    _rows->Deinitialize();
    _rows->GetObject().SetActive(key == nullptr);
    _loadingText->GetObject().SetActive(key != nullptr);
    _loadingText->SetLocalizedString(key ? Localization::Key(key) : LocalizedString());
    _spinner->SetActive(false);
    _errorIcon->SetActive(false);
    _emptyIcon->SetActive(false);
}

void LeaderboardListView::ScrollToMiddle(int index) {
    constexpr int RowsAbove = 2;
    _rows->ScrollToElement(index - RowsAbove);
}

} // namespace vtl
