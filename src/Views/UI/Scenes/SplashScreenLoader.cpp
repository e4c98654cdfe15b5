/*
 * Wraps the load in the splash's intro and outro: each routine starts an animation, then waits for
 * the view's state to move on. The coming sprites are prepared before the intro begins.
 */
#include "Views/UI/Scenes/SplashScreenLoader.h"

#include "Engine/Graphics/Graphics.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"

namespace vtl {

engine::Routine SplashScreenLoader::DoIntroAnimation() {
    PrepareComingPictures();
    _splashScreenAnimationView->StartIntroAnimation();
    co_yield engine::WaitUntil(
        [this] { return _splashScreenAnimationView->GetLoadingState() == SplashState::Loading; });
}

engine::Routine SplashScreenLoader::DoOutroAnimation() {
    _splashScreenAnimationView->StartOutroAnimation();
    // StartOutroAnimation has already set Outro when it returns, so this wait can't end before the
    // motion has begun.
    co_yield engine::WaitWhile([this] { return _splashScreenAnimationView->GetLoadingState() == SplashState::Outro; });
}

void SplashScreenLoader::PrepareComingPictures() const {
    const auto* graphics = engine::Application::Get().FindService<engine::Graphics>();
    // With no graphics service, or one that draws no frames, the sprite library isn't even asked
    // for.
    if (!graphics || !graphics->DrawsFrames()) {
        return;
    }
    auto& sprites = engine::Application::Get().GetService<engine::SpriteLibrary>();
    for (const auto& name : _comingSprites) {
        sprites.Get(name)->texture->Prepare();
    }
}

} // namespace vtl
