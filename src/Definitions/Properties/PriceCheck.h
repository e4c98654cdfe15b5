#pragma once

#include "Foundation/Currencies/Currencies.h"

#include <map>
#include <string>
#include <vector>

namespace vtl {

class Properties;
struct RewardedAdsProperties;

// What currencies are worth in gold to whoever opens chests with them: the gold that those hold for certain. Shovels
// turn into gold once nothing is left to dig up.
class GoldWorth {
public:
    explicit GoldWorth(const Properties& balance);

    double Get(const Currencies& currencies) const;

private:
    std::map<CurrencyType, double> _worth; // of one
};

// Finds the ways round: prices that pay back more than they take, or less than the same thing costs elsewhere. One
// line of text for each.
std::vector<std::string> FindPriceProblems(const Properties& balance);

// Nothing if these ads, each of which halves a wait, leave a long wait long.
std::vector<std::string> FindHalvingProblems(const RewardedAdsProperties& ads);

} // namespace vtl
