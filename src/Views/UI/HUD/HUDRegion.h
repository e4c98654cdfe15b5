#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/HUD/HUDRegions.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

#include <vector>

namespace vtl {

class CurrencyAnimationTarget;

// One element of the HUD. It shows while its owner wants it and no request hides it, and for a while in any case when
// it is forced to or something flies to it: then above the popups. What explains it goes when anything covers the HUD
// and when the player travels.
class HUDRegion : public VisibilityStateMachine {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    engine::Event<bool> HUDRegionEnabledChangedEvent;
    engine::Event<> FocusLostEvent; // a popup covers it, or the player has come to another place

    HUDRegionType GetHudRegionType() const { return _hudRegionType; }
    // Whether its feature is there.
    bool IsRegionEnabled() const { return _isEnabled; }
    void SetRegionEnabled(bool isEnabled, bool instant);
    void ForceShowForDuration(float seconds);

    // For its group. It may show and still be covered by a popup, in part.
    void ToggleRegion(bool isShowing, bool isCovered, bool instant);

protected:
    void OnPlaced() override;
    void OnCreated() override;
    void OnEnabled() override;

private:
    void UpdateVisibility(bool instant);
    void OnFlightsChanged() { UpdateVisibility(false); }
    void UpdateSorting();
    bool HasFlyingCurrencies() const;
    engine::Routine HideAfterDelay();

    HUDRegionType _hudRegionType = HUDRegionType::None;
    std::vector<engine::Ref<CurrencyAnimationTarget>> _currencyAnimationTargets;
    bool _isEnabled = true;
    bool _isShowing = true;
    bool _isCovered = false;
    double _showUntilUnscaledTime = 0;
    engine::Routine _hideAfterDelayRoutine;
};

// Puts the enabled regions among its object's children first, and lets them come in one after the other.
class LayoutHUDRegionOrderHandler : public engine::Component {
public:
    FIELDS(engine::Component, _elementShowDelayInterval)

    void Initialize();

private:
    void OnRegionEnabledChanged(bool) { UpdateLayoutOrder(); }
    void UpdateLayoutOrder();

    float _elementShowDelayInterval = 0;
    std::vector<engine::Ref<HUDRegion>> _layoutElements; // as the template has them
};

} // namespace vtl
