/*
 * Compares what popups say about buildings and prices with what the game then does. The fixture
 * reads figures from the open popup, finds entries of the catalogue and starts the sales. The
 * first test follows buildings from the warehouse to the finished house and checks reward and
 * housing; the others go through store products, through a table of popups before and during the
 * sales, and through prices whose sale has just ended. Currency is measured as the difference
 * between balances before and after a tap, so nothing else may earn or spend in between.
 */
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Features/Citydex/CitydexManager.h"
#include "Model/Features/KeyDeals/KeyDealsManager.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/ServedEventIsland.h"
#include "Views/Screens/Buildings/BuildingPropertyLinesLayout.h"
#include "Views/Screens/Shop/ShopScreenTest.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyView.h"

#include <tuple>

namespace vtl {
namespace {

using Request = std::shared_ptr<PopupRequest>;

// What popups say about buildings and prices, and what happens then.
class PromisesTest : public tests::ShopScreenTest {
protected:
    // A figure in the popup that is open, or nothing.
    std::string Read(BuildingProperty property) const {
        std::vector<BuildingPropertyLineView*> lines;
        screen.Find<BuildingPropertyLinesLayout>("propertyLines").GetObject().CollectComponents(lines);
        for (const auto* line : lines) {
            // Lines that are not in use may still be among the collected ones, perhaps with an old
            // amount, so inactive ones are skipped.
            if (line->GetObject().IsActiveInHierarchy() && line->GetBuildingProperty() == property) {
                return line->GetObject().Find("amount")->GetComponentInChildren<engine::UIText>()->GetText();
            }
        }
        // An empty text means that the popup doesn't mention the property at all, which the tests
        // expect where no reward is due.
        return "";
    }
    // Entries are matched by the address of their properties, and the first hit over all pages is
    // taken.
    Request FindInCatalogue(std::string_view kind) const {
        for (const auto& page : Get<CitydexManager>().GetAllCategories()) {
            for (const CitydexBuilding& entry : page->GetBuildings()) {
                if (&entry.GetBuildingProperties() == &GetKind(kind)) {
                    return std::make_shared<CitydexBuildingPopupRequest>(entry, entry.GetSuggestedVariation());
                }
            }
        }
        // Throwing ends the test with the name of the kind, where a null request would fail later
        // and say less.
        throw engine::Error("The catalogue has no " + std::string(kind));
    }
    // Starts the sales for homes and shops, for upgrades and for land. They stay active until the
    // clock passes their end, so a test that needs full prices has to read them first.
    void StartSales() {
        for (const char* type : {"residential", "commercial"}) {
            StartEvent(fmt::format(R"("event_type": "BuildingSaleEvent", "building_type": "{}",
                                      "building_cost_type": "CashAndGold", "discount_type": "All",
                                      "discount_multiplier": 0.5)",
                                   type));
        }
        StartEvent(R"("event_type": "UpgradeSaleEvent", "building_type": "CashAndGoldAndLandmark",
                      "discount_type": "All", "discount_multiplier": 0.5)");
        // No multiplier is given here; the price table below expects land to fall from 400 to 200.
        StartEvent(R"("event_type": "ExpansionSaleEvent", "discount_type": "Cash")");
    }

    // Members are initialized after the base class, so the game that Get asks is already there.
    BuildingWarehouseManager& warehouse = Get<BuildingWarehouseManager>();
};

TEST_F(PromisesTest, ABuildingBringsWhatItsPopupsSaidHoweverItWasObtained) {
    game->ReachLevel(12);
    // One row per origin, with the figures as text because they are compared with the popup. The
    // cottage has 8 people at level 0 and 11 at level 1, and an empty reward means that no such
    // line is shown.
    const struct {
        BuildingObtainSource source;
        bool isNew;
        int level;
        const char *reward, *people;
    } cases[] = {{BuildingObtainSource::Chest, true, 0, "4", "8"},
                 {BuildingObtainSource::BuildingOffer, true, 0, "4", "8"},
                 {BuildingObtainSource::StartingCurrencies, true, 0, "", "8"},
                 {BuildingObtainSource::ShopCash, false, 1, "", "11"}};
    for (const auto& [source, isNew, level, reward, people] : cases) {
        SCOPED_TRACE(engine::ToText(source));
        warehouse.SaveBuilding(GetKind("cottage"), 0, level, isNew, source);
        const auto entry = warehouse.FindBuilding("cottage", isNew);
        // The building is described in two places, the warehouse and the catalogue, and both must
        // give the same figures for it.
        for (const Request& request :
             {Request(std::make_shared<WarehouseBuildingPopupRequest>(entry, warehouse)), FindInCatalogue("cottage")}) {
            screen.Open(request);
            EXPECT_EQ(Read(BuildingProperty::ConstructionReward), reward);
            EXPECT_EQ(Read(BuildingProperty::People), people);
            Get<PopupManager>().CloseAllPopups(true);
        }

        // Taken after the popups are closed and before the building is placed, so that the
        // difference is what the construction brings.
        const auto experience = Has(CurrencyType::XP);
        GetIsland().GetBuildingBuilder().StartBuilding(
            std::make_shared<WarehouseBuildingBuilderRequest>(warehouse, entry), {}, false);
        auto& home = dynamic_cast<AnyBuilding&>(*GetMayor().Confirm(GridIndex{20, 22}));
        Skip(60);
        home.FinishConstruction(true);
        // A popup that names no reward stands for a gain of 0, so the empty text is replaced by
        // "0" here. With a chest as the source the gain is 4, which matches the text "4".
        EXPECT_EQ(std::to_string(Has(CurrencyType::XP) - experience), *reward ? reward : "0");
        EXPECT_EQ(std::to_string(dynamic_cast<IResidentialBuilding&>(home).GetHousing()), people);
        home.Destroy(); // of what stands already, the catalogue shows the next variation
    }
}

TEST_F(PromisesTest, WhatIsBoughtForMoneyBringsTheExperienceThatTheOfferNames) {
    const auto& store = game->model->GetForever().GetGameServer().GetIAPStore();
    // Keeps the products that contain at least one building.
    const auto products =
        store.GetProducts([](const StoreProduct& product) { return !product.GetContent().buildings.empty(); }, true);
    // Without enough products the loop below would check little or nothing and still succeed.
    EXPECT_GT(products.size(), 40u);
    for (const StoreProduct* product : products) {
        for (const std::string& building : product->GetContent().buildings) {
            const BuildingProperties& kind = GetKind(building);
            // What a product grants depends on the source derived from it, while the catalogue
            // speaks with its own source. For each building sold the two must agree on whether a
            // construction reward is due.
            EXPECT_EQ(kind.CanReceiveConstructionReward(GetBuildingObtainSource(*product)),
                      kind.CanReceiveConstructionReward(BuildingObtainSource::Citydex))
                << ToText(*product) << " " << building;
        }
    }
}

TEST_F(PromisesTest, TheShownPriceIsPaidAndAHeaderCountsDownOnlyIfASaleLowersIt) {
    game->ReachLevel(12);
    auto& bakery = Build<CommercialBuilding>("bakery", {17, 22});
    auto& busy = Build<CommercialBuilding>("bakery", {20, 22});
    auto& converter = busy.GetCurrencyConverter();
    // Keeps this second bakery busy, so that its popup has nothing to sell, whereas the first one
    // can be upgraded.
    converter.StartCurrencyConversion(converter.GetAvailableCurrencyConversions().front());
    warehouse.SaveBuilding(GetKind("cottage"), 0, 0, true, BuildingObtainSource::Chest);
    const auto stored = warehouse.FindBuilding("cottage", true);
    const auto& deal = Get<KeyDealsManager>().GetKeyDeals().front();
    tests::ServedEventIsland event(*game->model->GetGame(), "sunstone-oasis", GameContext::LeaderboardEventIslandEvent);
    // Land of the event is paid in the event's own cash; 1000 covers the 100 it costs.
    Earn(Currency(CurrencyType::LeaderboardEventIsland_Cash, 1000));
    const auto landOf = [](const BaseIsland& island) {
        return std::make_shared<BuyExpansionPopupRequest>(
            *island.GetExpansionManager().FindClosestUnlockableExpansionBlock({20, 20}));
    };
    const auto inShop = [](const AnyBuildingProperties& kind) {
        return std::make_shared<PurchaseBuildingPopupRequest>(kind, BuildingImageData(),
                                                              BuildingObtainSource::ShopCash);
    };
    const struct {
        // The name appears in the trace of a failure, as the rows share their checks.
        const char* name;
        Request request;
        const char* button; // null if nothing is for sale there
        std::int64_t full, inSale;
        bool isPaidAtOnce = false; // else once it has a place
    } cases[] = {
        {"in the shop", inShop(GetKind("bakery")), "timedButton/buyButton", 100, 50},
        {"in the catalogue", FindInCatalogue("bakery"), "timedButton/buyButton", 100, 50},
        {"from a later level", FindInCatalogue("bank"), nullptr, 0, 0},
        {"an upgrade", std::make_shared<BuiltBuildingPopupRequest>(bakery), "instantButton/buyButton", 2, 1, true},
        {"while it converts", std::make_shared<BuiltBuildingPopupRequest>(busy), nullptr, 0, 0},
        {"for keys", std::make_shared<KeyDealBuildingPopupRequest>(deal), "timedButton/buyButton",
         deal->GetPrice().GetValue(), deal->GetPrice().GetValue()},
        {"in the warehouse", std::make_shared<WarehouseBuildingPopupRequest>(stored, warehouse),
         "timedButton/buyButton", 0, 0},
        {"land", landOf(GetIsland()), "cashButton", 400, 200, true},
        {"land of an event", landOf(event.ground.GetEventIsland()), "cashButton", 100, 100, true}};
    // The round without sales has to come first, since sales that have started go on running. It
    // buys nothing either, so both rounds meet the same buildings and land.
    for (const bool isSale : {false, true}) {
        if (isSale) {
            StartSales();
        }
        for (const auto& [name, request, button, full, inSale, isPaidAtOnce] : cases) {
            SCOPED_TRACE(name);
            screen.Open(request);
            // The timer needs a sale that lowers this very price. The bakery in the shop falls
            // from 100 to 50 and has one; land of the event stays at 100 and has none, like the
            // rows with 0 on both sides.
            EXPECT_EQ(screen.IsShown("eventTimer"), isSale && inSale < full);
            if (button) {
                EXPECT_EQ(screen.Find<CurrencyView>(button).GetAmount(), isSale ? inSale : full);
            }
            // Things that need a place first cost nothing at the moment of the tap, so payment is
            // checked just for the rows that are paid at once.
            if (isSale && isPaidAtOnce) {
                // The sum over all currencies serves gold, cash and event cash alike: the upgrade
                // takes 1, the land 200 and the land of the event 100.
                const auto before = Get<Balance>().GetCurrentBalance().SumValues();
                screen.Tap(button);
                EXPECT_EQ(before - Get<Balance>().GetCurrentBalance().SumValues(), inSale);
            }
            Get<PopupManager>().CloseAllPopups(true);
        }
    }
}

TEST_F(PromisesTest, WhoTapsAPriceWhenItsSaleHasJustEndedBuysNothingAndSeesTheNewOne) {
    // The prices are not written down here but read from the popup. The first case really upgrades
    // the house, so the second one meets another level.
    auto& home = Build("cottage", {17, 22});
    auto& land = *GetIsland().GetExpansionManager().FindClosestUnlockableExpansionBlock({20, 20});
    const std::tuple<const char*, CurrencyType, Request> cases[] = {
        {"instantButton/buyButton", CurrencyType::Gold, std::make_shared<BuiltBuildingPopupRequest>(home)},
        {"timedButton/buyButton", CurrencyType::Cash, std::make_shared<BuiltBuildingPopupRequest>(home)},
        {"cashButton", CurrencyType::Cash, std::make_shared<BuyExpansionPopupRequest>(land)}};
    for (const auto& [button, currency, request] : cases) {
        SCOPED_TRACE(button);
        // Needed in each round, because the previous round has moved the clock past the end of its
        // sales.
        StartSales();
        screen.Open(request);
        const auto lowered = screen.Find<CurrencyView>(button).GetAmount(), before = Has(currency);
        game->app.clock.Advance(3700);
        game->app.RunFrames(1); // the popup hears of the end some frames later
        // The button is submitted before the screen settles, while the popup may still show the
        // lowered price. That is the moment in which a player could tap a price that no longer
        // holds.
        screen.Find<VTLButton>(button).OnSubmit();
        EXPECT_EQ(Has(currency), before);
        // The refused tap itself has already brought the new price onto the button, since nothing
        // ran between the two readings.
        const auto full = screen.Find<CurrencyView>(button).GetAmount();
        EXPECT_GT(full, lowered);

        screen.Settle();
        // Once the player has seen the full price, the same button buys for exactly that amount.
        screen.Tap(button);
        EXPECT_EQ(Has(currency), before - full);
        Get<PopupManager>().CloseAllPopups(true);
    }
}

} // namespace
} // namespace vtl
