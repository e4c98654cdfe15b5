/*
 * Shows a running hunt as a row of faces, one per spawned robber, and a countdown. ShowHunt and
 * HideHunt share one flag, so a repeated call does nothing and each push of the screen name gets
 * one pop. The score follows the robbers' caught events until OnHidden deinitializes it.
 */
#include "Views/Screens/CatchingCrooks/CatchingCrooksUI.h"

#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Analytics/ScreenView.h"

#include <algorithm>
#include <utility>

namespace vtl {

namespace {

constexpr auto HuntScreenName = "catching_crooks";

} // namespace

void CatchingCrooksPopupScoreItemView::SetState(bool isCaught) {
    _checkmark->SetActive(isCaught);
    _icon->SetColor(isCaught ? _caughtColour : engine::Color::White);
}

void CatchingCrooksPopupScoreView::Initialize(const CatchingCrooksEvent::Robbers& robbers) {
    Deinitialize();
    _robbers = robbers;
    for (const auto& robber : _robbers) {
        robber->CaughtEvent.Subscribe(this, &CatchingCrooksPopupScoreView::UpdateScore);
        _scoreItems.emplace_back(&Instantiate(*_scoreItemTemplate, GetObject()));
    }
    UpdateScore();
}

void CatchingCrooksPopupScoreView::Deinitialize() {
    // The member is emptied before the loop, so a second call finds nobody left to unsubscribe
    // from.
    for (const auto& robber : std::exchange(_robbers, {})) {
        robber->CaughtEvent.Unsubscribe(this, &CatchingCrooksPopupScoreView::UpdateScore);
    }
    _scoreItems.clear();
    GetObject().DestroyChildren();
}

void CatchingCrooksPopupScoreView::UpdateScore() {
    auto caught = std::ranges::count_if(_robbers, &Robber::IsCaught);
    for (const auto& item : _scoreItems) {
        // With 2 of 4 caught the count reads 2, 1, 0, -1, so the first two items are ticked.
        item->SetState(caught-- > 0);
    }
}

void CatchingCrooksUI::ShowHunt(const CatchingCrooksEvent& hunt) {
    if (!std::exchange(_isShowingHunt, true)) {
        ScreenView::PushScreenView(HuntScreenName);
        Show();
        _scoreView->Initialize(hunt.GetSpawnedRobbers());
        _timer->StartTimer(hunt.GetEventEndTime());
    }
}

void CatchingCrooksUI::HideHunt() {
    if (std::exchange(_isShowingHunt, false)) {
        ScreenView::PopScreenView(HuntScreenName);
        _timer->StopTimer();
        Hide();
    }
}

// Destroyed in mid-hunt, the view never reaches HideHunt, so the screen name is popped here.
void CatchingCrooksUI::OnDestroyed() {
    if (_isShowingHunt) {
        ScreenView::PopScreenView(HuntScreenName);
    }
}

} // namespace vtl
