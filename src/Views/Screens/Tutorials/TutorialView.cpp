/*
 * Keeps the screen in line with the state of one tutorial. Update compares the present situation
 * with the last one and does nothing unless it or the state has changed. Otherwise it hides all
 * widgets, and Show locks input, hides parts of the HUD, places the quit button and leaves the
 * rest to ShowState. The methods for dialog, mask, pointers and camera are the means with which a
 * state is shown. What Show changes beyond the widgets has to be undone, either when nothing can
 * be shown or in Deinitialize.
 */
#include "Views/Screens/Tutorials/TutorialView.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/RectTransform.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/World/Buildings/ResidentialBuilding.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Map/OverworldManager.h"
#include "Views/Screens/Tutorials/TutorialMask.h"
#include "Views/Screens/Tutorials/TutorialPointers.h"
#include "Views/Screens/Tutorials/TutorialQuitButtons.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/HUD/LevelBarView.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Map/WorldMapView.h"
#include "Views/World/Overworld/CinematicEffect.h"

#include <utility>

namespace vtl {

TutorialView::TutorialView(Tutorial& tutorial, const TutorialViewDependencies& dependencies)
    : _tutorial(tutorial),
      _dependencies(dependencies),
      _levelBar(&dependencies.hud.Get<LevelBarView>()) {
    tutorial.StateChangedEvent.Subscribe(this, &TutorialView::ShowAnew);
}

void TutorialView::Update() {
    // Stands before the comparison, so that a state change it brings about is handled in this same
    // call.
    WatchScreen();
    Situation situation = GetSituation();
    // The exchange comes first so that the flag is cleared in any case. Behind the other test it
    // would be skipped when the situation differs, and the next frame would show everything again.
    if (!std::exchange(_hasStateChanged, false) && situation == _situation) {
        return;
    }
    _situation = std::move(situation);
    HideWidgets();
    if (_situation.canShow) {
        Show();
    } else {
        // With nothing on the screen the player must not stay locked out, nor miss parts of the
        // HUD.
        _inputLock = nullptr;
        _hudRequest.reset();
    }
}

void TutorialView::Deinitialize() {
    HideWidgets();
    if (_hasHiddenBuildings) {
        // The setting is static and would outlast this view, so it is taken back here.
        IsometricGridView::SetTilesHidden(false);
    }
    // The order matters: CenterAtEnd and StepBack come only after the test for an island, as
    // StepBack needs its view. StepBack is left out if CenterAtEnd returns true.
    if (_hasMovedCamera && CanShowOnIsland() && !CenterAtEnd()) {
        StepBack();
    }
}

TutorialView::Situation TutorialView::GetSituation() const {
    const Popup* top = _dependencies.popups.GetTopPopup();
    const CinematicEffect* curtain = CinematicEffect::GetInstance();
    // A level-up waits for open popups, and that of the road builder can only be left by going on with the tutorial.
    const bool isScreenTaken = (_levelBar->IsLevelingUp() && !top) || (curtain && curtain->IsShowing());
    // The top request is part of the situation, so another popup on top leads to a new Show even
    // if canShow stays the same.
    return {.canShow = _tutorial.GetStep() != 0 && !isScreenTaken && CanShowState(),
            .topRequest = top ? top->GetPopupRequest() : nullptr};
}

void TutorialView::Show() {
    _hasHiddenBuildings = ShouldHideBuildings();
    IsometricGridView::SetTilesHidden(_hasHiddenBuildings);
    HideHUDRegions(GetHiddenHUDRegions());
    auto& input = GetHUD().GetViews().Get<InputDisableRequestHandler>();
    // The new lock is taken before the assignment replaces the old one, so there is no gap between
    // two states.
    _inputLock = input.Lock({InputDisableRequestSource::Tutorial, GetDisabledInput()});
    _dependencies.quitButtons.Show(_tutorial, GetAdvisorPosition(), GetQuitButtonHeight());
    ShowState();
}

// The bar of a builder is nearly as wide as a tablet, and as high as the buttons of events.
float TutorialView::GetQuitButtonHeight() const {
    constexpr float InCorner = 12, AboveButtons = 122, AboveBar = 152;
    const Popup* top = _dependencies.popups.GetTopPopup();
    // Comes first, because StandsBeforeButtons is meant for a screen without popups and would lead
    // to the corner here.
    if (top && top->LetsCameraMove()) {
        return AboveBar;
    }
    const auto* island = GetHUD().GetGame().Get<OverworldManager>().GetCurrentIsland();
    // No current island, or one of another type, makes the cast null and so takes the greater
    // height.
    return !StandsBeforeButtons() ? InCorner : dynamic_cast<const Island*>(island) ? AboveButtons : AboveBar;
}

// Those on the left are hidden, and on the right only a plain event's island has none.
bool TutorialView::StandsBeforeButtons() const {
    const auto* island = GetHUD().GetGame().Get<OverworldManager>().GetCurrentIsland();
    return GetAdvisorPosition() == AdvisorPositionType::Right && !IsShowingPopup() && island &&
           island->GetGameContext() != GameContext::EventIslandEvent &&
           !(HUDRegionFlags::BottomRight & ~GetHiddenHUDRegions()).IsEmpty();
}

HUDRegionFlags TutorialView::GetHiddenHUDRegions() const {
    return GetAdvisorPosition() == AdvisorPositionType::Left ? HUDRegionFlags::BottomLeft : HUDRegionFlags::None;
}

void TutorialView::HideWidgets() {
    _dependencies.mask.Hide();
    _dependencies.pointer.Hide();
    _dependencies.swipingPointer.Hide();
    _dependencies.dialog.HideDialog();
    _dependencies.quitButtons.Hide();
    // Cleared as it is read, so that hiding twice puts the view back only once.
    if (const auto view = std::exchange(_viewInFront, nullptr)) {
        view->BringToFront(false);
    }
    OnHidden();
}

void TutorialView::BringToFront(const IGridObject& object) {
    // One object at a time: HideWidgets puts back only the view remembered here. An object without
    // a view is left alone.
    _viewInFront = GetIslandView().GetIsometricGridView().GetGridObjectView(&object);
    if (_viewInFront) {
        _viewInFront->BringToFront(true);
    }
}

void TutorialView::HideHUDRegions(HUDRegionFlags regions) {
    if (regions.IsEmpty()) {
        _hudRequest.reset();
    } else if (!_hudRequest || _hudRequest->GetRegions() != regions) {
        _hudRequest.emplace(HUDRegionHideRequestSource::Tutorial, regions);
        GetHUD().GetViews().Get<HUDRegionUpdater>().RequestHide(*_hudRequest, true);
    }
}

bool TutorialView::CanShowOnIsland() const {
    const auto& islands = GetHUD().GetViews().Get<IslandsManagerView>();
    const BaseIslandView* view = islands.GetCurrentIslandView();
    auto* island = dynamic_cast<BuildableIsland*>(GetHUD().GetGame().Get<OverworldManager>().GetCurrentIsland());
    // Model and view can be at different islands during a journey, so both have to agree before
    // anything is shown there.
    return island && view && view->GetIsland() == island && !islands.IsLoading() &&
           !GetHUD().GetViews().Get<WorldMapView>().IsVisible() && !island->GetIslandCinematic().IsShowingCinematic();
}

bool TutorialView::CanShowOnWorldMap() const {
    const auto& map = GetHUD().GetViews().Get<WorldMapView>();
    return map.IsVisible() && !map.IsLoading() && !map.IsShowingNewIslands();
}

// Needs a current island view, for which CanShowOnIsland is the test.
BaseIslandView& TutorialView::GetIslandView() const {
    return *engine::Ref<BaseIslandView>(GetHUD().GetViews().Get<IslandsManagerView>().GetCurrentIslandView());
}

void TutorialView::Explain(const SpokenText& text, LocalizedString buttonText) {
    // Differs from Announce only in the last argument, which leaves out the overlay. The button of
    // both leads to OnContinueClicked.
    ShowDialog(text, {.buttonText = std::move(buttonText), .callback = {this, &TutorialView::OnContinueClicked}},
               false);
}

void TutorialView::Announce(const SpokenText& text, LocalizedString buttonText) {
    ShowDialog(text, {.buttonText = std::move(buttonText), .callback = {this, &TutorialView::OnContinueClicked}}, true);
}

void TutorialView::ShowDialog(const SpokenText& text, SpeechBalloonView::Speech speech, bool showOverlay) const {
    speech.body = text.words;
    if (!speech.buttonText) {
        speech.buttonText = Text("continue_message_simple");
    }
    _dependencies.dialog.ShowDialog(
        {GetCharacter(), GetAdvisorPosition(), GetDialogPosition(), text.mood, std::move(speech), showOverlay});
}

void TutorialView::Highlight(const TutorialTarget& target, bool allowTouches) const {
    _dependencies.mask.Show(target, allowTouches);
}

// Touches inside the window always get through, whereas Highlight leaves that to its caller.
void TutorialView::Offer(const TutorialTarget& target) const {
    _dependencies.mask.Show(target, true);
}

void TutorialView::PointTo(const TutorialTarget& target) const {
    Offer(target);
    Hint(target);
}

void TutorialView::PointTo(HUDRegionType button) const {
    PointTo(RectOf(GetHUD().Reveal(button)));
}

void TutorialView::Hint(const TutorialTarget& target) const {
    _dependencies.pointer.Show(target);
}

void TutorialView::HintFromBelow(const TutorialTarget& target) const {
    _dependencies.pointer.Show(target, PointerSide::Below);
}

void TutorialView::HintFromBeside(const TutorialTarget& target) const {
    _dependencies.pointer.Show(target, PointerSide::Beside);
}

void TutorialView::Highlight(const IGridObject& object, float zoom) {
    BringToFront(object);
    Highlight({GetIslandView(), object});
    ScrollTo(object.GetArea(), zoom);
}

void TutorialView::Highlight(const GridArea& area, float zoom) {
    Highlight({GetIslandView(), area});
    ScrollTo(area, zoom);
}

void TutorialView::PointTo(const IGridObject& object, float zoom) {
    BringToFront(object);
    Offer({GetIslandView(), object});
    // The window encloses the whole picture with its icons, but the hand keeps to the area on the
    // grid, so a tall building doesn't shift it.
    HintFromBelow({GetIslandView(), object.GetArea()});
    ScrollTo(object.GetArea(), zoom);
}

void TutorialView::PointTo(GridIndex tile) {
    const GridArea area{tile, GridSize::One};
    PointTo({GetIslandView(), area});
    ScrollTo(area, DefaultZoom);
}

void TutorialView::ShowStroke(const GridArea& area, GridIndex from, GridIndex to) {
    // The window spans the whole area and lets touches in, since the stroke is to be made there.
    _dependencies.mask.Show({GetIslandView(), area}, true);
    _dependencies.swipingPointer.Show({GetIslandView(), GridArea{from, GridSize::One}},
                                      {GetIslandView(), GridArea{to, GridSize::One}});
    ScrollTo(area, CenterZoom);
}

void TutorialView::ScrollTo(const GridArea& area, float zoom, float seconds, bool stopQueuedAnimations) {
    // Tells Deinitialize that there is a camera move to make up for.
    _hasMovedCamera = true;
    // Into the middle of what the advisor and the bars on the right leave free, and under the balloon. In halves of the
    // screen's height.
    engine::Vector2 aside{GetAdvisorPosition() == AdvisorPositionType::Right ? 0.6f : -0.4f, 0.3f};
    if (_dependencies.mask.GetCanvas()->IsMirrored()) { // which islands never are
        aside.x = -aside.x;
    }
    const auto place = GetIslandView().GetIsometricGridView().GridPointToWorldPosition(area.GetCenter());
    GetIslandView().GetIslandCameraOperatorView().StartAnimation(
        CameraAnimationBuilder(seconds).SetPosition({}, place.GetXY() + aside * zoom).SetZoom({}, zoom),
        stopQueuedAnimations);
}

void TutorialView::CenterOn(const GridArea& area) const {
    // Right in the middle, without the shift of ScrollTo that makes room for advisor and balloon.
    const auto place = GetIslandView().GetIsometricGridView().GridPointToWorldPosition(area.GetCenter());
    GetIslandView().GetIslandCameraOperatorView().ScrollAndZoom({}, place.GetXY(), {}, CenterZoom, 0.6f);
}

bool TutorialView::CenterOnFirstHome() const {
    const auto* home = GetIslandView().GetIsland()->GetGridObjectCollection().FindBuilding<ResidentialBuilding>();
    if (home) {
        CenterOn(home->GetArea());
    }
    // False if there is no home, so that the caller can choose another place.
    return home;
}

bool TutorialView::CenterOnTown() const {
    const auto& buildings = GetIslandView().GetIsland()->GetGridObjectCollection().GetBuildings();
    // Without buildings the mean below would divide by zero.
    if (buildings.empty()) {
        return false;
    }
    GridPoint sum;
    for (const AnyBuilding* building : buildings) {
        sum = sum + building->GetArea().GetCenter();
    }
    // The mean of all centers, taken as one tile: (2, 4) and (6, 8) add up to (8, 12), and half of
    // that is (4, 6).
    CenterOn({(sum / float(buildings.size())).ToIndex(), GridSize::One});
    return true;
}

void TutorialView::StepBack() const {
    // A smaller zoom is closer. A camera that is already farther out than DefaultZoom + 1 is left
    // as it is.
    if (auto& camera = GetIslandView().GetIslandCameraOperatorView(); camera.GetZoom() <= DefaultZoom + 1) {
        camera.ZoomTo({}, CenterZoom, 0.6f, true);
    }
}

engine::RectTransform& TutorialView::RectOf(const engine::Component& view) {
    return engine::RectTransform::GetOrAdd(view.GetObject());
}

TutorialView::SpokenText TutorialView::Text(const std::string& key) {
    // One key gives both words and mood, so renaming it affects the two.
    return {Localization::Key(key), SpokenMoods::Of(key)};
}

TutorialView::SpokenText TutorialView::Text(const std::string& key, LocalizedString argument) {
    // The mood goes by the key alone, whatever the argument is.
    return {Localization::Format(Localization::Key(key), {std::move(argument)}), SpokenMoods::Of(key)};
}

} // namespace vtl
