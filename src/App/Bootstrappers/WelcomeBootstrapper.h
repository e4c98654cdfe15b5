#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Core/Device/GameQuitter.h"

namespace vtl {

// Binds the views of the welcome scene to the model. They work without one too, to tell that the start failed.
class WelcomeBootstrapper : public engine::Component {
protected:
    void OnStart() override;

private:
    GameQuitter _ownGameQuitter; // for when there is no model
};

} // namespace vtl
