#include "App/StandIns/PhoneSheet.h"

#include "Engine/Interface/Button.h"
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
        button.ClickedEvent.Subscribe(engine::Callback<>(&root, [&root, answer] {
            if (answer.closes) {
                root.Destroy();
            }
            answer.action();
        }));
    }
}

} // namespace vtl
