#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

// The tab key moves on to the next field below.
class TabUINavigation : public engine::Component {
public:
    static void TryNavigateDown();

protected:
    void OnUpdate() override;
};

} // namespace vtl
