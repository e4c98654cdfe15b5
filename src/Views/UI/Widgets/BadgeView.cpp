#include "Views/UI/Widgets/BadgeView.h"

#include "Engine/Scene/SceneObject.h"

namespace vtl {

void BadgeView::SetAmount(bool active, int amount) {
    GetObject().SetActive(active);
    _text->Initialize(amount);
}

} // namespace vtl
