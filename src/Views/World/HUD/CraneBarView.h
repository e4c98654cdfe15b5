/*
 * Declares the bar that counts the player's cranes, and a component for popups that holds such a
 * bar beside a buy button. The bar supplies CountingBar with the value to reach and the way to
 * show one. Initialize has to come first, since both of these read the manager and the plus button
 * needs the popup manager.
 */
#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Views/UI/CurrencyBars/CountingBar.h"

namespace vtl {

class CraneManager;
class CurrencyAnimatorTargetFinder;
class PopupManager;
class TemporaryCraneTooltipView;
class VTLText;
struct FeatureFlagProperties;

// The free cranes and all cranes. Template: cranes/bar.
class CraneBarView : public CountingBar {
public:
    // GetEndValue subtracts the flights of these kinds and AddTo registers a target for each. A
    // kind left out here would be counted before its crane has landed.
    static constexpr CurrencyType CraneTypes[] = {
        CurrencyType::Crane,    CurrencyType::Crane12h, CurrencyType::Crane18h, CurrencyType::Crane24h,
        CurrencyType::Crane48h, CurrencyType::Crane72h, CurrencyType::Crane168h};

    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(CountingBar, OnPlusButtonClicked)

    void Initialize(CraneManager& craneManager, PopupManager& popupManager);
    void Deinitialize();
    void AddTo(CurrencyAnimatorTargetFinder& finder) const; // for all kinds of cranes

    void OnPlusButtonClicked();

private:
    std::int64_t GetEndValue() const override;
    void ShowValue(std::int64_t total) override;
    void OnBuildCountChanged();

    engine::Ref<VTLText> _currentCraneCountText, _totalCraneCountText;
    engine::Ref<engine::SceneObject> _temporaryCraneIcon;
    engine::Ref<TemporaryCraneTooltipView> _tooltip;
    engine::Ref<PopupManager> _popupManager;
    // Null before Initialize and after Deinitialize, which tells from it whether there is a
    // subscription to end.
    engine::Ref<CraneManager> _craneManager;
};

// The bar for popups, with a button only where cranes are sold. Template: cranes/popup-bar.
class PopupCraneBarView : public engine::Component {
public:
    FIELDS(engine::Component, _craneBarView, _buyButtonRoot)

    void Initialize(CraneManager& craneManager, PopupManager& popupManager, const FeatureFlagProperties& flags);
    void Deinitialize() { _craneBarView->Deinitialize(); }

    CraneBarView& GetCraneBarView() const { return *_craneBarView; }

private:
    engine::Ref<CraneBarView> _craneBarView;
    engine::Ref<engine::SceneObject> _buyButtonRoot;
};

} // namespace vtl
