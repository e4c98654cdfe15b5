/*
 * Declares the reports of a payment's course. Each attribute lists the parameter names that its
 * function passes to LogEvent, in the same order, so a change to one belongs in the other.
 */
#pragma once

#include "Model/Core/Analytics/AnalyticsEventAttributes.h"
#include "Model/Services/Store/Purchase.h"

#include <string>

// What is reported of payments.
namespace vtl {
namespace [[AnalyticsEventSheetAttribute]] IAPAnalyticsEvents {

[[AnalyticsEventAttribute("iap_identifier", "iap_source")]]
void IAPPaymentInitiated(const std::string& identifier, IapSource source);
[[AnalyticsEventAttribute("iap_identifier", "iap_payment_error")]]
void IAPPaymentCancelled(const std::string& identifier, const std::string& error);
// The parameters of in_app_purchase, which the same function sends through LogOwnEvent, are not
// listed here.
[[AnalyticsEventAttribute("iap_identifier", "transaction_identifier", "iap_source")]]
void IAPPaymentConfirmed(const Purchase& purchase);

} // namespace IAPAnalyticsEvents
} // namespace vtl
