#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"

namespace vtl {

class Timing;

// The switch of something costly to draw, which goes off for a while on a device that is too slow for it.
class PerformanceListener : public IStorable {
public:
    PerformanceListener(StorageDictionary storage, const Timing& timing);
    StorageDictionary Serialize() override;

    engine::Event<bool> FeatureToggledEvent;

    bool IsFeatureActive() const { return _isFeatureActive; }
    bool IsOnCooldown() const; // it has to stay off

    void DisableFeature(double cooldownSeconds);
    void EnableFeature() { Toggle(true, 0); }

private:
    void Toggle(bool active, double cooldownTime);

    StorageDictionary _storage;
    const Timing& _timing;
    bool _isFeatureActive;
    double _cooldownTime; // on the game clock
};

} // namespace vtl
