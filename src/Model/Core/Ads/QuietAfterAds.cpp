/*
 * Keeps a single end time on the application's clock: each Begin replaces it, even with an earlier
 * one, and before the first Begin it is 0, so the quiet counts as over.
 */
#include "Model/Core/Ads/QuietAfterAds.h"

#include "Engine/Scene/Application.h"

namespace vtl {

QuietAfterAds& QuietAfterAds::Get() {
    return engine::Application::Get().GetOrAddService<QuietAfterAds>();
}

void QuietAfterAds::Begin(double seconds) {
    _end = engine::Application::Get().GetClock().GetSecondsSinceStart() + seconds;
}

bool QuietAfterAds::IsOver() const {
    return engine::Application::Get().GetClock().GetSecondsSinceStart() >= _end;
}

} // namespace vtl
