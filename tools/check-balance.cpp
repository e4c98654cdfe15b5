// Checks the balance that a build made of content/balance, and the lines of content/server/events, and prints every
// mistake with its file and line, and every price that opens a way round.
//
// usage: check-balance BUILT_CONTENT

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Properties/BalanceCheck.h"
#include "Definitions/Properties/PriceCheck.h"
#include "Definitions/Properties/Properties.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/Content.h"
#include "Engine/Platform/ContentBundle.h"
#include "Engine/Platform/TemporaryFolder.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Localizations/LoadedLocalizations.h"
#include "Foundation/Localizations/LocalizationCultures.h"
#include "Model/EventIslands/Events/EventWares.h"
#include "Model/Services/Store/IAPCatalog.h"
#include "Model/Services/Store/OfferCheck.h"
#include "Model/Session/Rows/LiveOpsRows.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

namespace {

using Lines = std::vector<std::string>;

// What the sections log while they are built is among the problems already.
class NoLog : public engine::LogOutput {
    void OnMessage(const engine::LogMessage&) override {}
};

// Leaves out empty lines, such as the one after a final line break, and puts the prefix before the
// rest: "a\n\nb\n" with prefix "p/" gives "p/a" and "p/b". The text is kept in a variable so that
// it outlasts the loop over its pieces.
Lines ReadLines(const engine::Content& content, const std::string& path, const std::string& prefix = {}) {
    Lines lines;
    const auto text = content.Read(path);
    for (const auto line : engine::Split(text, '\n')) {
        if (!line.empty()) {
            lines.push_back(prefix + std::string(line));
        }
    }
    return lines;
}

// Works on the raw text of the balance and not on built Properties, so mistakes can be listed
// before anything is built from them. The places lead from the built objects back to the source
// files.
Lines CheckBalance(const engine::Content& content) {
    const vtl::LocalizationCultures cultures(content, {"en"});
    const vtl::LoadedLocalizations english(content, cultures.GetFallbackCulture());
    return vtl::FindBalanceProblems(content.Read(vtl::Properties::PropertiesResourcesPath),
                                    ReadLines(content, "Properties/vtl6.objects.places", "content/balance/"),
                                    [&](std::string_view key) { return english.Find(key) != nullptr; });
}

// Looks for the template that each building kind names. The message points to the list of
// pictures, where the missing line belongs, and not to the built file.
Lines CheckPictures(const engine::Content& content, const vtl::Properties& main) {
    Lines problems;
    for (const auto* kind : main.Get<vtl::BuildingPropertiesList>().GetAllBuildingProperties()) {
        if (!content.Exists("templates/buildings/" + kind->templateName + ".xml")) {
            problems.push_back(fmt::format("content/art/buildings.txt: There is no line for '{}'.", kind->baseKey));
        }
    }
    return problems;
}

Lines CheckEvent(const engine::Content& content, const vtl::Properties& main, const std::string& file,
                 std::string_view type) {
    const auto kinds = vtl::GetLiveOpsEventKinds();
    const auto kind = std::ranges::find(kinds, type, &vtl::LiveOpsEventKind::name);
    // A kind that has no check for its lines is treated like an unknown one: the lines have no
    // reader.
    if (kind == kinds.end() || !kind->checkLines) {
        return {"No event of the calendar reads these lines."};
    }
    // Filled from inside the callback and added after the other problems. If checkLines throws,
    // the prices are not looked at, since they need lines that can be read.
    Lines prices;
    Lines problems =
        vtl::FindEventProblems(content.Read("server/events/" + file),
                               ReadLines(content, "server/events/" + file + ".places", "content/server/events/"),
                               [&](const vtl::PropertyDictionary& root) {
                                   kind->checkLines(root, main);
                                   prices = vtl::FindEventPriceProblems(type, root, main);
                               });
    std::ranges::move(prices, std::back_inserter(problems));
    return problems;
}

// Events share files, so each of their problems begins with the one that was being read.
Lines CheckPicturesAndEvents(engine::Content& content) {
    // Built once and shared by the checks below, which is why CheckBalance has to find nothing
    // first.
    const vtl::Properties main(content);
    Lines problems = CheckPictures(content, main);
    std::ranges::move(vtl::FindPriceProblems(main), std::back_inserter(problems));
    std::ranges::move(vtl::FindOfferProblems(content.Read(vtl::IAPCatalog::DefaultPricePoints), main),
                      std::back_inserter(problems));
    // A line has at least three fields: file, event type and bundle, as in "a.txt,sale,". An empty
    // third field means no bundle; a missing one makes at() throw, which ends the whole run.
    for (const std::string& line : ReadLines(content, "server/events/uses")) {
        const auto fields = engine::Split(line, ',');
        const std::string file(fields.at(0)), bundleName(fields.at(2));
        std::shared_ptr<engine::ContentBundle> bundle; // brings the templates of its buildings
        if (!bundleName.empty()) {
            bundle = std::make_shared<engine::ContentBundle>(bundleName,
                                                             content.Read("server/bundles/" + bundleName + ".zip"), 0);
            content.Add(bundle);
        }
        for (const std::string& problem : CheckEvent(content, main, file, fields.at(1))) {
            problems.push_back(fmt::format("{}: {}", file, problem));
        }
        // Taken out again so that the next event cannot find templates that only this bundle
        // brings.
        if (bundle) {
            content.Remove(*bundle);
        }
    }
    return problems;
}

// The order of these objects matters: the log is silenced before the application starts, and the
// temporary folder outlives the application that keeps its files there.
int Check(const std::string& contentFolder) {
    const NoLog noLog;
    const engine::TemporaryFolder data;
    engine::Application application({.clock = std::make_unique<engine::SystemClock>(),
                                     .files = std::make_unique<engine::DiskFiles>(data.GetPath(), data.GetPath()),
                                     .device = std::make_unique<engine::DesktopDevice>(),
                                     .contentFolder = contentFolder}); // the balance names products, templates, islands
    Lines problems = CheckBalance(application.GetContent());
    if (problems.empty()) { // they build on it
        problems = CheckPicturesAndEvents(application.GetContent());
    }
    for (const auto& problem : problems) {
        fmt::print(stderr, "{}\n", problem);
    }
    return problems.empty() ? 0 : 1;
}

} // namespace

int main(int count, char** arguments) {
    // An argument that begins with a dash is taken for an option, and there are none, so it prints
    // the usage. The exit code is 2 for a wrong call, 1 for problems or a failure and 0 when
    // nothing was found, so a build can stop on it.
    if (count != 2 || *arguments[1] == '-') {
        fmt::print(stderr, "usage: check-balance BUILT_CONTENT\n");
        return 2;
    }
    try {
        return Check(arguments[1]);
    } catch (const std::exception& error) {
        fmt::print(stderr, "Failed to check the balance: {}\n", engine::Describe(error));
        return 1;
    }
}
