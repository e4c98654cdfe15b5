/*
 * Passes setup and teardown on to the chest frames of the shop section, and finds a frame by its
 * kind for the tutorial.
 */
#include "Views/Screens/Chests/IAPShopTreasureChestContent.h"

#include "Engine/Base/Error.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"

namespace vtl {

void IAPShopTreasureChestContent::Initialize(Game& game, const PopupViewModel& views) {
    for (const auto& frame : _frames) {
        frame->Initialize(game, views.Get<PurchaseHandler>());
    }
}

void IAPShopTreasureChestContent::Deinitialize() {
    for (const auto& frame : _frames) {
        frame->Deinitialize();
    }
}

engine::RectTransform& IAPShopTreasureChestContent::GetTutorialMask(TreasureChestType type) const {
    for (const auto& frame : _frames) {
        if (frame->GetChestType() == type) {
            return engine::RectTransform::GetOrAdd(frame->GetObject());
        }
    }
    // A reference can't say "none", so a kind without a frame ends in an error.
    throw engine::Error("The shop has no chest of the kind " + engine::ToText(type) + ".");
}

} // namespace vtl
