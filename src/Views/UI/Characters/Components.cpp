/*
 * Enters the figure, the view that holds it and the speech balloon in a registry, each under its
 * class name as a string.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Characters/CharacterImage.h"
#include "Views/UI/Characters/CharacterView.h"
#include "Views/UI/Characters/SpeechBalloonView.h"

namespace vtl {

void AddCharactersComponents(engine::ComponentRegistry& registry) {
    registry.Add<CharacterImage>("CharacterImage");
    registry.Add<CharacterView>("CharacterView");
    registry.Add<SpeechBalloonView>("SpeechBalloonView");
}

} // namespace vtl
