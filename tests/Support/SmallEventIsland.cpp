/*
 * Sets up a small event island from test data within a running game. The balance text is put
 * together and parsed into properties, the currencies are registered with the game, and a ground
 * is built over storage that this object keeps. Reload saves the ground into that storage and
 * builds another from it, so references into the old ground end there. Buy, Build and Lay act on
 * the present ground, while WriteContent prepares a content folder with a map and traffic settings
 * of its own.
 */
#include "Support/SmallEventIsland.h"

#include "Definitions/Properties/Properties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildBuildingParameters.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"
#include "Model/World/Roads/RoadSelectionPopupRequest.h"
#include "Storage/Properties/PropertiesFileParser.h"

#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>

namespace tests {
namespace {

using namespace vtl;

std::string ReadWholeFile(const std::string& path) {
    // A file that can't be opened gives an empty text and no error.
    return (std::ostringstream() << std::ifstream(path).rdbuf()).str();
}

// Each building is one tile large, looks like one of the city, and takes a minute.
std::string DescribeBuildings() {
    constexpr std::pair<const char*, const char*> Looks[] = {
        {"hut", "cottage"},  {"stall", "bakery"},  {"mine", "flowerShop"}, {"statue", "lighthouse"},
        {"plant", "school"}, {"pump", "fountain"}, {"dome", "playground"}};
    std::string lines;
    for (const auto& [kind, look] : Looks) {
        // {0} is the kind and {1} its look, so the first pair begins with "hut.templateName =
        // cottage".
        lines += fmt::format("{0}.templateName = {1}\n{0}.blocksX = 1\n{0}.blocksY = 1\n{0}.surface = AnyTypeOfLand\n"
                             "{0}.rarity = Common\n{0}.constructionDurationSeconds = 60\n"
                             "{0}.demolishDurationSeconds = 10\n",
                             kind, look);
    }
    return lines;
}

} // namespace

SmallEventIsland::SmallEventIsland(Game& game, GameContext mode, const std::string& changes)
    : properties(ReadBalance(game, mode, changes)),
      _game(game) {
    // The event's currencies are registered before the first of them are earned.
    game.Get<Balance>().RegisterEventCurrenciesSource(*this);
    game.Get<Balance>().EarnCurrencies(
        {Currency(properties->props.cashCurrencyType, 1000), Currency(properties->props.craneCurrencyType, 1)},
        CurrenciesEarnedReason::UnitTest, mode);
    // There is no ground yet, so this skips the saving half and only builds one.
    Reload();
}

SmallEventIsland::~SmallEventIsland() {
    _game.Get<PopupManager>().OnViewDestroyed();
    ground->Release();
    // The game lives on after this object, so its balance must not keep it as a source.
    _game.Get<Balance>().DeregisterEventCurrenciesSource(*this);
}

std::unique_ptr<EventIslandEventBaseProperties> SmallEventIsland::ReadBalance(const Game& game, GameContext mode,
                                                                              const std::string& changes) {
    const EventIslandEventProps& props = GetEventIslandEventProps(mode);
    // The changes are added before the replacing, so they can use CASH and "event." too. The
    // latter counts only at the beginning of a line, and DescribeBuildings ends with a line break,
    // so the first line of the changes is included.
    std::string text = ReadWholeFile(VTL_TEST_DATA "/event-island/balance.txt") + DescribeBuildings() + changes;
    text = std::regex_replace(text, std::regex("CASH"), engine::ToText(props.cashCurrencyType));
    text = std::regex_replace(text, std::regex("\nevent\\."), fmt::format("\n{}.", props.sectionKey));
    return std::make_unique<EventIslandEventBaseProperties>(*PropertiesFileParser::ParsePropertyFileFormat(text),
                                                            game.Get<Properties>(), props);
}

std::string SmallEventIsland::WriteContent(const std::string& folder) {
    namespace files = std::filesystem;
    for (const std::string part : {"", "/islands", "/settings"}) {
        // The folder itself comes first and must be empty or absent, as remove throws on a full
        // one. That round links "islands" and "settings" as a whole; the next rounds swap each
        // link for a real folder with links to its files, so that single files can be replaced.
        files::remove(folder + part);
        files::create_directory(folder + part);
        for (const auto& entry : files::directory_iterator(VTL_CONTENT + part)) {
            files::create_symlink(entry, (folder + part) / entry.path().filename());
        }
    }
    const auto replace = [&](const std::string& name, const std::string& text) {
        // Without this the stream would write through the link into the real content.
        files::remove(folder + name);
        std::ofstream(folder + name) << text;
    };
    replace("/islands/EventIsland01.txt", ReadWholeFile(VTL_TEST_DATA "/event-island/island.txt"));
    const std::string traffic = ReadWholeFile(folder + "/settings/traffic.xml");
    // The text is cut at its last connections element, and the new element comes with the closing
    // tag that the cut took away.
    replace("/settings/traffic.xml",
            traffic.substr(0, traffic.rfind("<connections")) +
                R"(<connections><connection building="fountain" roadType="Tunnel" moveDirection="NW, SE"/>
                                    <connection building="playground" roadType="Tunnel" moveDirection="NW, SE"/></connections></traffic>)");
    return folder;
}

void SmallEventIsland::Reload() {
    if (ground) {
        ground->Serialize();
        ground->Release();
        // Cleared before the next ground is made, so that two grounds never share the storage.
        ground = nullptr;
    }
    ground =
        std::make_unique<EventIslandGround>(storage, *properties, runner, EventIslandGround::Dependencies::Of(_game));
}

const EventIslandBuildingProperties& SmallEventIsland::GetKind(std::string_view kind) const {
    const auto* found = properties->buildings.GetBuildingProperties(kind);
    return found ? *found : throw engine::Error(fmt::format("There is no building '{}'.", kind));
}

AnyBuilding* SmallEventIsland::Buy(std::string_view baseKey, GridIndex place) const {
    const auto& kind = GetKind(baseKey);
    GetIsland().BuyBuilding(kind, {place, kind.size},
                            {.cost = kind.baseConstructionCost, .buildingObtainSource = kind.GetShopObtainSource()},
                            {});
    // The purchase's own result isn't used; the answer is what stands on the grid afterwards.
    return GetIsland().GetIsometricGrid().GetGridObject<AnyBuilding>(place);
}

AnyBuilding& SmallEventIsland::Build(std::string_view baseKey, GridIndex place) const {
    const auto& kind = GetKind(baseKey);
    // The price is zero, so unlike Buy this leaves the money that a test counts as it was.
    GetIsland().BuyBuilding(kind, {place, kind.size}, {.cost = Currency::CashCurrency(0), .instant = true}, {});
    At(place).FinishConstruction(false);
    return At(place);
}

void SmallEventIsland::Lay(RoadType type, GridIndex from, GridIndex to) const {
    const auto process = GetIsland().GetRoadBuilder().StartProcess(type);
    process->SetRoadType(type);
    for (GridIndex tile = from;; tile = tile.GetNeighbour(tile.GetSingleMoveDirection(to))) {
        process->PlaceRoad(tile, false, type == RoadType::None);
        // Tested after placing, so both ends get a road: from (2,3) to (4,3) makes three tiles,
        // and equal ends make one.
        if (tile == to) {
            break;
        }
    }
    process->ApplyRoads();
    // No road selection popup may stay behind to get in the way of the test.
    _game.Get<PopupManager>().RemovePopupRequestsOfType<RoadSelectionPopupRequest>(true);
}

} // namespace tests
