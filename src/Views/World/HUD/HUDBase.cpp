/*
 * Sets up a HUD from its template and finds its parts by searching the objects below it.
 * Initialize keeps a fixed order: first OnInitialized, where a derived class can still add
 * buttons, then the buttons and rows, and at last the registration with the HUDController.
 * AddButton puts a button into the first slot that takes its region, and Reveal finds a region by
 * its type and brings it into view within its tray.
 */
#include "Views/World/HUD/HUDBase.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Scene/Application.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/World/HUD/HUDButton.h"
#include "Views/World/HUD/HUDController.h"
#include "Views/World/HUD/HUDSlots.h"

#include <fmt/format.h>

#include <vector>

namespace vtl {
namespace {

// Returns a list of its own, so that callers can destroy or insert objects while they go through
// it.
template <class T>
std::vector<T*> CollectBelow(const engine::Component& root) {
    std::vector<T*> found;
    root.GetObject().CollectComponents(found);
    return found;
}

} // namespace

void HUDBase::Initialize(Game& game, const PopupViewModel& views, GameContext context) {
    _game = &game;
    _views = views;
    _context = context;
    views.Get<InputDisableRequestHandler>().RegisterInputHandler(*this);
    GetTargetFinder().Initialize();
    OnInitialized();
    InitializeButtons();
    // Comes last, because RegisterHUD calls UpdateVisibility at once, on a HUD that must be
    // complete by then.
    views.Get<HUDController>().RegisterHUD(*this);
}

// A button that fails is reported and left out.
void HUDBase::InitializeButtons() {
    for (HUDButton* button : CollectBelow<HUDButton>(*this)) {
        if (!engine::Guard("HUDButton", [&] { button->Initialize(*this); })) {
            button->GetObject().Destroy();
        }
    }
    // The rows follow the buttons, when those that failed have already been destroyed.
    for (auto* row : CollectBelow<LayoutHUDRegionOrderHandler>(*this)) {
        row->Initialize();
    }
}

void HUDBase::AddButton(std::string_view templateName) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    // The region is read from the prototype, so the slot is known before anything is instantiated,
    // and a template that no slot takes leaves no stray object behind.
    const auto type =
        engine::Ref<HUDRegion>(templates.GetPrototype(templateName).GetComponent<HUDRegion>())->GetHudRegionType();
    for (HUDSlot* slot : CollectBelow<HUDSlot>(*this)) {
        if (slot->Takes(type)) {
            slot->Insert(templates.Instantiate<HUDRegion>(templateName, slot->GetObject()));
            return;
        }
    }
    throw engine::Error(fmt::format("Failed to add '{}': no slot takes {}.", templateName, engine::ToText(type)));
}

HUDRegion& HUDBase::Reveal(HUDRegionType type) const {
    for (HUDRegion* region : CollectBelow<HUDRegion>(*this)) {
        if (region->GetHudRegionType() == type) {
            // A button in a tray may be on a page that isn't showing. A region outside a tray is
            // returned as it is.
            if (auto* tray = region->GetObject().GetComponentInParents<HUDTray>()) {
                tray->TurnTo(region->GetObject());
            }
            return *region;
        }
    }
    throw engine::Error(fmt::format("The HUD has no {}.", engine::ToText(type)));
}

HUDRegionGroup& HUDBase::GetHUDRegionGroup() const {
    return Get<HUDRegionGroup>();
}

CurrencyAnimatorTargetFinder& HUDBase::GetTargetFinder() const {
    return Get<CurrencyAnimatorTargetFinder>();
}

void HUDBase::SetInteractable(bool isInteractable) {
    Get<engine::CanvasGroup>().SetInteractable(isInteractable);
}

} // namespace vtl
