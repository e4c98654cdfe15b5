/*
 * Registers the effect components under fixed names. A template finds a component by its string,
 * so renaming one here means changing the templates that use it too, while the C++ class name can
 * change freely.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Effects/FlutteringImageSystem.h"
#include "Views/UI/Effects/FlyingObject.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Effects/UIParticleRenderer.h"

namespace vtl {

void AddEffectsComponents(engine::ComponentRegistry& registry) {
    registry.Add<BackgroundGradient>("BackgroundGradient");
    registry.Add<BannerGradient>("BannerGradient");
    registry.Add<FlutteringImageSystem>("FlutteringImageSystem");
    registry.Add<FlyingObject>("FlyingObject");
    registry.Add<FrameGradient>("FrameGradient");
    registry.Add<UIGradient>("UIGradient");
    registry.Add<UIParticleRenderer>("UIParticleRenderer");
    registry.Add<UITextGradient>("UITextGradient");
}

} // namespace vtl
