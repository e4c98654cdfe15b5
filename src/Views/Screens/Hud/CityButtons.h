#pragma once

#include "Views/World/HUD/HUDButton.h"

// The large buttons in the lower corners of the HUD.
namespace vtl {

class BuildingShopButton : public HUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
};

// Its badge waits until the icon of a new kind of road has landed on it.
class HUDRoadsButton : public HUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
    void OnNewRoadTypesChanged();
    bool HasNewRoads() const;
    void UpdateBadge() { ShowBadge(HasNewRoads()); }
};

class HUDMapButton : public HUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
    void UpdateBadge();
    bool IsTraderWaitingElsewhere() const; // with an offer that the player hasn't seen
};

class HUDWarehouseButton : public HUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
};

} // namespace vtl
