#pragma once

#include "Model/Services/Store/Purchase.h"

#include <string>

// What is reported of payments.
namespace vtl::IAPAnalyticsEvents {

void IAPPaymentInitiated(const std::string& identifier, IapSource source);
void IAPPaymentCancelled(const std::string& identifier, const std::string& error);
void IAPPaymentConfirmed(const Purchase& purchase);

} // namespace vtl::IAPAnalyticsEvents
