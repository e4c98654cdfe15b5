#pragma once

#include "Definitions/Tutorials/TutorialType.h"
#include "Foundation/Currencies/Currencies.h"
#include "Support/CalendarDiary.h"

#include <map>
#include <string>
#include <vector>

namespace tests {

// One day of a simulated player: what happened, and how the city stood in the evening.
struct DiaryDay {
    int number = 0;          // from 1
    bool isOneOfFew = false; // on others the player stayed away, so events and earnings aren't judged
    int level = 0, islands = 0, buildings = 0;
    int worksBegun = 0; // buildings, upgrades, land and islands
    int openQuests = 0;
    bool hasWonAll = false; // the last level and the last island
    vtl::Currencies wallet, earned;
    vtl::Currencies earnedInAWeek; // this day and the six before
    std::map<vtl::CurrenciesEarnedReason, vtl::Currencies> sources;
    std::map<vtl::CurrenciesSpentReason, vtl::Currencies> purposes;
    vtl::Currencies onSale; // the prices of all that there is to buy, each thing once
    double goldForCash = 0; // by the shops' conversion
    std::vector<std::string> warehouse;
    std::vector<std::vector<std::string>> greetings; // the popups at the beginning of each visit
    std::map<vtl::TutorialType, int> tutorials;
    std::map<vtl::TutorialType, int> lessonSteps; // the most in a row, until something was built
    std::map<std::string, int> deals;             // with the trader, for keys, for videos and so on
    std::vector<PlayedEvent> endedEvents;
    std::vector<std::string> errors;

    static std::string GetTableHead();
    std::string GetTableRow() const;
    std::string Describe() const; // what the row leaves out

    // What must not be on any day: errors in the log, nothing to do, an event that passed unplayed, more of a currency
    // than there is to buy, a crowd of popups.
    std::vector<std::string> FindFlaws() const;
};

} // namespace tests
