/*
 * Builds a sheet from templates and turns each answer into a button. A click and, for a back
 * answer, the Escape key lead to the same callback, which destroys the sheet if the answer closes
 * it and then runs the action. Show does not wait for a choice, so the result reaches the caller
 * only through that action.
 */
#include "App/StandIns/PhoneSheet.h"

#include "Engine/Input/Input.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace vtl {

void PhoneSheet::Show(const PhoneSheet& sheet) {
    auto& application = engine::Application::Get();
    auto& templates = application.GetService<engine::TemplateLibrary>();
    auto& root = templates.Instantiate("stand-ins/sheet", application.GetScenes().GetLastingScene());
    root.Find("title")->GetComponent<engine::UIText>()->SetText(sheet.title);
    root.Find("text")->GetComponent<engine::UIText>()->SetText(sheet.text);

    for (const Answer& answer : sheet.answers) {
        auto& button = templates.Instantiate<engine::Button>("stand-ins/answer", *root.Find("answers"));
        button.GetObject().SetName(answer.name);
        button.GetObject().GetComponentInChildren<engine::UIText>()->SetText(answer.label);
        // The answer is copied, as callers pass a temporary sheet that is gone before the click.
        const engine::Callback<> choose(&root, [&root, answer] {
            if (answer.closes) {
                root.Destroy();
            }
            answer.action();
        });
        button.ClickedEvent.Subscribe(choose);
        if (answer.isBack) {
            // After all updates: the game below must not see the key in the frame in which the sheet goes.
            application.GetPhaseEvent(engine::FramePhase::LateUpdate)
                .Subscribe(engine::Callback<>(&root, [&root, choose] {
                    // A sheet further down must not take the key that is meant for the one above
                    // it.
                    const bool isOnTop = engine::EventSystem::GetCurrent() == root.GetComponent<engine::EventSystem>();
                    if (isOnTop &&
                        engine::Application::Get().GetService<engine::Input>().WentDown(engine::Key::Escape)) {
                        choose();
                    }
                }));
        }
    }
}

} // namespace vtl
