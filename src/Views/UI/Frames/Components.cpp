/*
 * Registers the frame and banner components under their class names as text; GradientFrameViewBase
 * has no entry because it is abstract and can't be created.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/Frames/FrameViews.h"

namespace vtl {

void AddFramesComponents(engine::ComponentRegistry& registry) {
    registry.Add<EdgeBannerView>("EdgeBannerView");
    registry.Add<GradientFrameView>("GradientFrameView");
    registry.Add<GradientFrameViewWithFooter>("GradientFrameViewWithFooter");
    registry.Add<GradientFrameViewWithHeader>("GradientFrameViewWithHeader");
    registry.Add<HeaderBannerView>("HeaderBannerView");
    registry.Add<SpriteFrameView>("SpriteFrameView");
}

} // namespace vtl
