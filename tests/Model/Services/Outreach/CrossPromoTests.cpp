#include "Engine/Base/Json.h"
#include "Engine/Base/Text.h"
#include "Model/Features/Outreach/CrossPromoPopupScheduler.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/CrossPromo/CrossPromo.h"
#include "Model/Services/Downloads/DownloadPermissionManager.h"
#include "Support/OnlineGame.h"
#include "Support/PlayedCity.h"
#include "Support/TestAdSdk.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <set>

using namespace vtl;

namespace {

class CrossPromoTest : public testing::Test {
protected:
    void Start(double secondsAway = 0) {
        game.Start(secondsAway);
        game.Get<DownloadPermissionManager>().DownloadCompleted(DownloadType::Ads);
        for (int round = 0; round < 8; ++round) {
            game.Wait(1);
        }
    }
    void ChangeRules(std::string_view from, std::string_view to) {
        game.server.SetFile(Rules, engine::ReplaceAll(game.server.Read(Rules), from, to));
    }
    CrossPromo& GetPromo() const { return game.GetGameServer().GetCrossPromo(); }

    static constexpr auto Rules = "server/promotion-rules.txt";
    tests::OnlineGame game;
};

TEST_F(CrossPromoTest, PicturesWaitForTheirTurnAndABrokenOneHoldsNothingUp) {
    ChangeRules("lagoon-icon", "missing");
    game.addServices = [](auto&) {
        tests::TestAdSdk::Install().holdsLoads = true; // ads come first
        AdConsentManager::UpdateConsentInformation();
    };
    game.Start();
    game.Wait(5);
    EXPECT_TRUE(game.server.TakeRequests("/promo/pictures").empty());

    Start();
    std::string order;
    for (const auto& request : game.server.TakeRequests("/promo/pictures")) {
        order += request.path.find("interstitial") != std::string::npos ? 'P'
                 : request.path.find("banner") != std::string::npos     ? 'B'
                                                                        : 'I';
    }
    EXPECT_EQ(order, "IIIPPPBBB");
    EXPECT_EQ(GetPromo().GetIcons().size(), 2);
    EXPECT_EQ(GetPromo().GetBanners().size(), 3);
}

TEST_F(CrossPromoTest, CampaignsComeFirstAndCapsHoldUntilTheNextDay) {
    const auto viewAll = [this] {
        std::vector<std::uint32_t> ids;
        for (auto offer = GetPromo().GetInterstitial(); offer && ids.size() < 9; offer = GetPromo().GetInterstitial()) {
            ids.push_back(offer->GetAd().id);
            offer->AddView();
        }
        return ids;
    };
    Start();
    const auto ids = viewAll();
    ASSERT_EQ(ids.size(), 3);
    EXPECT_EQ(ids[0], 13);
    Start();
    EXPECT_TRUE(viewAll().empty());
    Start(24 * 3600);
    EXPECT_EQ(viewAll().size(), 3);
}

TEST_F(CrossPromoTest, ReportsAreValidJsonAndCountEachOfferOnce) {
    ChangeRules("stand-in-1", R"(a \"quoted\" \\ tag)");
    Start();
    const auto offer = GetPromo().GetInterstitial();
    offer->Click();
    offer->Click();
    game.server.TakeRequests("/promo/");
    Start(2 * 3600);
    const std::string report = game.server.TakeRequests("/promo/").at(0).GetField("data");
    EXPECT_NO_THROW(engine::ParseJson(report));
    EXPECT_TRUE(report.ends_with(R"("ads": [{"id": "13","views": "1","clicks": "1"}],)"
                                 R"("campaigns": [{"id": "1","views": "1","clicks": "1"}],"sum": "4"})"))
        << report;
    Start(2 * 3600);
    EXPECT_TRUE(game.server.TakeRequests("/promo/").empty());
}

TEST_F(CrossPromoTest, AClockThatIsPutRightHoldsUpNeitherReportsNorNewRules) {
    constexpr double Year = 365 * 24 * 3600;
    Start(Year);
    GetPromo().GetInterstitial()->AddView();
    game.server.TakeRequests("/promo/");
    Start(-Year);
    game.Wait(13 * 3600);
    std::set<std::string> commands;
    for (const auto& request : game.server.TakeRequests("/promo/")) {
        commands.insert(request.GetField("command"));
    }
    EXPECT_EQ(commands, (std::set<std::string>{"getrules", "report"}));
}

TEST(CrossPromoPopupTest, OwnersOfThePassWithoutAdsSeeNone) {
    tests::PlayedCity city;
    city.game->ReachLevel(15);
    const auto mayCome = [&city] { return city.Get<CrossPromoPopupScheduler>().CanShowPopup(3600); };
    EXPECT_TRUE(mayCome());
    city.Get<Ads>().GetNoAdsManager().EnableNoAdsPass();
    EXPECT_FALSE(mayCome());
}

TEST_F(CrossPromoTest, HostileRulesWriteAndOpenNothing) {
    ChangeRules("lagoon-banner.png", "..");
    ChangeRules("express-banner.png", "promo");
    ChangeRules("market://details?id=example.vantreel.grove", "file:///etc/passwd");
    Start();
    EXPECT_TRUE(GetPromo().GetBanners().empty());
    EXPECT_EQ(game.app->application.GetFiles().List(promo::GetCacheDir()),
              (std::vector<std::string>{"express-icon.png", "express-interstitial.png", "lagoon-icon.png",
                                        "lagoon-interstitial.png", "promo"}));
}

TEST_F(CrossPromoTest, BrokenRulesLeaveTheOldOnesAndNewOnesClearTheCache) {
    Start();
    ChangeRules("2024-01-01T00:00:00", "soon");
    Start(24 * 3600);
    EXPECT_TRUE(game.Logged(engine::LogType::Warning, "An error occurred"));
    EXPECT_EQ(GetPromo().GetBanners().size(), 3);

    game.server.SetFile(Rules, R"({"version": "1", "rules": {"version": "0.2"}})");
    Start();
    EXPECT_EQ(game.app->application.GetFiles().List(promo::GetCacheDir()), std::vector<std::string>{"promo"});
}

} // namespace
