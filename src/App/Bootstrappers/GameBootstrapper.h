#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

// Binds every view of the game scene to the running game, so that no view looks for the model itself.
class GameBootstrapper : public engine::Component {
protected:
    void OnStart() override;
};

} // namespace vtl
