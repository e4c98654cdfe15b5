/*
 * Turns the steps of a payment into analytics events: begun, cancelled and confirmed. The first
 * two need only the product's identifier, while a confirmed one takes its details from the
 * purchase and is reported twice, through LogEvent and LogOwnEvent.
 */
#include "Model/Services/Store/IAPAnalyticsEvents.h"

#include "Model/Core/Analytics/Analytics.h"
#include "Model/Services/Store/StoreProduct.h"

namespace vtl::IAPAnalyticsEvents {

void IAPPaymentInitiated(const std::string& identifier, IapSource source) {
    // Reports know it by this spelling.
    Analytics::LogEvent("iap_payment_initated",
                        {{"iap_identifier", identifier}, {"iap_source", engine::ToText(source)}});
}

void IAPPaymentCancelled(const std::string& identifier, const std::string& error) {
    Analytics::LogEvent("iap_payment_cancelled", {{"iap_identifier", identifier}, {"iap_payment_error", error}});
}

// The purchase must have a product, as it is dereferenced unchecked.
void IAPPaymentConfirmed(const Purchase& purchase) {
    const StoreProductIdentity& identity = purchase.product->GetIdentity();
    const StoreProductPrice& price = purchase.product->GetPrice();
    // The transaction_identifier here is the order id, whereas iap_transaction_id in the event
    // below is the transaction id. The two are different fields of the purchase and should not be
    // matched by value.
    Analytics::LogEvent("iap_payment_confirmed", {{"iap_identifier", identity.identifier},
                                                  {"transaction_identifier", purchase.orderId},
                                                  {"iap_source", engine::ToText(purchase.source)}});
    // This one carries the prices in dollars, in euros and in the currency named by
    // iap_currency_code.
    Analytics::LogOwnEvent("in_app_purchase", {{"iap_identifier", identity.identifier},
                                               {"iap_transaction_id", purchase.transactionId},
                                               {"iap_dollar_price", price.dollarPrice.ToDouble()},
                                               {"iap_price", price.price.ToDouble()},
                                               {"iap_euro_price", price.euroPrice.ToDouble()},
                                               {"iap_currency_code", price.currencyCode},
                                               {"iap_title", identity.title},
                                               {"iap_description", identity.description}});
}

} // namespace vtl::IAPAnalyticsEvents
