/*
 * Ties sale events to products in the store. Both kinds of event keep a short description of what
 * is on sale, a suffix or a set of flags, and look up the matching products from it when they are
 * constructed and again whenever the store reports that it is initialized. Questions about
 * products, currencies and categories are answered from the result of the last lookup, so the
 * answers can change during an event's life. Just the description is saved, not the products.
 */
#include "Model/Services/Sales/IAPSaleEvents.h"

#include "Definitions/Store/MultiCurrencyIAPSaleEventTriggerProperties.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Services/LiveOps/LiveOpsJsonDictionary.h"
#include "Model/Services/Store/IAPStore.h"

namespace vtl {
namespace {

// The first currency decides: a pack with cash first and gold second counts as cash here.
bool IsPackOf(const StoreProduct& product, CurrencyType currency) {
    return product.GetContent().currencies.GetCurrencyAt(0).IsMatchingName(currency);
}

} // namespace

void IAPSaleEventBase::FollowStore() {
    // Subscribing covers a catalogue that arrives or changes later. The direct call below covers a
    // store that was initialized before this event existed and might not announce it again.
    GetDependencies().iapStore.InitializedEvent.Subscribe(this, &IAPSaleEventBase::OnStoreInitialized);
    OnStoreInitialized();
}

void IAPSaleEventBase::Release() {
    // Ends what FollowStore began, so that the store no longer calls into a released event.
    GetDependencies().iapStore.InitializedEvent.Unsubscribe(this, &IAPSaleEventBase::OnStoreInitialized);
    LiveOpsEvent::Release();
}

SingleIAPSaleEvent::SingleIAPSaleEvent(const LiveOpsEventSchedule& schedule,
                                       const LiveOpsEventDependencies& dependencies, std::string iapSuffix)
    : IAPSaleEventBase(schedule, dependencies),
      _iapSuffix(std::move(iapSuffix)) {
    // Comes after the suffix is set, because the lookup that this starts already reads it.
    FollowStore();
}

SingleIAPSaleEvent::SingleIAPSaleEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies)
    : IAPSaleEventBase(storage, dependencies),
      _iapSuffix(storage.Get("IAPSuffix", "")) {
    FollowStore();
}

std::shared_ptr<LiveOpsEvent> SingleIAPSaleEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                           const LiveOpsEventSchedule& schedule,
                                                           const LiveOpsEventDependencies& dependencies) {
    return MakeIfComplete<SingleIAPSaleEvent>(schedule, dependencies, json.TryGet<std::string>("iap_suffix"));
}

void SingleIAPSaleEvent::LoadIaps(const IAPStore& store) {
    // Looks for the suffix anywhere in the identifier, not just at its end, so "gold_3" would also
    // match "gold_30_pack". The category keeps the regular and the sale variant apart, as both can
    // contain the same suffix.
    const auto find = [&](StoreProductCategory chests, StoreProductCategory packs) {
        return store.FindProduct([&](const StoreProduct& product) {
            const StoreProductIdentity& identity = product.GetIdentity();
            return (identity.category == chests || identity.category == packs) &&
                   identity.identifier.find(_iapSuffix) != std::string::npos;
        });
    };
    // Both pointers are replaced on each load, so a product that has left the catalogue doesn't
    // linger from an earlier one.
    _product = find(StoreProductCategory::Chest, StoreProductCategory::Shop);
    _saleProduct = find(StoreProductCategory::ChestSale, StoreProductCategory::ShopSale);
}

bool SingleIAPSaleEvent::Equals(const LiveOpsEvent& other) const {
    return LiveOpsEvent::Equals(other) && _iapSuffix == static_cast<const SingleIAPSaleEvent&>(other)._iapSuffix;
}

bool SingleIAPSaleEvent::IsRelevantForStoreProduct(const StoreProduct& product) const {
    // Compares addresses, so the argument must be the store's own object; an equal copy doesn't
    // match.
    return &product == _product || &product == _saleProduct;
}

bool SingleIAPSaleEvent::IsRelevantForCurrency(CurrencyType currency) const {
    // Answers from the regular product, so a currency that just the sale variant contains doesn't
    // count.
    return _product && _product->GetContent().currencies.Contains(currency);
}

bool SingleIAPSaleEvent::IsRelevantForCategory(StoreProductCategory category) const {
    // Gives Chest or Shop, the categories of regular products. Asking for ChestSale or ShopSale
    // yields false.
    return _product && _product->GetIdentity().category == category;
}

MultiCurrencyIAPSaleEvent::MultiCurrencyIAPSaleEvent(const LiveOpsEventSchedule& schedule,
                                                     const LiveOpsEventDependencies& dependencies, SaleIAPType iapType)
    : IAPSaleEventBase(schedule, dependencies),
      _iapType(iapType) {
    FollowStore();
}

MultiCurrencyIAPSaleEvent::MultiCurrencyIAPSaleEvent(const StorageDictionary& storage,
                                                     const LiveOpsEventDependencies& dependencies)
    : IAPSaleEventBase(storage, dependencies),
      _iapType(storage.GetEnum("ActiveIAPType", SaleIAPType::Cash)) {
    FollowStore();
}

std::shared_ptr<LiveOpsEvent> MultiCurrencyIAPSaleEvent::FromJson(const LiveOpsJsonDictionary& json,
                                                                  const LiveOpsEventSchedule& schedule,
                                                                  const LiveOpsEventDependencies& dependencies) {
    return MakeIfComplete<MultiCurrencyIAPSaleEvent>(schedule, dependencies, json.TryGet<SaleIAPType>("iap_type"));
}

void MultiCurrencyIAPSaleEvent::LoadIaps(const IAPStore& store) {
    _saleProducts = store.GetProducts([this](const StoreProduct& product) {
        // With CashAndGold both flags are set and packs of either currency pass; with Cash the
        // gold packs drop out. Regular packs of the Shop category stay out of the list.
        return product.GetIdentity().category == StoreProductCategory::ShopSale &&
               ((EnumExtensions::Contains(_iapType, SaleIAPType::Cash) && IsPackOf(product, CurrencyType::Cash)) ||
                (EnumExtensions::Contains(_iapType, SaleIAPType::Gold) && IsPackOf(product, CurrencyType::Gold)));
    });
}

bool MultiCurrencyIAPSaleEvent::IsValid() const {
    // The id is the one trace of where a sale came from: 0 means the older server, anything else
    // live ops. The products found play no part in this, unlike in SingleIAPSaleEvent.
    return GetDependencies().multiCurrencyIAPSaleEventTriggerProperties.Allows(
        GetId() == OstrinServerSaleEventId ? SaleSource::OstrinServer : SaleSource::LiveOps);
}

bool MultiCurrencyIAPSaleEvent::Equals(const LiveOpsEvent& other) const {
    return LiveOpsEvent::Equals(other) && _iapType == static_cast<const MultiCurrencyIAPSaleEvent&>(other)._iapType;
}

bool MultiCurrencyIAPSaleEvent::IsRelevantForStoreProduct(const StoreProduct& product) const {
    // The list holds sale variants alone, so a regular pack gives false here, whereas
    // SingleIAPSaleEvent accepts both of its products.
    return QuorLinq::Contains(_saleProducts, &product);
}

bool MultiCurrencyIAPSaleEvent::IsRelevantForCurrency(CurrencyType currency) const {
    return QuorLinq::Any(_saleProducts, [&](const StoreProduct* product) { return IsPackOf(*product, currency); });
}

bool MultiCurrencyIAPSaleEvent::IsRelevantForCategory(StoreProductCategory category) const {
    // The products themselves are in ShopSale, but they are offered in place of regular packs, so
    // the question is answered for Shop.
    return category == StoreProductCategory::Shop && !_saleProducts.empty();
}

} // namespace vtl
