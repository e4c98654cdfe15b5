/*
 * Sets the application's target frame rate from a set of requesters: the unlimited rate while it
 * holds one, otherwise the limited rate. The set and both rates live in a service of the
 * application, and each push or pop ends in Initialize, which works out the rate afresh.
 */
#include "Model/Core/Time/FPSLimiter.h"

#include "Engine/Scene/Application.h"

#include <set>

namespace vtl::FPSLimiter {
namespace {

struct FrameRates {
    std::set<FPSLimitRequestSource> unlimitedFPSRequesters;
    int limitedFPS = LimitedFPSDefault;
    int unlimitedFPS = UnlimitedFPSDefault;
};

FrameRates& GetRates() {
    return engine::Application::Get().GetOrAddService<FrameRates>();
}

} // namespace

void Initialize() {
    const FrameRates& rates = GetRates();
    engine::Application::Get().SetTargetFrameRate(rates.unlimitedFPSRequesters.empty() ? rates.limitedFPS
                                                                                       : rates.unlimitedFPS);
}

void PushUnlimitedFPSRequest(FPSLimitRequestSource requester) {
    GetRates().unlimitedFPSRequesters.insert(requester);
    Initialize();
}

void PopUnlimitedFPSRequest(FPSLimitRequestSource requester) {
    // With two sources in the set, taking one out keeps the unlimited rate; an absent source
    // changes nothing.
    GetRates().unlimitedFPSRequesters.erase(requester);
    Initialize();
}

int GetLimitedFPS() {
    return GetRates().limitedFPS;
}
int GetUnlimitedFPS() {
    return GetRates().unlimitedFPS;
}
void SetLimitedFPS(int rate) {
    GetRates().limitedFPS = rate;
}
void SetUnlimitedFPS(int rate) {
    GetRates().unlimitedFPS = rate;
}

} // namespace vtl::FPSLimiter
