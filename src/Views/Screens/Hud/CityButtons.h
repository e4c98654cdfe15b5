#pragma once

#include "Views/UI/CurrencyBars/CountingBar.h"
#include "Views/UI/Widgets/BadgeView.h"
#include "Views/World/HUD/HUDButton.h"

// The large buttons in the lower corners of the HUD.
namespace vtl {

class BuildingWarehouse;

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

// How many buildings wait in a warehouse; those that fly in count when they land.
class WarehouseCountBadge : public CountingBar {
public:
    FIELDS(CountingBar, _badgeView, _firstTimeBadgeRoot)

    void Initialize(BuildingWarehouse& warehouse);
    void SetFirstTimeBadgeShown(bool isShown); // in place of the count

private:
    std::int64_t GetEndValue() const override;
    void ShowValue(std::int64_t count) override;

    engine::Ref<BadgeView> _badgeView;
    engine::Ref<engine::SceneObject> _firstTimeBadgeRoot;
    engine::Ref<BuildingWarehouse> _warehouse;
};

} // namespace vtl
