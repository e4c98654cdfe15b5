#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Model/Services/Store/PaymentService.h"
#include "Model/Services/Store/StoreProduct.h"

#include <memory>
#include <string_view>
#include <vector>

namespace vtl {

class StorageController;
class WebService;

// Every product that the game has ever heard of. Later sources win: what was saved, the price points that the game was
// delivered with if they are new, those of the server, and for titles and local prices the payment service. A product
// that a newer list leaves out becomes unavailable.
class IAPCatalog : public engine::Subscriber {
public:
    static constexpr std::string_view DefaultPricePoints = "store/defaultpricepoints-android.txt"; // in the content

    IAPCatalog(StorageDictionary storage, WebService& webService, StorageController& storageController);

    // Asks the server, at most once a day unless it is forced.
    engine::Routine UpdatePricePoints(bool forceReload);
    void UpdateProducts(const std::vector<PaymentProduct>& serviceProducts);

    // Null if there is none.
    const StoreProduct* FindProduct(std::string_view identifier) const { return Find(identifier); }
    // In the order of products: the cheapest first.
    StoreProducts GetProducts(const StoreProductPredicate& predicate, bool includeUnavailable) const;
    StoreProducts GetAllProducts() const; // in the order in which they became known

    static IAPType GetIAPType(PaymentKind kind);
    static PaymentKind GetProductType(IAPType type);

private:
    void LoadDefaultPricePoints();
    bool IsCacheOutdated() const;
    void TakePricePoints(const std::vector<StorageDictionary>& products);
    void AddOrUpdate(const StorageDictionary& metadata);
    StoreProduct* Find(std::string_view identifier) const;
    void Save();

    StorageDictionary _storage;
    WebService& _webService;
    StorageController& _storageController;
    std::vector<std::unique_ptr<StoreProduct>> _products;
};

} // namespace vtl
