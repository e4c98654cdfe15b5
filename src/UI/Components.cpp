/*
 * Registers the balance view and the start screen under the names by which templates refer to
 * them.
 */
#include "UI/Components.h"

#include "Engine/Scene/TemplateLibrary.h"
#include "UI/Balance/BalanceView.h"
#include "UI/Start/StartScreen.h"

namespace vtl {

void AddUIComponents(engine::ComponentRegistry& registry) {
    registry.Add<BalanceView>("BalanceView");
    registry.Add<StartScreen>("StartScreen");
}

} // namespace vtl
