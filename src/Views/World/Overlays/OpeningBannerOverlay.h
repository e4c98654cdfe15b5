/*
 * Declares a button icon whose removal takes time: RemoveIcon is overridden to run the
 * GrandOpening routine, and OnStateChanged ties the scissors' tween to the icon's visibility.
 */
#pragma once

#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Interface/Graphic.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/Overlays/GridTileIcon.h"

#include <vector>

namespace vtl {

// The ribbon in front of a finished building. Removing it cuts it.
class OpeningBannerOverlay : public ButtonGridTileIcon {
public:
    // Binds the parts of the banner, which the code uses without null checks, so a template has to
    // fill them.
    FIELDS(ButtonGridTileIcon, _buttonOverlay, _bannerIdle, _bannerOpeningAnimation,
           _bannerOpeningAnimationFinishedTweener, _scissorsShowTweener, _balloons, _bannerOpeningParticles)

protected:
    void RemoveIcon() override;
    void OnStateChanged(VisibilityStatus status) override;

private:
    engine::Routine GrandOpening();

    engine::Ref<engine::Graphic> _buttonOverlay; // catches the taps
    engine::Ref<engine::SceneObject> _bannerIdle;
    engine::Ref<AnimatedSpriteBase> _bannerOpeningAnimation;
    // The first follows the opening animation, the second runs while the banner is showing.
    engine::Ref<Tweener> _bannerOpeningAnimationFinishedTweener, _scissorsShowTweener;
    std::vector<engine::Ref<engine::SceneObject>> _balloons;
    std::vector<engine::Ref<engine::ParticleSystem>> _bannerOpeningParticles;
};

} // namespace vtl
