/*
 * Covers and uncovers the screen for a journey. ShowAnimated stops the running fade, chooses a
 * loading screen and starts ShowRoutine; HideAnimated starts HideRoutine, which drops that screen
 * at its end. _fadeRoutine holds the current one so that the next call can stop it, and the
 * camera's enabled state doubles as the record of whether the curtain is there.
 */
#include "Views/World/Overworld/CinematicEffect.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Device/SpinnerManager.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"

#include <utility>

namespace vtl {
namespace {

struct LoadingScreenTemplates : std::map<GameContext, std::string> {};

// Created on first use and kept by the application, so templates can be registered without a
// curtain.
LoadingScreenTemplates& GetScreenTemplates() {
    return engine::Application::Get().GetOrAddService<LoadingScreenTemplates>();
}

} // namespace

void CinematicEffect::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _camera, _canvasGroup, _fadeInTweener, _fadeOutTweener, _loadingText);
    BIND_FIELDS(binder, _defaultScreen, _eventIslandScreen, _visitingScreen, _customScreenParent);
}

void CinematicEffect::RegisterLoadingScreen(GameContext context, std::string templateName) {
    // try_emplace leaves an existing entry as it is, so a second registration is reported and has
    // no effect.
    if (!GetScreenTemplates().try_emplace(context, std::move(templateName)).second) {
        engine::Log::Error("The loading screen for context {} has already been registered!", engine::ToText(context));
    }
}

void CinematicEffect::DeregisterLoadingScreen(GameContext context) {
    GetScreenTemplates().erase(context);
    if (!IsAvailable()) {
        return;
    }
    // The entry can be missing if the screen was never needed, or null if it couldn't be made.
    // Taking it out lets a later registration make a fresh screen, while this one may still finish
    // playing.
    if (const auto made = GetInstance()->_customScreens.extract(context); made && made.mapped()) {
        made.mapped()->MarkForDeletion();
    }
}

void CinematicEffect::OnCreated() {
    SingletonBehaviour::OnCreated();
    for (const auto& screen : {_defaultScreen, _eventIslandScreen, _visitingScreen}) {
        screen->GetObject().SetActive(false);
    }
    SetShowing(false);
    _canvasGroup->SetAlpha(0);
}

void CinematicEffect::OnDestroyed() {
    // The request is held under this object, so it mustn't outlive it.
    SpinnerManager::PopSpinnerRequest(this);
}

bool CinematicEffect::IsShowing() const {
    return _camera->IsEnabled();
}

engine::Routine CinematicEffect::ShowAnimated(GameContext context, const Parameters& parameters) {
    // The old routine uses _activeScreen, so it has to stop before the screen is exchanged.
    StopFading();
    DropActiveScreen();
    _activeScreen = &ChooseScreen(context);
    _activeScreen->GetObject().SetActive(true);
    _activeScreen->ShowIsland(parameters.island);
    _loadingText->GetObject().SetActive(!Localization::IsNullOrEmpty(parameters.loadingText));
    _loadingText->SetLocalizedString(parameters.loadingText);
    SetShowing(true);
    return Run(ShowRoutine(parameters));
}

engine::Routine CinematicEffect::HideAnimated(const Parameters& parameters) {
    StopFading();
    return Run(HideRoutine(parameters.toTransitionType));
}

// Takes the parameters by value: the routine goes on after the caller's reference may have ended.
engine::Routine CinematicEffect::ShowRoutine(Parameters parameters) {
    _activeScreen->Show(parameters.contextSwitch, parameters.fromTransitionType);
    // Without a transition the curtain is opaque at once, and no spinner is requested.
    if (parameters.fromTransitionType == TransitionType::None) {
        _canvasGroup->SetAlpha(1);
        co_return;
    }
    co_yield Play(_fadeInTweener);
    // Requested only after the fade, and withdrawn by StopFading when the next show or hide
    // begins.
    SpinnerManager::PushSpinnerRequest(this);
}

engine::Routine CinematicEffect::HideRoutine(TransitionType to) {
    // The screen can be gone already if its event was deregistered while it wasn't playing.
    if (_activeScreen) {
        _activeScreen->Hide(to);
    }
    co_yield Play(_fadeOutTweener);
    _canvasGroup->SetAlpha(0);
    // Dropped before SetShowing, whose listeners then find the journey's screen put away.
    DropActiveScreen();
    SetShowing(false);
}

engine::Routine CinematicEffect::Play(engine::Ref<Tweener> fade) {
    fade->PlayFromStart();
    // Waits for the longer of the two: a fade of 0.5 seconds with an effect of 2 takes 2. An
    // effect that never ends would hold up the routine.
    co_yield engine::WaitWhile([&] { return fade->IsPlaying() || (_activeScreen && _activeScreen->IsPlaying()); });
}

engine::Routine CinematicEffect::Run(const engine::Routine& routine) {
    _fadeRoutine = routine;
    StartRoutine(routine);
    return routine;
}

void CinematicEffect::StopFading() {
    // A stopped HideRoutine doesn't reach its end, so the camera stays on for the show that
    // interrupts it.
    StopRoutine(_fadeRoutine);
    _fadeInTweener->StopIfPlaying();
    _fadeOutTweener->StopIfPlaying();
    SpinnerManager::PopSpinnerRequest(this);
}

void CinematicEffect::SetShowing(bool isShowing) {
    _camera->SetEnabled(isShowing);
    _canvasGroup->SetBlocksRaycasts(isShowing);
    // Raised last, so that IsShowing gives the new value. It is also raised when nothing changed,
    // as when one show follows another.
    engine::RaiseGuarded("CinematicEffect", IsShowingChangedEvent);
}

void CinematicEffect::DropActiveScreen() {
    if (const auto screen = std::exchange(_activeScreen, nullptr)) {
        screen->GetObject().SetActive(false);
        // Comes last because it destroys a screen that was marked for deletion.
        screen->StopPlaying();
    }
}

// An event's screen that can't be made must not hold up the journey.
CinematicLoadingScreen& CinematicEffect::ChooseScreen(GameContext context) {
    if (const auto custom = GetScreenTemplates().find(context); custom != GetScreenTemplates().end()) {
        // Screens are kept for later journeys. If making one fails, the entry stays null, the
        // switch below supplies a built-in screen, and the next journey tries again.
        auto& screen = _customScreens[context];
        if (!screen) {
            auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
            engine::Guard("CinematicEffect", [&] {
                screen = &templates.Instantiate<CinematicLoadingScreen>(custom->second, *_customScreenParent);
            });
        }
        if (screen) {
            return *screen;
        }
    }
    switch (context) {
    case GameContext::Default:
        return *_defaultScreen;
    case GameContext::Visiting:
        return *_visitingScreen;
    default:
        return *_eventIslandScreen;
    }
}

} // namespace vtl
