#pragma once

#include "Model/Core/HUD/HUDRegions.h"
#include "Model/Tutorials/Tutorial.h"
#include "Views/Screens/Tutorials/TutorialDialog.h"
#include "Views/Screens/Tutorials/TutorialTarget.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/PopupManagerView.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/HUD/HUDBase.h"

#include <memory>
#include <optional>
#include <string>

namespace vtl {

class BaseIslandView;
class GridObjectView;
class LevelBarView;
class TutorialMask;
class TutorialPointer;
class TutorialQuitButtons;
class TutorialSwipingPointer;

// What the views of all tutorials share. Outlives them.
struct TutorialViewDependencies {
    TutorialMask& mask;
    TutorialPointer& pointer;
    TutorialSwipingPointer& swipingPointer;
    TutorialDialog& dialog;
    TutorialQuitButtons& quitButtons;
    PopupManagerView& popups;
    HUDBase& hud; // which has the game, and the other views of the scene
};

// Shows the state of one running tutorial, and lives as long as that runs. Whenever the state, the top popup or the
// island has changed, it takes everything away and shows the state anew, if that can be shown: never during a level-up
// or a flight of the camera. While it shows nothing, HUD and input are as without it.
class TutorialView : public engine::Subscriber {
public:
    // What the advisor says, and how it looks meanwhile.
    struct SpokenText {
        SpokenText(LocalizedString words, CharacterMood mood = CharacterMood::Glad)
            : words(std::move(words)),
              mood(mood) {}
        operator const LocalizedString&() const { return words; }

        LocalizedString words;
        CharacterMood mood;
    };

    static constexpr float MaxZoom = IslandCameraOperatorView::MaxZoom, DefaultZoom = MaxZoom * 1.5f;
    static constexpr float CenterZoom = IslandCameraOperatorView::CenterZoom;

    TutorialView(Tutorial& tutorial, const TutorialViewDependencies& dependencies);
    virtual ~TutorialView() = default;

    void Update(); // once a frame
    void Deinitialize();
    bool IsShowing() const { return _situation.canShow; }

protected:
    // All about the current state.
    virtual bool CanShowState() const { return IsOnIslandWithoutPopup(); }
    virtual void ShowState() = 0;
    virtual HUDRegionFlags GetHiddenHUDRegions() const; // by itself those that the advisor stands before
    virtual InputHandlerFlags GetDisabledInput() const { return InputHandlerFlags::IslandTutorial; }
    virtual bool ShouldHideBuildings() const { return false; }
    virtual AdvisorPositionType GetAdvisorPosition() const { return AdvisorPositionType::Right; }
    // For lessons that lead far away: takes the camera to where they leave the player, also one who skips them. The
    // next building is placed near the middle of the screen.
    virtual bool CenterAtEnd() const { return false; }
    virtual DialogPositionType GetDialogPosition() const { return DialogPositionType::Top; }
    virtual CharacterType GetCharacter() const { return CharacterType::Jane; }

    virtual void WatchScreen() {} // first in every frame, to tell the tutorial what only views know
    virtual void OnHidden() {}    // undoes what ShowState did to others

    void ShowAnew() { _hasStateChanged = true; }

    virtual bool CanShowOnIsland() const;
    bool CanShowOnWorldMap() const;
    bool IsShowingPopup() const { return _dependencies.popups.IsShowingPopup(); }
    bool IsOnIslandWithoutPopup() const { return CanShowOnIsland() && !IsShowingPopup(); }
    template <class T>
    bool IsOnIslandWith() const {
        return CanShowOnIsland() && FindTopPopup<T>();
    }
    template <class T>
    T* FindTopPopup() const {
        return dynamic_cast<T*>(_dependencies.popups.GetTopPopup());
    }
    HUDBase& GetHUD() const { return _dependencies.hud; }
    BaseIslandView& GetIslandView() const;

    // The advisor speaks: while the player has something else to do; with a button that goes on; and with that while
    // the edges of the screen are darker.
    void Say(const SpokenText& text) const { ShowDialog(text, {}, false); }
    void Explain(const SpokenText& text, LocalizedString buttonText = {});
    void Announce(const SpokenText& text, LocalizedString buttonText = {});

    // The mask alone, as a rule closed to touches; with the pointer, around what is to be tapped; the pointer
    // alone.
    void Highlight(const TutorialTarget& target, bool allowTouches = false) const;
    void PointTo(const TutorialTarget& target) const;
    void PointTo(HUDRegionType button) const;
    void Hint(const TutorialTarget& target) const;
    void Offer(const TutorialTarget& target) const;          // the mask alone, around what may be tapped
    void HintFromBelow(const TutorialTarget& target) const;  // where there is something to read above it
    void HintFromBeside(const TutorialTarget& target) const; // above and below it
    // These take the camera there too. An object can be seen even if another one stands before it.
    void Highlight(const IGridObject& object, float zoom);
    void Highlight(const GridArea& area, float zoom);
    void PointTo(const IGridObject& object, float zoom = DefaultZoom);
    void PointTo(GridIndex tile);
    void ShowStroke(const GridArea& area, GridIndex from, GridIndex to);
    TutorialSwipingPointer& GetStroke() const { return _dependencies.swipingPointer; }
    void ScrollTo(const GridArea& area, float zoom, float seconds = 0.6f, bool stopQueuedAnimations = true);
    void CenterOn(const GridArea& area) const;
    bool CenterOnFirstHome() const; // if there is one
    bool CenterOnTown() const;      // if there is one

    static engine::RectTransform& RectOf(const engine::Component& view);
    // The mood stands with the key in settings/moods.xml.
    static SpokenText Text(const std::string& key);
    static SpokenText Text(const std::string& key, LocalizedString argument);

private:
    struct Situation {
        bool canShow = false;
        std::shared_ptr<PopupRequest> topRequest;
        bool operator==(const Situation&) const = default;
    };

    Situation GetSituation() const;
    void Show();
    float GetQuitButtonHeight() const;
    bool StandsBeforeButtons() const; // the advisor, and so the button to skip
    void HideWidgets();
    void BringToFront(const IGridObject& object);
    void StepBack() const; // with the camera, if it is still as close as tutorials take it
    void HideHUDRegions(HUDRegionFlags regions);
    void ShowDialog(const SpokenText& text, SpeechBalloonView::Speech speech, bool showOverlay) const;
    void OnContinueClicked() { _tutorial.TextDismissed(); }

    Tutorial& _tutorial;
    const TutorialViewDependencies& _dependencies;
    engine::Ref<LevelBarView> _levelBar;
    Situation _situation;
    bool _hasStateChanged = true;
    bool _hasHiddenBuildings = false;
    bool _hasMovedCamera = false;
    engine::Ref<GridObjectView> _viewInFront;
    InputLock _inputLock;
    std::optional<HUDRegionHideRequest> _hudRequest;
};

// What the views of single tutorials derive from.
template <class TTutorial, class Base = TutorialView>
class TutorialViewFor : public Base {
public:
    using State = typename TTutorial::TutorialState;

    TutorialViewFor(Tutorial& tutorial, const TutorialViewDependencies& dependencies)
        : Base(tutorial, dependencies),
          _typedTutorial(dynamic_cast<TTutorial&>(tutorial)) {}

protected:
    TTutorial& GetTutorial() const { return _typedTutorial; }
    State GetState() const { return _typedTutorial.GetCurrentState(); }

private:
    TTutorial& _typedTutorial;
};

} // namespace vtl
