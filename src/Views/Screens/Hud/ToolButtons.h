#pragma once

#include "Views/World/HUD/HUDButton.h"

// The small buttons at the right edge of the HUD.
namespace vtl {

class HUDSettingsButton : public HUDButton {
public:
    void OnClicked() override;
};

// A button whose plate shows, with its ToggleSpriteSwapper, whether something is switched on.
class ToggleButton : public HUDButton {
public:
    void OnClicked() final;

protected:
    void Follow(engine::Event<bool>& changed);
    virtual bool IsToggleEnabled() const = 0;
    virtual void PerformToggle() = 0;

private:
    void UpdateToggle();
};

// Lets the player look through the buildings.
class HUDMagnifyingGlassToggle : public ToggleButton {
    void OnInitialized() override;
    bool IsToggleEnabled() const override;
    void PerformToggle() override;
};

// Says meanwhile what the colours on the ground mean.
class MagnifyingGlassLegend : public engine::Component {
protected:
    void OnCreated() override;
};

// Shows the level of every building.
class HUDUpgradeToggle : public ToggleButton {
    void OnInitialized() override;
    bool IsToggleEnabled() const override;
    void PerformToggle() override;
};

} // namespace vtl
