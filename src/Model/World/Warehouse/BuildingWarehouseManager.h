#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"

#include <memory>

namespace vtl {

class Balance;
class PopupManager;
class PopupRequest;
struct BuildingWarehouseProperties;

// The warehouse of the player's own islands. Each stored building takes a slot, and slots cost cash.
class BuildingWarehouseManager : public BuildingWarehouse, public IBuildingReceivers {
public:
    static constexpr int InitiallyUnlockedCount = 1;

    struct Dependencies {
        const BuildingWarehouseProperties& properties;
        const IBuildingPropertiesList& buildings;
        Balance& balance;
        PopupManager& popups;
        AccessoryIndexRegistrar& accessories;
    };

    BuildingWarehouseManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    // Its place in a list of the new buildings, then the stored ones, then the vacant slots.
    engine::Event<int> SlotUnlockedEvent;

    IBuildingReceiver* FindReceiver(GameContext context) override {
        return context == GetGameContext() ? this : nullptr;
    }

    bool HasVacantSlot() const override { return GetVacantUnlockedSlots() > 0; }
    int GetVacantUnlockedSlots() const;
    Currency GetNextUnlockPrice() const; // the last one goes on; invalid if there is none to buy
    void UnlockSlot();                   // asks the player first

private:
    void BuySlot();
    void OnSlotPaid(bool isPaid);

    const BuildingWarehouseProperties& _properties;
    Balance& _balance;
    PopupManager& _popups;
    int _unlockedSlots;
    std::shared_ptr<PopupRequest> _question;
};

} // namespace vtl
