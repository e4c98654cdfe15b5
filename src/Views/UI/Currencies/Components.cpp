/*
 * Enters the currency components in a registry, each under a string that repeats its class name.
 * The function holds nothing itself; its only effect is on the registry it is given.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Currencies/CurrencyAmountView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"

namespace vtl {

void AddCurrenciesComponents(engine::ComponentRegistry& registry) {
    // The compiler checks the class but not the string, so a misspelt string still builds, and
    // renaming a class leaves its string as it was.
    registry.Add<CurrencyView>("CurrencyView");
    registry.Add<BalanceCurrencyView>("BalanceCurrencyView");
    registry.Add<ComparisonCurrencyViews>("ComparisonCurrencyViews");
    registry.Add<MissingCurrencyView>("MissingCurrencyView");
    // Only three headers serve this whole list, so most of its classes have no header of their own
    // name.
    registry.Add<CurrencyAmountView>("CurrencyAmountView");
    registry.Add<AnimatedCurrencyAmountView>("AnimatedCurrencyAmountView");
    registry.Add<CurrencyAmountStrikethroughView>("CurrencyAmountStrikethroughView");
    registry.Add<CurrencyIconView>("CurrencyIconView");
    registry.Add<CurrencySizeView>("CurrencySizeView");
    registry.Add<ButtonCurrencyViewComponent>("ButtonCurrencyViewComponent");
    registry.Add<CurrencyBackgroundView>("CurrencyBackgroundView");
    registry.Add<CurrencyViewFrameComponent>("CurrencyViewFrameComponent");
    registry.Add<CurrencyNameView>("CurrencyNameView");
    registry.Add<TemporaryCraneDurationViewComponent>("TemporaryCraneDurationViewComponent");
    registry.Add<VisibilityCurrencyViewComponent>("VisibilityCurrencyViewComponent");
    registry.Add<CurrencyButton>("CurrencyButton");
    registry.Add<CurrencySaleButton>("CurrencySaleButton");
}

} // namespace vtl
