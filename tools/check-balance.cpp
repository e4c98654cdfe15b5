// Checks the balance that a build made of content/balance and prints every mistake with its file and line.
//
// usage: check-balance BUILT_CONTENT

#include "Definitions/Properties/BalanceCheck.h"
#include "Definitions/Properties/Properties.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/Content.h"
#include "Foundation/Localizations/LoadedLocalizations.h"
#include "Foundation/Localizations/LocalizationCultures.h"

#include <fmt/format.h>

namespace {

// What the sections log while they are built is among the problems already.
class NoLog : public engine::LogOutput {
    void OnMessage(const engine::LogMessage&) override {}
};

int Check(const engine::Content& content) {
    const NoLog noLog;
    std::vector<std::string> places;
    const auto placesText = content.Read("Properties/vtl6.objects.places");
    for (const auto place : engine::Split(placesText, '\n')) {
        places.push_back("content/balance/" + std::string(place));
    }
    const vtl::LocalizationCultures cultures(content, {"en"});
    const vtl::LoadedLocalizations english(content, cultures.GetFallbackCulture());
    const auto problems = vtl::FindBalanceProblems(content.Read(vtl::Properties::PropertiesResourcesPath), places,
                                                   [&](std::string_view key) { return english.Find(key) != nullptr; });
    for (const auto& problem : problems) {
        fmt::print(stderr, "{}\n", problem);
    }
    return problems.empty() ? 0 : 1;
}

} // namespace

int main(int count, char** arguments) {
    if (count != 2) {
        fmt::print(stderr, "usage: check-balance BUILT_CONTENT\n");
        return 2;
    }
    try {
        return Check(engine::Content(arguments[1]));
    } catch (const std::exception& error) {
        fmt::print(stderr, "Failed to check the balance: {}\n", engine::Describe(error));
        return 1;
    }
}
