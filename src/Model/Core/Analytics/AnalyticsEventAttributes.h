#pragma once

// Marks for the tool that lists all events in a sheet. It reads them from the source; the game never does.
//
//     [[AnalyticsEventAttribute("iap_identifier", "iap_source")]] void IAPPaymentInitiated(...);

#define AnalyticsEventSheetAttribute clang::annotate("AnalyticsEventSheet")                    // has such functions
#define BaseAnalyticsEventAttribute(...) clang::annotate("AnalyticsEvent", __VA_ARGS__)        // type and parameters
#define AnalyticsEventAttribute(...) BaseAnalyticsEventAttribute("Generic Event", __VA_ARGS__) // parameters
