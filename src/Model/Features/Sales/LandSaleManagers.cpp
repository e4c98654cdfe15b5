/*
 * Ends a running land sale once the islands have nothing left to sell. Each subclass gives the
 * base a sale query and a sold-out test. The base checks at construction and when the active event
 * changes, and the subclasses check again upon an unlock.
 */
#include "Model/Features/Sales/LandSaleManagers.h"

#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/World/Islands/IslandsManager.h"

namespace vtl {

SoldOutSaleManager::SoldOutSaleManager(LiveOpsEventQuery& sales, std::function<bool()> isSoldOut)
    : _sales(sales),
      _isSoldOut(std::move(isSoldOut)) {
    sales.ActiveEventChangedEvent.Subscribe(this, [this](const auto&) { Check(); });
    Check();
}

// Without an active sale the sold-out test is not run.
void SoldOutSaleManager::Check() {
    if (const auto sale = _sales.GetActiveEvent(); sale && _isSoldOut()) {
        sale->ForceExpireEvent();
    }
}

ExpansionSaleManager::ExpansionSaleManager(IslandsManager& islands, LiveOpsEventQueryManager& queries)
    : SoldOutSaleManager(queries.GetQuery(LiveOpsEventType::Expansion),
                         [&islands] { return islands.HasUnlockedAllExpansions(); }) {
    // The base has already checked once by now, so this covers just the unlocks still to come.
    islands.AnyExpansionUnlockedEvent.Subscribe(this, &ExpansionSaleManager::Check);
}

IslandSaleManager::IslandSaleManager(IslandsManager& islands, LiveOpsEventQueryManager& queries)
    : SoldOutSaleManager(queries.GetQuery(LiveOpsEventType::Island),
                         [&islands] { return islands.AreAllIslandsUnlocked(); }) {
    islands.IslandUnlockedEvent.Subscribe(this, [this](auto&&...) { Check(); });
}

} // namespace vtl
