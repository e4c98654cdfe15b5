#include "Model/Core/Ads/QuietAfterAds.h"

#include "Engine/Scene/Application.h"

namespace vtl {
namespace {

double GetSeconds() {
    return engine::Application::Get().GetClock().GetSecondsSinceStart();
}

} // namespace

QuietAfterAds& QuietAfterAds::Get() {
    return engine::Application::Get().GetOrAddService<QuietAfterAds>();
}

void QuietAfterAds::Begin(double seconds) {
    _end = GetSeconds() + seconds;
}

bool QuietAfterAds::IsOver() const {
    return GetSeconds() >= _end;
}

} // namespace vtl
