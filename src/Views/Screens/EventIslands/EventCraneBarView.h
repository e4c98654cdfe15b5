/*
 * Declares a counting bar for cranes, where the counted value is the total and the free number is
 * worked out from it at each step.
 */
#pragma once

#include "Views/UI/CurrencyBars/CountingBar.h"

namespace vtl {

class CurrencyIconView;
class EventIslandCraneManager;
class VTLText;
enum class CurrencyType : std::int32_t;

// The free cranes and all cranes of an event's island. Template: event-islands/parts/crane-bar.
class EventCraneBarView : public CountingBar {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(EventIslandCraneManager& craneManager);
    void Deinitialize();

    // Only between Initialize and Deinitialize, as the crane manager supplies the type.
    CurrencyType GetCurrencyType() const;

private:
    std::int64_t GetEndValue() const override;
    void ShowValue(std::int64_t total) override;
    void OnBuildCountChanged() { JumpToEndValue(); }

    engine::Ref<CurrencyIconView> _currencyIconView;
    engine::Ref<VTLText> _currentCraneCountText, _totalCraneCountText;

    // Null while the bar isn't initialized.
    engine::Ref<EventIslandCraneManager> _craneManager;
};

} // namespace vtl
