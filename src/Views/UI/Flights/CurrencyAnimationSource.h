#pragma once

#include "Engine/Base/Ref.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/CurrencyEnums.h"

namespace vtl {

// What an object of the model earns takes off from here: from a place in the interface (RawPosition), at pixels of the
// screen, or on the island.
class CurrencyAnimationSource : public engine::Component {
public:
    FIELDS(engine::Component, _positionType)

    // With the object that the model names as `earnSource`.
    void Initialize(engine::Ref<engine::Subscriber> animationSource);
    void Initialize(engine::Subscriber& animationSource) { Initialize(&animationSource); }
    void Deinitialize();

    const engine::Subscriber* GetAnimationSource() const { return _animationSource.Get(); }
    CurrencyAnimPositionType GetPositionType() const { return _positionType; }

protected:
    void OnDestroyed() override { Deinitialize(); }

private:
    CurrencyAnimPositionType _positionType = CurrencyAnimPositionType::RawPosition;
    engine::Ref<engine::Subscriber> _animationSource;
    const engine::Subscriber* _registeredFor = nullptr; // which may be gone by now
};

} // namespace vtl
