#pragma once

#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

// The rows of any leaderboard, or in their place a word on why there are none. See leaderboard/list.
class LeaderboardListView : public engine::Component {
public:
    FIELDS(engine::Component, _rows, _loadingText, _spinner, _errorIcon, _emptyIcon)

    void ShowLoading();
    void ShowError();
    // As a RecyclerScrollRect is initialized.
    template <class View, class Entry, class ShowRow>
    void Show(const std::vector<Entry>& entries, ShowRow showRow) {
        ShowNotice(entries.empty() ? Localization::Key("leaderboard_empty") : LocalizedString());
        _emptyIcon->SetActive(entries.empty());
        _rows->Initialize<View>(entries, std::move(showRow));
    }

    void ScrollToMiddle(int index); // so that the player sees who is ahead and who is behind
    RecyclerScrollRect& GetRows() const { return *_rows; }

private:
    void ShowNotice(const LocalizedString& text); // or none

    engine::Ref<RecyclerScrollRect> _rows;
    engine::Ref<VTLText> _loadingText;
    engine::Ref<engine::SceneObject> _spinner, _errorIcon, _emptyIcon;
};

} // namespace vtl
