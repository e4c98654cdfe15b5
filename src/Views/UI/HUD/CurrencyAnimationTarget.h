#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"

namespace engine {
class RectTransform;
}

namespace vtl {

class Tweener;
struct FlyingObjectData;

// A display that earned things fly to. It pulses when one arrives.
class CurrencyAnimationTarget : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    engine::Event<> VisibilityChangedEvent;
    engine::Event<const FlyingObjectData&> FlyingCurrencyStartedPlayingEvent;
    engine::Event<const FlyingObjectData&> FlyingCurrencyFinishedPlayingEvent;

    void FlyingCurrencyStartedPlaying(const FlyingObjectData& data);
    void FlyingCurrencyFinishedPlaying(const FlyingObjectData& data);

    engine::RectTransform& GetDestination() const { return *_destination; }
    bool ShouldBeVisible() const; // while something is on its way, and until the pulse is over

protected:
    void OnCreated() override;

private:
    void OnPulseFinished(Tweener&) { VisibilityChangedEvent.Raise(); }

    engine::Ref<engine::RectTransform> _destination;
    engine::OptionalRef<Tweener> _tweener;
    int _flyingCurrencyCount = 0;
};

} // namespace vtl
