#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Balance/BalanceView.h"

namespace vtl {

void AddUIComponents(engine::ComponentRegistry& registry) {
    registry.Add<BalanceView>("BalanceView");
}

} // namespace vtl
