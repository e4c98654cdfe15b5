#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class Properties;

// Finds offers for real money that something beside them makes pointless: one that brings as much for no more, or the
// same landmark for gold. One line of text for each. The list of products is what PricePoints reads.
std::vector<std::string> FindOfferProblems(std::string_view pricePoints, const Properties& balance);

} // namespace vtl
