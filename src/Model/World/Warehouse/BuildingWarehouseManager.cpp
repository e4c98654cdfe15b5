/*
 * Keeps the number of unlocked slots and sells further ones. A purchase runs from UnlockSlot,
 * which asks in a popup, to BuySlot, which asks the balance for payment, and then to OnSlotPaid,
 * the one place that raises the number. The price is worked out from that number at each stage and
 * is not carried along.
 */
#include "Model/World/Warehouse/BuildingWarehouseManager.h"

#include "Definitions/Buildings/BuildingWarehouseProperties.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

constexpr int MostSlots = 1000; // each has a card, and a damaged save may name any number

} // namespace

// A save without the number, or with one below 1, gives 1 slot; one above 1000 gives 1000.
BuildingWarehouseManager::BuildingWarehouseManager(StorageDictionary storage, const Dependencies& dependencies)
    : BuildingWarehouse(std::move(storage), GameContext::Default, dependencies.buildings, dependencies.accessories),
      _properties(dependencies.properties),
      _balance(dependencies.balance),
      _popups(dependencies.popups),
      _unlockedSlots(
          std::clamp(GetStorage().Get("UnlockedSlots", InitiallyUnlockedCount), InitiallyUnlockedCount, MostSlots)) {}

StorageDictionary BuildingWarehouseManager::Serialize() {
    GetStorage().Set("UnlockedSlots", _unlockedSlots);
    return BuildingWarehouse::Serialize();
}

// Buildings that found no place on their island are stored beyond the slots.
int BuildingWarehouseManager::GetVacantUnlockedSlots() const {
    // With 3 slots and 4 stored buildings this is 0, not -1.
    return std::max(_unlockedSlots - GetStoredBuildingCount(), 0);
}

Currency BuildingWarehouseManager::GetNextUnlockPrice() const {
    // The prices begin with the second slot: with 3 unlocked the index is 3 - 1 = 2, the third
    // price.
    const int price = QuorLinq::GetElementClamped(_properties.prices, _unlockedSlots - InitiallyUnlockedCount);
    return price > 0 && _unlockedSlots < MostSlots ? Currency::CashCurrency(price) : Currency();
}

void BuildingWarehouseManager::UnlockSlot() {
    // While the last question is still requested, another call must not put up a second one.
    if (!GetNextUnlockPrice().IsValid() || (_question && _popups.IsPopupRequested(_question))) {
        return;
    }
    auto question = std::make_shared<GenericPopupRequest>("building_warehouse_buy_slot_confirm");
    question->SetTexts(Localization::Key("slot_empty"), Localization::Key("purchase_item_confirm"))
        .SetIcon(IIconSettings::Sprite(UISpriteType::WarehouseSlot))
        .SetLeftButton(GetNextUnlockPrice(), {this, &BuildingWarehouseManager::BuySlot})
        .SetRightCancelButton();
    _question = question;
    _popups.RequestInActiveSequence(question);
}

void BuildingWarehouseManager::BuySlot() {
    _balance.SpendCurrencies(GetNextUnlockPrice(), CurrenciesSpentReason::BuildingWarehouse, GameContext::Default,
                             {this, &BuildingWarehouseManager::OnSlotPaid});
}

void BuildingWarehouseManager::OnSlotPaid(bool isPaid) {
    if (isPaid) {
        ++_unlockedSlots;
        // Relies on the number being raised already: 5 buildings and 2 vacant slots give 6, the
        // last place counted from 0.
        SlotUnlockedEvent.Raise(GetAllBuildingsCount() + GetVacantUnlockedSlots() - 1);
    }
}

} // namespace vtl
