/*
 * Registers the text components under the names that templates use. Each name is spelled like its
 * class but is a plain string, so renaming a class doesn't rename it for the templates.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Text/NumberTweener.h"
#include "Views/UI/Text/NumberViews.h"
#include "Views/UI/Text/ScrollingText.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/TextWaveAnimation.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void AddTextComponents(engine::ComponentRegistry& registry) {
    registry.Add<TextBadge>("TextBadge");
    registry.Add<BuildingAmountText>("BuildingAmountText");
    registry.Add<NumberTextView>("NumberTextView");
    registry.Add<NumberTweener>("NumberTweener");
    registry.Add<ScrollingText>("ScrollingText");
    registry.Add<TextWaveAnimation>("TextWaveAnimation");
    registry.Add<VTLText>("VTLText");
}

} // namespace vtl
