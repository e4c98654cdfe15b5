#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Decimal.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Ref.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

class StoreProduct;

ENUM(PaymentKind, Consumable, NonConsumable, Subscription)
ENUM(PaymentStartFailure, PurchasingUnavailable, NoProductsAvailable, AppNotKnown, Unknown)
ENUM(PaymentFailure, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid,
     UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)
// A pending transaction is reported again at every start, until it is confirmed. What is owned for good is then told by
// the list of products alone.
ENUM(PaymentProcessing, Complete, Pending)

// A product as the payment service knows it, in the player's language and money.
struct PaymentProduct {
    std::string identifier;
    PaymentKind kind = PaymentKind::Consumable;
    std::optional<std::string> title, description, currencyCode, formattedPrice;
    engine::Decimal price;
    bool isOwned = false;
};

struct PaymentTransaction {
    std::string productIdentifier;
    PaymentKind kind = PaymentKind::Consumable;
    std::string transactionId;
    std::optional<std::string> orderId;
};

// Hears what the payment service has to say, on the main thread.
class IPaymentListener {
public:
    virtual ~IPaymentListener() = default;
    virtual void OnInitialized() = 0;
    virtual void OnInitializeFailed(PaymentStartFailure reason, const std::string& message) = 0;
    virtual PaymentProcessing ProcessPurchase(const PaymentTransaction& transaction) = 0;
    virtual void OnPurchaseFailed(const std::string& identifier, PaymentFailure reason, const std::string& message) = 0;
    virtual void OnPurchaseDeferred(const std::string& identifier) = 0; // waits for a parent, say
};

// The device's way to pay. A service of the application; without one nothing can be bought.
class IPaymentService {
public:
    virtual ~IPaymentService() = default;

    // The products come with the game's own idea of kind and price.
    virtual void Initialize(std::vector<PaymentProduct> products, engine::Ref<IPaymentListener> listener) = 0;
    virtual std::vector<PaymentProduct> GetProducts() const = 0;
    virtual void InitiatePurchase(const std::string& identifier) = 0;
    virtual void ConfirmPendingPurchase(const std::string& transactionId) = 0; // nothing if it isn't pending any more
    // Calls back whether it went well, perhaps with a message.
    virtual void RestoreTransactions(engine::Callback<bool, const std::string&> callback) = 0;
    virtual bool IsTestStore() const = 0;
};

} // namespace vtl
