/*
 * Matches what a player did, noted by event id, with the rounds that the server's calendar
 * reports. The notes fill one map of events, which the two queries read: TakeEnded hands out the
 * rounds of the stretch since its previous call, and FindUnplayedNumbers looks at the calendar as
 * a whole. A round without any note counts as unplayed in both.
 */
#include "Support/CalendarDiary.h"

#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "server/LiveOpsEndpoints.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace tests {
namespace {

using vtl::LiveOpsEventType;

constexpr int DaysOfANewcomer = 3, DaysOfTheCalendar = 56;

// For money; and an island takes days of saving.
constexpr LiveOpsEventType OnlyOffered[] = {LiveOpsEventType::SingleIAP,       LiveOpsEventType::MultiCurrencyIAP,
                                            LiveOpsEventType::NoAdsSale,       LiveOpsEventType::BuildingPackSale,
                                            LiveOpsEventType::BundleOfferSale, LiveOpsEventType::BuildingOfferSale,
                                            LiveOpsEventType::URBOfferSale,    LiveOpsEventType::Island};

std::int64_t ToWholeSeconds(engine::DateTime time) {
    return std::int64_t(time.GetUnixSeconds());
}

} // namespace

bool PlayedEvent::IsPlayed() const {
    // A sold out sale counts by itself, even without progress. Otherwise progress is a must, and a
    // reward too unless the type is in OnlyOffered.
    return isSoldOut || (!progress.empty() && (!rewards.empty() || std::ranges::count(OnlyOffered, type) > 0));
}

std::string PlayedEvent::Describe() const {
    std::string text = fmt::format("no. {}{}", number, isSoldOut ? ", sold out" : "");
    if (!progress.empty()) {
        text += fmt::format(", {}: {}", engine::ToText(type), progress);
    }
    for (const auto& [what, amount] : rewards) {
        text += fmt::format("; {} {}", amount, what);
    }
    return text;
}

void CalendarDiary::NoteProgress(const vtl::LiveOpsEvent& event, std::string progress) {
    PlayedEvent& played = _events[event.GetId()];
    played.type = event.GetLiveOpsEventType();
    played.progress = std::move(progress);
    _latestIds[played.type] = event.GetId();
}

void CalendarDiary::NoteSoldOut(const vtl::LiveOpsEvent& event) {
    _events[event.GetId()].isSoldOut = true;
}

void CalendarDiary::NoteReward(LiveOpsEventType type, const std::string& what, std::int64_t amount) {
    // A reward is dropped if no progress was noted for its type before, and so is an amount of
    // zero or less.
    if (const auto latest = _latestIds.find(type); latest != _latestIds.end() && amount > 0) {
        _events[latest->second].rewards[what] += amount;
    }
}

std::vector<PlayedEvent> CalendarDiary::TakeEnded(engine::DateTime now) {
    const std::int64_t first = ToWholeSeconds(_firstMidnight.AddDays(DaysOfANewcomer)), until = ToWholeSeconds(now);
    // The exchange reads the end of the previous call and stores the new one, so the next call
    // goes on where this one stopped.
    const std::int64_t from = std::max(first, std::exchange(_takenUntil, until));
    std::vector<PlayedEvent> ended;
    for (const auto& round : vtl::server::FindEventTimes(_server, from, until)) {
        // With a first midnight at 0, first is 259200: a round begun on the second day is left
        // out, however late it ends.
        if (round.start >= first && round.start + round.duration <= until) {
            // The brackets make an empty entry for a round nobody noted, so it comes out as
            // unplayed. Only the copy gets the number.
            ended.emplace_back(_events[round.id]).number = round.GetNumber();
        }
    }
    return ended;
}

std::set<int> CalendarDiary::FindUnplayedNumbers() const {
    const std::int64_t from = ToWholeSeconds(_firstMidnight);
    const std::int64_t until = std::max(_takenUntil, ToWholeSeconds(_firstMidnight.AddDays(DaysOfTheCalendar)));
    std::set<int> unplayed, played;
    for (const auto& round : vtl::server::FindEventTimes(_server, from, until)) {
        const auto event = _events.find(round.id);
        (event != _events.end() && event->second.IsPlayed() ? played : unplayed).insert(round.GetNumber());
    }
    // A number may belong to several rounds, and one that was played is enough to clear it.
    std::erase_if(unplayed, [&](int number) { return played.contains(number); });
    return unplayed;
}

} // namespace tests
