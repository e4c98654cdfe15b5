#include "Views/UI/Components.h"

#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Balance/BalanceView.h"
#include "Views/Screens/Start/StartScreen.h"

namespace vtl {

void AddUIComponents(engine::ComponentRegistry& registry) {
    registry.Add<BalanceView>("BalanceView");
    registry.Add<StartScreen>("StartScreen");
}

} // namespace vtl
