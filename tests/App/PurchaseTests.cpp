#include "App/StandIns/DesktopPaymentService.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Roads/BaseRoadTypes.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/World/Ownership/BuildingOwnershipCache.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Support/PlayedGame.h"
#include "Support/TestFiles.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <gtest/gtest.h>

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

using namespace vtl;

namespace {

// A player whose phone has the stand-in for payments, and who collects every reward.
class Buyer : public tests::PlayedGame {
public:
    // The application takes ownership of the payment service through the unique_ptr, while the
    // reference stays with the test, so payments may be used only as long as the application
    // lives. The sync is a routine and needs the frames that follow it to get anywhere before the
    // purchase handler is set up.
    explicit Buyer(const tests::TemporaryFolder& folder, bool hasOrderedEarly = false)
        : PlayedGame(folder.GetPath()),
          payments(*new DesktopPaymentService(hasOrderedEarly)) {
        Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
        app.application.AddService<IPaymentService>(std::unique_ptr<IPaymentService>(&payments));
        model->GetForever().GetForeverRoutineRunner().StartRoutine(
            model->GetForever().GetGameServer().GetIAPStore().SyncWithServer());
        app.RunFrames(3);
        app.application.GetScenes().CreateObject("Game").AddComponent<PurchaseHandler>().Initialize(*model->GetGame());
    }

    // Stops at the first popup that is not a reward, or when none is left, because the cast then
    // gives null. The closing frames let the game act on what was collected.
    void CollectAll() {
        auto& popups = Get<PopupManager>();
        while (const auto top = std::dynamic_pointer_cast<ReceiveRewardPopupRequest>(popups.GetTopPopupRequest())) {
            popups.ClosePopup(top, true);
        }
        app.RunFrames(2);
    }

    DesktopPaymentService& payments;
};

// Whether the process got through before its change of a file with that number.
bool PayAndCollectUntilKilled(const tests::TemporaryFolder& folder, int fatalChange) {
    const pid_t child = fork();
    if (child == 0) {
        Buyer buyer(folder);
        buyer.payments.Pay("vtl6.shop.gold1");
        buyer.payments.Pay("vtl6.shop.gold2");
        // Set after the payments, so the count covers only the changes made while collecting. With
        // fatalChange 0 the process dies before the first change, with 2 it makes two changes and
        // dies before the third.
        tests::TestFiles::Get().beforeChange = [&fatalChange] {
            if (fatalChange-- == 0) {
                std::raise(SIGKILL);
            }
        };
        buyer.CollectAll();
        // Leaves without destructors or the rest of the test run, which belongs to the parent.
        _exit(0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    // A child that failed in some other way must not pass for one that was killed on purpose.
    EXPECT_TRUE(status == 0 || (WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL));
    return !WIFSIGNALED(status);
}

TEST(PurchaseTest, WheneverTheGameIsKilledEachPaymentIsGrantedExactlyOnce) {
    int change = 0;
    for (bool gotThrough = false; !gotThrough; ++change) {
        const tests::TemporaryFolder folder;
        gotThrough = PayAndCollectUntilKilled(folder, change);
        Buyer buyer(folder);
        buyer.CollectAll();
        // A lost payment would leave the sum short and one granted twice would exceed it.
        EXPECT_EQ(buyer.Get<Balance>().GetValue(CurrencyType::Gold), 100 + 275) << "killed at change " << change;
        EXPECT_EQ(buyer.Get<GameStats>().NumberOfPurchasesConsumed.GetValue(), 2);
        EXPECT_EQ(buyer.payments.GetPendingCount(), 0);
    }
    // The last round is the one that got through, and the loop still counts it. More than 8
    // therefore means that at least eight file changes were tried as the moment of death.
    EXPECT_GT(change, 8);
}

TEST(PurchaseTest, EachOfThePacksBringsItsBuildingsAndSomeAreInNothingElse) {
    const tests::TemporaryFolder folder;
    Buyer buyer(folder);
    const auto& packs = buyer.Get<BuildingPackManager>().GetBuildingPackCollection();
    const auto& owned = buyer.Get<BuildingsManager>().GetBuildingOwnershipCache();
    for (const BuildingPackType type : engine::EnumValues<BuildingPackType>()) {
        const BuildingPack* pack = packs.GetBuildingPack(type);
        ASSERT_TRUE(pack && pack->GetStoreProduct(false)) << engine::ToText(type);
        buyer.payments.Pay(pack->GetStoreProduct(false)->GetIdentity().identifier);
        buyer.CollectAll();
        int ownKinds = 0;
        for (const BuildingProperties* kind : pack->GetBuildings()) {
            EXPECT_TRUE(owned.GetOwnershipStats(*kind).IsOwned()) << kind->baseKey;
            // Adds one for each building that is available through building packs only.
            ownKinds += kind->availability == BuildingAvailability::BuildingPack;
        }
        EXPECT_GE(ownKinds, 3) << engine::ToText(type);
        for (const std::string& road : pack->GetStoreProduct(false)->GetContent().roads) {
            EXPECT_TRUE(IsRoadAvailableFor(engine::TryParseEnum<RoadType>(road).value(), GameContext::Default)) << road;
        }
    }
}

TEST(PurchaseTest, WhoOrderedEarlyGetsTheRewardOnce) {
    const tests::TemporaryFolder folder;
    // Both starts use the same folder. The first must store one balloon, and the second must find
    // that one and add no other.
    for (const int start : {1, 2}) {
        Buyer buyer(folder, true);
        buyer.CollectAll();
        const auto& balloon =
            *GetSection<BuildingPropertiesList>(*buyer.model->GetGame()).GetBuildingProperties("balloon");
        EXPECT_EQ(buyer.Get<BuildingsManager>()
                      .GetBuildingOwnershipCache()
                      .GetOwnershipStats(balloon)
                      .GetStoredInWarehouse()
                      .size(),
                  1u)
            << "at start " << start;
        EXPECT_EQ(buyer.payments.GetPendingCount(), 0);
    }
}

} // namespace
