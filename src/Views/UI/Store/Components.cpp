/*
 * Enters the buying buttons, the price text and the purchase handler in a component registry, each
 * under its class name as text.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Store/PurchaseHandler.h"

namespace vtl {

void AddStoreComponents(engine::ComponentRegistry& registry) {
    registry.Add<IAPButton>("IAPButton");
    registry.Add<IAPPriceText>("IAPPriceText");
    registry.Add<IAPSaleButton>("IAPSaleButton");
    registry.Add<PurchaseHandler>("PurchaseHandler");
}

} // namespace vtl
