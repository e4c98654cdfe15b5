#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Views/World/HUD/HUDBase.h"

namespace vtl {

class CityStatsBarsGroup;
class CraneBarView;
class HUDCurrencyBar;
class LevelBarView;

// The HUD of the player's own islands and their map: the bars, and every button that was added with AddHUDButton.
class HUDView : public HUDBase {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void UpdateVisibility() override;

protected:
    void OnInitialized() override;

private:
    void InitializeCurrencyBar(HUDCurrencyBar& bar, CurrencyType type) const;

    engine::Ref<LevelBarView> _levelView;
    engine::Ref<HUDCurrencyBar> _goldCurrencyBar, _cashCurrencyBar;
    engine::Ref<CraneBarView> _craneCurrencyBar;
    engine::Ref<HUDRegion> _buyCraneRegion;
    engine::Ref<CityStatsBarsGroup> _cityStatsBars;
};

} // namespace vtl
