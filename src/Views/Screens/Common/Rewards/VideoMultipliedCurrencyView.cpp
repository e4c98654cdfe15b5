/*
 * Starts, plays and resets the display of one multiplied currency.
 */
#include "Views/Screens/Common/Rewards/VideoMultipliedCurrencyView.h"

#include "Views/World/Plings/SpawnedParticles.h"

namespace vtl {

void VideoMultipliedCurrencyView::Initialize(const Currency& from, const Currency& to) {
    _to = to;
    // Both sides begin with the same amount, so nothing looks multiplied until
    // PlayMultiplyAnimation sets the new side to the kept target.
    _comparison->Initialize(from, from);
}

void VideoMultipliedCurrencyView::Deinitialize() {
    _animatedAmount->StopAnimating();
    _iconTweener->StopAndReset();
}

void VideoMultipliedCurrencyView::PlayCollectAnimation(bool withSound) {
    SpawnCurrencyParticles(ParticleType::Currency_Burst, GetObject()).Play(_to.ToCurrencyType(), withSound);
    PlayIconAnimation();
}

} // namespace vtl
