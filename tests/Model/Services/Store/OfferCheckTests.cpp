/*
 * Runs the offer check over the delivered price list, which must give no problems, and then over
 * copies with one line changed, each of which must name the offer that no longer pays beside
 * another one.
 */
#include "Model/Services/Store/OfferCheck.h"

#include "Definitions/Properties/Properties.h"
#include "Model/Services/Store/IAPCatalog.h"
#include "Support/TestApplication.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <gmock/gmock.h>

namespace {

using testing::HasSubstr;

TEST(OfferCheckTest, NoOfferStandsBesideABetterOne) {
    tests::TestApplication app({.content = VTL_CONTENT});
    const engine::Content& content = app.application.GetContent();
    const std::string products = content.Read(vtl::IAPCatalog::DefaultPricePoints);
    const vtl::Properties balance(content);
    const auto check = [&](const std::string& list) {
        return fmt::format("{}", fmt::join(vtl::FindOfferProblems(list, balance), "\n"));
    };
    EXPECT_EQ(check(products), "");

    // Such offers were in the game once.
    const struct {
        const char *field, *value, *problem;
    } mistakes[] = {
        {"BundleOfferSale_mayorsBundle.properties",
         "game_product_name:mayorsBundle,currencies:Gold=600&Cash=1000000&GoldTreasureChest=1",
         "mayorsBundle costs 14.99, but starter3 costs 9.99 and"},
        {"StarterPack_starter2.dollar", "1.99", "starter1 costs 1.99, but starter2 costs 1.99 and"},
        {"URBOffer_landmark.dollar", "5.99", "landmark costs 5.99, and ferrisWheel may be had for 60 gold"},
    };
    // An equal price is enough to be reported: starter2 drops to the 1.99 that starter1 costs.
    for (const auto& [field, value, problem] : mistakes) {
        // The search includes the line break before the field, so that it matches only at the
        // start of a line, and the 1 steps over it. The field has to be in the list, for a failed
        // search would give 0 and select the first line.
        const auto line = products.find(fmt::format("\n{} = ", field)) + 1;
        std::string list = products;
        list.replace(line, list.find('\n', line) - line, fmt::format("{} = {}", field, value));
        EXPECT_THAT(check(list), HasSubstr(problem)) << field;
    }
}

} // namespace
