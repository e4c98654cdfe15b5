/*
 * Writes a gameplay event as JSON and leads a game through it. The properties come from a file of
 * lines, which a test can override one by one. StartWith has to come first, since the other
 * methods of the game work on what it started; LoseBundle leaves the game quit, so it must be
 * started again afterwards.
 */
#include "Support/EventGame.h"

#include "Engine/Base/Text.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"

#include <algorithm>
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <sstream>
#include <vector>

namespace tests {
namespace {

// A line without "=" is its own key, because substr then takes all of it.
std::string GetKeyOfLine(const std::string& line) {
    return std::string(engine::Trim(line.substr(0, line.find('='))));
}

} // namespace

std::string ServedEvent::ToJson() const {
    std::vector<std::string> lines;
    std::ifstream file(fmt::format("{}/server/events/{}.txt", VTL_CONTENT, name));
    for (std::string line; std::getline(file, line);) {
        lines.push_back(line);
    }
    std::istringstream more(moreLines);
    for (std::string line; std::getline(more, line);) {
        // Compares keys only, so "a=2" takes the place of "a = 1", while a new key goes to the
        // end.
        const auto same = std::ranges::find(lines, GetKeyOfLine(line), GetKeyOfLine);
        (same == lines.end() ? lines.emplace_back() : *same) = line;
    }
    for (std::string& line : lines) {
        // Puts the line in quotes and escapes those inside it, which makes it a JSON string.
        line = fmt::format("{:?}", line);
    }
    return fmt::format(R"({{"id": {}, "event_type": "{}", "start": {}, "end": {}, "pre_start_days": 3, )"
                       R"("cancelled": {}, "content_asset_key": "{}", "properties": [{}]}})",
                       id, type, start, end, isCancelled, name, engine::Join(lines, ", "));
}

void EventGame::StartWith(const ServedEvent& event, double secondsAway) {
    // Must come before the start, so that the game finds the event when it first asks.
    SetEvents(event.ToJson());
    Start(secondsAway);
    Wait(2);
}

vtl::EventIslandEventBase& EventGame::GetIslandEvent() const {
    for (const auto* manager : model->GetGame()->FindAll<vtl::EventIslandEventManagerBase>()) {
        if (manager->GetCurrentEvent()) {
            return *manager->GetCurrentEvent();
        }
    }
    throw engine::Error("No event with an island runs");
}

void EventGame::LoseBundle(const ServedEvent& event) {
    Quit();
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder.GetPath())) {
        // Compares only the beginning, so the name "mars" also hits a file called "mars2".
        if (file.is_regular_file() && file.path().filename().string().starts_with(event.name)) {
            std::ofstream(file.path()) << "damaged";
        }
    }
    server.SetFault("/content", vtl::server::Fault::Refusing);
}

std::function<void(std::int64_t)> EventGame::BuyWithoutGold(const std::function<void()>& purchase) const {
    using namespace vtl;
    auto& balance = Get<Balance>();
    balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::Unknown, {});
    purchase();
    const auto popup = Get<PopupManager>().GetTopPopupRequest();
    // Taken while the popup is still there. The cast throws if another kind of popup is on top.
    const auto tryAgain = dynamic_cast<NotEnoughCurrencyPopupRequest&>(*popup).TakePurchasedExtraCallback();
    Get<PopupManager>().ClosePopup(popup, true);
    // Holds the balance by reference, so it must be called while this game still runs.
    return [&balance, tryAgain](std::int64_t gold) {
        balance.EarnCurrencies(Currency::GoldCurrency(gold), CurrenciesEarnedReason::UnitTest, {});
        tryAgain();
    };
}

} // namespace tests
