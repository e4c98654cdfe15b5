/*
 * Turns canvases and rows to the reading direction of the current culture, which is asked for when
 * they are enabled and not watched afterwards.
 */
#include "Views/UI/Layout/CultureHorizontalLayoutGroup.h"

#include "Engine/Interface/Canvas.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationCulture.h"

namespace vtl {

namespace {

bool IsReadFromTheRight() {
    return Localization::GetCurrentCulture().GetInfo().IsRightToLeft();
}

} // namespace

void CultureCanvas::OnEnabled() {
    GetObject().GetComponent<engine::Canvas>()->SetMirrored(IsReadFromTheRight());
}

void CultureHorizontalLayoutGroup::OnEnabled() {
    // A mirrored canvas already flips the row, and reversing it as well would turn it back.
    const bool isMirrored = GetCanvas() && GetCanvas()->IsMirrored();
    SetReversed(!isMirrored && IsReadFromTheRight());
    HorizontalLayoutGroup::OnEnabled();
}

} // namespace vtl
