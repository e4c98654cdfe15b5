/*
 * Enters the three header components in the given registry, each under a text that equals its
 * class name.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"

namespace vtl {

void AddPopupHeadersComponents(engine::ComponentRegistry& registry) {
    registry.Add<EventPopupHeader>("EventPopupHeader");
    registry.Add<PopupHeader>("PopupHeader");
    registry.Add<PopupHeaderWithSale>("PopupHeaderWithSale");
}

} // namespace vtl
