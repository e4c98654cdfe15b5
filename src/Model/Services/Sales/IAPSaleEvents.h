/*
 * Defines events that put store products on sale, with a common base that keeps them in step with
 * the store. A derived class supplies LoadIaps and calls FollowStore when it is constructed; from
 * then on the base repeats the lookup each time the store is initialized. The shop can then ask an
 * event through the base whether a product, currency or category is concerned, without knowing
 * which kind of sale it is. Release has to be called to stop following the store.
 */
#pragma once

#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/Services/Store/StoreProduct.h"

#include <string>

namespace vtl {

// The order matters, since the values are used as bits: counted from 0, Cash is 1, Gold is 2 and
// CashAndGold is 3, which is both together. A value inserted in between would break this.
ENUM(SaleIAPType, None, Cash, Gold, CashAndGold)
ENUM_FLAGS(SaleIAPType)

// While it is active the shop sells the sale variants of some products. Which these are follows the store's catalogue.
class IAPSaleEventBase : public LiveOpsEvent {
public:
    virtual bool IsRelevantForStoreProduct(const StoreProduct& product) const = 0;
    virtual bool IsRelevantForCurrency(CurrencyType currency) const = 0;
    virtual bool IsRelevantForCategory(StoreProductCategory category) const = 0;
    // An override has to call this one, or the subscription to the store remains.
    void Release() override;

protected:
    using LiveOpsEvent::LiveOpsEvent;
    // Calls the virtual LoadIaps, which can't reach the derived class while the base is still
    // being constructed. That is why the base constructors don't do this themselves.
    void FollowStore(); // at the end of every constructor
    // Runs more than once in an event's life, so it must replace earlier results rather than add
    // to them.
    virtual void LoadIaps(const IAPStore& store) = 0;

private:
    void OnStoreInitialized() { LoadIaps(GetDependencies().iapStore); }
};

// One pack or chest, known by a piece of its identifier.
class SingleIAPSaleEvent final : public IAPSaleEventBase {
public:
    static constexpr auto Type = LiveOpsEventType::SingleIAP;

    SingleIAPSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                       std::string iapSuffix);
    SingleIAPSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    // Needs both variants, so the event is invalid until the store has them and can become valid
    // with a later load.
    bool IsValid() const override { return _product && _saleProduct; }
    bool Equals(const LiveOpsEvent& other) const override;

    const std::string& GetIAPSuffix() const { return _iapSuffix; }
    // Null until a matching product is found, also in an event that has just been restored from a
    // save.
    const StoreProduct* GetStoreProduct() const { return _product; }
    const StoreProduct* GetSaleEventStoreProduct() const { return _saleProduct; }
    bool IsRelevantForStoreProduct(const StoreProduct& product) const override;
    bool IsRelevantForCurrency(CurrencyType currency) const override;
    bool IsRelevantForCategory(StoreProductCategory category) const override;

private:
    void LoadIaps(const IAPStore& store) override;
    void SerializeTo(StorageDictionary& storage) const override { storage.Set("IAPSuffix", _iapSuffix); }

    std::string _iapSuffix;
    // Neither pointer owns its product or is saved; LoadIaps finds them again from the suffix.
    const StoreProduct* _product = nullptr;
    const StoreProduct* _saleProduct = nullptr;
};

// All packs of cash, of gold, or of both.
class MultiCurrencyIAPSaleEvent final : public IAPSaleEventBase {
public:
    static constexpr auto Type = LiveOpsEventType::MultiCurrencyIAP;
    static constexpr std::int64_t OstrinServerSaleEventId = 0; // of every sale that the older server starts

    MultiCurrencyIAPSaleEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                              SaleIAPType iapType);
    MultiCurrencyIAPSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);

    LiveOpsEventType GetLiveOpsEventType() const override { return Type; }
    bool IsValid() const override; // whether the balance listens to the server that it came from
    bool Equals(const LiveOpsEvent& other) const override;

    SaleIAPType GetActiveIAPType() const { return _iapType; }
    bool IsRelevantForStoreProduct(const StoreProduct& product) const override;
    bool IsRelevantForCurrency(CurrencyType currency) const override;
    bool IsRelevantForCategory(StoreProductCategory category) const override;

private:
    void LoadIaps(const IAPStore& store) override;
    void SerializeTo(StorageDictionary& storage) const override { storage.SetEnum("ActiveIAPType", _iapType); }

    SaleIAPType _iapType;
    // Pointers to sale variants, refilled by LoadIaps and left out of the save.
    StoreProducts _saleProducts;
};

} // namespace vtl
