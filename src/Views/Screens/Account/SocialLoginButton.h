/*
 * Declares a component that mirrors a login manager on a button: the manager holds the state, and
 * this class only reads it and passes clicks on.
 */
#pragma once

#include "Engine/Scene/Component.h"

#include <memory>

namespace engine {
struct Sprite;
}

namespace vtl {

class SocialLoginManager;
class VTLButton;

// Signs the player in, or out.
class SocialLoginButton : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(Component, OnClicked)

    void Initialize(SocialLoginManager& socialLoginManager);
    void UpdateContent();

private:
    void OnClicked();

    engine::Ref<VTLButton> _button;
    std::shared_ptr<const engine::Sprite> _loggedInSprite, _loggedOutSprite;
    // Null until Initialize(), so neither UpdateContent() nor a click may come earlier.
    engine::Ref<SocialLoginManager> _socialLoginManager;
};

} // namespace vtl
