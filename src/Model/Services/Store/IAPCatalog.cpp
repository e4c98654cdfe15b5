/*
 * Keeps the list of store products and merges into it what the save, the delivered price points,
 * the server and the payment service say. The constructor loads the first two in that order;
 * UpdatePricePoints and UpdateProducts bring the others later. All but UpdateProducts go through
 * AddOrUpdate, which matches products by identifier. Changes reach the storage only through Save,
 * so each batch of them ends with it.
 */
#include "Model/Services/Store/IAPCatalog.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Services/GameServer/OstrinServerUrl.h"
#include "Model/Services/GameServer/WebService.h"
#include "Model/Services/Store/PricePoints.h"
#include "Storage/StorageController.h"

#include <algorithm>

namespace vtl {
namespace {

constexpr double PricePointsTimeoutSeconds = 5;
constexpr double PricePointsExpiryDays = 1;

} // namespace

IAPCatalog::IAPCatalog(StorageDictionary storage, WebService& webService, StorageController& storageController)
    : _storage(std::move(storage)),
      _webService(webService),
      _storageController(storageController) {
    // Saved products come first, so that the delivered price points can update them or make them
    // unavailable.
    for (const auto& metadata : _storage.GetModels("StoreProductsKey", [](StorageDictionary item) { return item; })) {
        engine::Guard("IAPCatalog", [&] { AddOrUpdate(metadata); });
    }
    LoadDefaultPricePoints();
}

void IAPCatalog::LoadDefaultPricePoints() {
    const auto& content = engine::Application::Get().GetContent();
    if (!content.Exists(DefaultPricePoints)) {
        engine::Log::Warning("Unable to open TextAsset {}.", DefaultPricePoints);
        return;
    }
    const auto pricePoints = PricePoints::TryParse(content.Read(DefaultPricePoints));
    if (!pricePoints) {
        engine::Log::Error("Invalid default pricepoints. - Not using them.");
        return;
    }
    const int applied = _storage.Get("DefaultPricePointsVersionKey", -1);
    // Each delivered version is applied once. With 7 applied, a file of version 7 is skipped and
    // prices since fetched from the server survive a restart; version 8 replaces them. The cache's
    // time is not touched, so the server is still asked.
    if (applied == -1 || applied < pricePoints->version) {
        TakePricePoints(pricePoints->products);
        _storage.Set("DefaultPricePointsVersionKey", pricePoints->version);
        Save();
    }
}

engine::Routine IAPCatalog::UpdatePricePoints(bool forceReload) {
    // Without a server even a forced reload does nothing.
    if (!OstrinServerUrl::HasServer() || (!forceReload && !IsCacheOutdated())) {
        co_return;
    }
    const auto request = _webService.PricePoints();
    request->GetQuestion().timeout = PricePointsTimeoutSeconds;
    co_yield request;
    // After an error or an unreadable answer the products and the time of the cache stay as they
    // were, so an outdated cache is tried again on the next call.
    if (IsError(*request)) {
        engine::Log::Warning("Error downloading pricepoints. Error:\n{}\nResponse:\n{}", request->GetError(),
                             Excerpt(request->GetText()));
    } else if (const auto pricePoints = PricePoints::TryParse(request->GetText())) {
        TakePricePoints(pricePoints->products);
        _storage.Set("GameVersionKey", ToText(VTLGameVersion::Current));
        Moment(AntiCheatDateTime::GetUtcNow()).Write(_storage, "CacheDateTimeKey");
        Save();
    } else {
        engine::Log::Error("Invalid remote pricepoints. - Not using them.");
    }
}

bool IAPCatalog::IsCacheOutdated() const {
    const auto cached = Moment::Find(_storage, "CacheDateTimeKey");
    // Prices fetched by another game version are outdated whatever their age. Otherwise they last
    // one day: at 86400 seconds they still hold, after that they do not.
    return _storage.Get("GameVersionKey", "") != ToText(VTLGameVersion::Current) || !cached ||
           cached->GetSecondsSince() > engine::TimeSpan::FromDays(PricePointsExpiryDays).GetTotalSeconds();
}

void IAPCatalog::UpdateProducts(const std::vector<PaymentProduct>& serviceProducts) {
    for (const PaymentProduct& local : serviceProducts) {
        // Products that the catalog doesn't know are skipped; the payment service cannot add any.
        if (StoreProduct* product = Find(local.identifier)) {
            // Starts from the product's present metadata, so that entries not set below, such as
            // its identifier, are handed back to Update unchanged.
            auto metadata = product->GetMetadata();
            metadata.SetOrRemove("ProductTitle", local.title);
            metadata.SetOrRemove("ProductDescription", local.description);
            metadata.SetOrRemove("ProductCurrencyCode", local.currencyCode);
            metadata.SetEnum("Type", GetIAPType(local.kind));
            metadata.SetOrRemove("ProductFormattedPrice", local.formattedPrice);
            metadata.Set("ProductPrice", local.price);
            product->Update(metadata);
        }
    }
    Save();
}

void IAPCatalog::TakePricePoints(const std::vector<StorageDictionary>& products) {
    // All are withdrawn first, so whatever the new list lacks is left unavailable. Nothing is
    // removed from the catalog.
    for (const auto& product : _products) {
        product->SetAvailable(false);
    }
    for (const auto& metadata : products) {
        AddOrUpdate(metadata);
    }
}

void IAPCatalog::AddOrUpdate(const StorageDictionary& metadata) {
    // A known product is updated in place and never replaced, so pointers handed out earlier stay
    // valid. Metadata without an identifier is looked up as "unknown".
    if (StoreProduct* product = Find(metadata.Get("ProductIdentifier", "unknown"))) {
        product->Update(metadata);
    } else {
        _products.push_back(std::make_unique<StoreProduct>(metadata));
    }
}

void IAPCatalog::Save() {
    _storage.Set("StoreProductsKey", _products);
    _storageController.Save(SaveContext::ForceSave);
}

StoreProduct* IAPCatalog::Find(std::string_view identifier) const {
    const auto found = std::ranges::find_if(
        _products, [&](const auto& product) { return product->GetIdentity().identifier == identifier; });
    return found == _products.end() ? nullptr : found->get();
}

StoreProducts IAPCatalog::GetAllProducts() const {
    StoreProducts products;
    for (const auto& product : _products) {
        products.push_back(product.get());
    }
    return products;
}

StoreProducts IAPCatalog::GetProducts(const StoreProductPredicate& predicate, bool includeUnavailable) const {
    StoreProducts products;
    for (const auto& product : _products) {
        // Availability is checked first, so the predicate sees unavailable products only if they
        // were asked for.
        if ((includeUnavailable || product->IsAvailable()) && predicate(*product)) {
            products.push_back(product.get());
        }
    }
    // The sort is stable: products that compare as equal stay in the order in which they became
    // known.
    std::ranges::stable_sort(products, [](const auto* a, const auto* b) { return a->CompareTo(*b) < 0; });
    return products;
}

IAPType IAPCatalog::GetIAPType(PaymentKind kind) {
    switch (kind) {
    case PaymentKind::Consumable:
        return IAPType::Consumable;
    case PaymentKind::NonConsumable:
        return IAPType::NonConsumable;
    case PaymentKind::Subscription:
        return IAPType::Subscription;
    }
    engine::Log::Warning("Product type '{}' is not supported", engine::ToText(kind));
    return IAPType::Unknown;
}

PaymentKind IAPCatalog::GetProductType(IAPType type) {
    // Searches through GetIAPType, so the mapping is written down only once. A type that no kind
    // maps to becomes Consumable, with a warning.
    for (const PaymentKind kind : engine::EnumValues<PaymentKind>()) {
        if (GetIAPType(kind) == type) {
            return kind;
        }
    }
    engine::Log::Warning("IAP type '{}' is not supported", engine::ToText(type));
    return PaymentKind::Consumable;
}

} // namespace vtl
