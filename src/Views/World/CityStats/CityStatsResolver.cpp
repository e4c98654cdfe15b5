/*
 * Turns the need that CityNeed::Find reports into either a text or an animation leading to help.
 * Both functions start from the same lookup, so for the same state of the city the text and the
 * help rest on the same need.
 */
#include "Views/World/CityStats/CityStatsResolver.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/World/ShowMe/CityNeed.h"

namespace vtl::CityStatsResolver {

LocalizedString GetWarningDescription(Game& game, const ICityStats& stats, GameContext context, BuildingType type) {
    const CityNeed need = CityNeed::Find(game, stats, context, type);
    const auto [cause, remedy] = need;
    // Repair comes before the cause, so damaged buildings give the same text whichever figure is
    // low.
    if (remedy == CityRemedy::Repair) {
        return Localization::Key("some_buildings_need_your_attention");
    }
    // With nothing left to build, the advice to build more below would be pointless.
    if (remedy == CityRemedy::Build && !need.FindRemedy(game, context)) {
        return Localization::Key("built_all_there_is");
    }
    switch (cause) {
    case BuildingType::Community:
        return Localization::Key("increase_happiness_attract_citizens");
    case BuildingType::Commercial:
        // Commercial with Time gives "workers_are_coming", with Build
        // "need_more_jobs_description".
        return Localization::Key(remedy == CityRemedy::Time ? "workers_are_coming" : "need_more_jobs_description");
    case BuildingType::Residential:
        return Localization::Key(remedy == CityRemedy::Time ? "people_are_moving_in" : "increase_population_fill_jobs");
    default:
        engine::Log::Error("Failed to resolve city stats warning description for {}", engine::ToText(type));
        return Localization::Key("unknown");
    }
}

AnimationBuilder TryResolveCityStatsWarning(Game& game, const ICityStats& stats, GameContext context,
                                            BuildingType type) {
    const auto remedy = CityNeed::Find(game, stats, context, type).FindRemedy(game, context);
    // Without a remedy the builder is empty, which the tooltip's button handler tests for.
    return remedy ? remedy->Show() : AnimationBuilder();
}

} // namespace vtl::CityStatsResolver
