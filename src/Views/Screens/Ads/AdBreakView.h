#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class AdProviderPool;

// While an ad covers the game, the game is silent and leaves the back key alone.
class AdBreakView : public engine::Component {
public:
    void Initialize(AdProviderPool& pool, engine::Component& backButtonHandler);

private:
    void OnWatchingAdChanged(bool isWatching);
    void OnDestroyed() override;

    engine::Ref<engine::Component> _backButtonHandler;
    bool _isMuted = false;
};

} // namespace vtl
