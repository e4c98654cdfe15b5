#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Engine/Base/Event.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/SceneObjects/SingletonBehaviour.h"
#include "Foundation/Utilities/GameContext.h"
#include "Views/World/Overworld/CinematicLoadingScreen.h"

#include <map>
#include <string>

namespace engine {
class Camera;
class CanvasGroup;
} // namespace engine

namespace vtl {

class VTLText;

// The curtain that covers every journey, with a loading screen for the part of the game that it leads to or from.
// See overworld/curtain.
class CinematicEffect : public SingletonBehaviour<CinematicEffect> {
public:
    struct Parameters {
        ContextSwitch contextSwitch = ContextSwitch::None;
        TransitionType fromTransitionType = TransitionType::None; // None: it is there at once
        TransitionType toTransitionType = TransitionType::None;
        LocalizedString loadingText = {};
        IslandId island = IslandId::None; // that the journey begins or ends at
    };

    void VisitFields(engine::FieldBinder& binder) override;

    // An event's own screen, by its template; also before there is a curtain. The first one counts.
    static void RegisterLoadingScreen(GameContext context, std::string templateName);
    static void DeregisterLoadingScreen(GameContext context);

    engine::Event<> IsShowingChangedEvent;
    bool IsShowing() const; // from the beginning of its coming to the end of its going

    // Each interrupts what is under way. The routine runs already; it is over when the curtain has come or gone.
    engine::Routine ShowAnimated(GameContext context, const Parameters& parameters);
    engine::Routine HideAnimated(const Parameters& parameters);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    engine::Routine ShowRoutine(Parameters parameters);
    engine::Routine HideRoutine(TransitionType to);
    engine::Routine Play(engine::Ref<Tweener> fade);
    engine::Routine Run(const engine::Routine& routine);
    void StopFading();
    void SetShowing(bool isShowing);
    void DropActiveScreen();
    CinematicLoadingScreen& ChooseScreen(GameContext context);

    engine::Ref<engine::Camera> _camera;
    engine::Ref<engine::CanvasGroup> _canvasGroup;
    engine::Ref<Tweener> _fadeInTweener, _fadeOutTweener;
    engine::Ref<VTLText> _loadingText;
    engine::Ref<CinematicLoadingScreen> _defaultScreen, _eventIslandScreen, _visitingScreen;
    engine::Ref<engine::SceneObject> _customScreenParent;

    std::map<GameContext, engine::Ref<CinematicLoadingScreen>> _customScreens;
    engine::Ref<CinematicLoadingScreen> _activeScreen;
    engine::Routine _fadeRoutine;
};

} // namespace vtl
