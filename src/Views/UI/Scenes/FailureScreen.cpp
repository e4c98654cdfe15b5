/*
 * Builds a small scene in code: a camera, a canvas drawn through it and a single text. Loader
 * calls this when the loader scene can't be loaded, and when the new scene hasn't come up at the
 * end of its load.
 */
#include "Views/UI/Scenes/FailureScreen.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

void ShowFailureScreen() {
    engine::SceneObject& scene = engine::Application::Get().GetScenes().CreateScene("failure");
    auto& camera = scene.AddComponent<engine::Camera>();
    camera.SetBackground(engine::Color{0.1f, 0.3f, 0.55f, 1});
    engine::SceneObject& screen = scene.AddChild("screen");
    screen.AddComponent<engine::Canvas>().SetCamera(&camera);
    screen.AddComponent<engine::CanvasScaler>();

    auto& notice = screen.AddChild("notice").AddComponent<engine::UIText>();
    // The text spans the full height and the middle 70 percent of the width: on a screen 1000
    // wide, from 150 to 850. The empty size delta adds nothing to that.
    notice.GetRectTransform().SetAnchors({{0.15f, 0}, {0.85f, 1}});
    notice.GetRectTransform().SetSizeDelta({});
    notice.SetFontSize(36);
    notice.SetText(Localization::Translate(Localization::Format(Localization::Key("game_loading_failed_notice_body"),
                                                                {Localization::Literal("Vantreel 6")})));
}

} // namespace vtl
