/*
 * Registers the flight components under the names that templates use as tags, so these strings and
 * the templates must agree.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"

namespace vtl {

void AddFlightsComponents(engine::ComponentRegistry& registry) {
    registry.Add<CurrencyAnimationSource>("CurrencyAnimationSource");
    registry.Add<CurrencyAnimatorTargetFinder>("CurrencyAnimatorTargetFinder");
}

} // namespace vtl
