#pragma once

#include "Engine/Base/Subscriber.h"

namespace vtl {

class LiveOps;
class WebService;
struct LiveOpsEventDependencies;

// Turns a sale of cash or gold that the older server announces into a live event, unless such a sale is running.
class OstrinServerIAPSaleEventTrigger : public engine::Subscriber {
public:
    OstrinServerIAPSaleEventTrigger(WebService& webService, LiveOps& liveOps,
                                    const LiveOpsEventDependencies& dependencies);
    void Release() { EndLife(); }

private:
    void TryStartSale();

    WebService& _webService;
    LiveOps& _liveOps;
    const LiveOpsEventDependencies& _dependencies;
};

} // namespace vtl
