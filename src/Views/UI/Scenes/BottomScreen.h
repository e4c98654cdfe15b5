#pragma once

#include "Engine/Scene/Component.h"
#include "Model/Core/Analytics/ScreenView.h"

#include <string>

namespace vtl {

// Gives its scene a name in the trail of screens.
class BottomScreen : public engine::Component {
public:
    FIELDS(Component, _screenName)

protected:
    void OnStart() override { ScreenView::SetBottomScreenView(_screenName); }
    void OnDestroyed() override { ScreenView::RemoveBottomScreenView(_screenName); }

private:
    std::string _screenName;
};

} // namespace vtl
