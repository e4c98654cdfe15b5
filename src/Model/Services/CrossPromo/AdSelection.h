#pragma once

#include "Model/Services/CrossPromo/CrossPromoAd.h"
#include "Model/Services/CrossPromo/CrossPromoRules.h"

namespace vtl::promo {

// What to show now, of the ads whose picture is there and whose caps aren't reached: those of running campaigns first,
// and otherwise by weight.
std::shared_ptr<CrossPromoAd> PickInterstitial(const CrossPromoRules& rules,
                                               CrossPromoStatistics& statistics); // or null
CrossPromoAds GetListOfType(AdType type, const CrossPromoRules& rules,
                            CrossPromoStatistics& statistics); // each game once

} // namespace vtl::promo
