#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

// Works only while it is both wanted and on an active object.
class ActivatableBehaviour : public engine::Component {
public:
    bool IsShowing() const { return _isShowing; }
    virtual bool CanShow() const { return true; }

    void Show();
    void Hide();

protected:
    virtual void ShowInternal() = 0;
    virtual void HideInternal() = 0;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool _isShowing = false;
};

} // namespace vtl
