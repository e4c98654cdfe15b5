#pragma once

#include "Definitions/Tutorials/TutorialType.h"
#include "Foundation/Currencies/Currencies.h"

#include <map>
#include <string>
#include <vector>

namespace tests {

// One day of a simulated player: what happened, and how the city stood in the evening.
struct DiaryDay {
    int number = 0; // from 1
    int level = 0, islands = 0, buildings = 0, inWarehouse = 0;
    int worksBegun = 0; // buildings, upgrades, land and islands
    int openQuests = 0;
    vtl::Currencies wallet, earned;
    std::map<vtl::CurrenciesEarnedReason, vtl::Currencies> sources;
    std::int64_t dearestGoal = 0;                    // in cash, of all that is on sale
    std::vector<std::vector<std::string>> greetings; // the popups at the beginning of each visit
    std::map<vtl::TutorialType, int> tutorials;
    std::map<std::string, std::string> events; // in which the player took part, and how far they are
    std::vector<std::string> errors;

    static std::string GetTableHead();
    std::string GetTableRow() const;
    std::string Describe() const; // what the row leaves out

    // What must not be on any day: errors in the log, nothing to do, riches without a use, a crowd of popups.
    std::vector<std::string> FindFlaws() const;
};

} // namespace tests
