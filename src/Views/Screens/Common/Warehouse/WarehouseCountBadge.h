#pragma once

#include "Views/UI/CurrencyBars/CountingBar.h"
#include "Views/UI/Widgets/BadgeView.h"

namespace vtl {

class BuildingWarehouse;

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
