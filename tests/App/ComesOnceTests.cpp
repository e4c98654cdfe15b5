/*
 * Checks that a payment, a gift code and a pushed gift are each paid exactly once, whatever
 * happens to the city that got them. Every test runs for all three sources: it brings the goods,
 * disturbs the course of things by a kill, a silent server, another device or another account, and
 * compares the gold with the sum that is due. Cities live in device folders and on the server,
 * both of which outlast the single game, so a restart or a change of device goes on with what was
 * really stored. Goods count only after CollectGold has emptied the popups, and a city reaches the
 * cloud through Save.
 */
#include "App/StandIns/DesktopMobileSdk.h"
#include "App/StandIns/DesktopPaymentService.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Scene/SceneManager.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Services/Accounts/AccountsDeleter.h"
#include "Model/Services/Accounts/SocialLoginManager.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/MobileServices/FirebaseManager.h"
#include "Support/OnlineGame.h"
#include "Support/TestFiles.h"
#include "Support/TestGamesSdk.h"
#include "Views/UI/Store/PurchaseHandler.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <memory>
#include <optional>
#include <ostream>
#include <string>
#include <utility>

namespace vtl {
namespace {

namespace files = std::filesystem;
using namespace std::literals;

// Source points to a member of this class, and the class takes Source as its parameter, so one of
// them has to be declared beforehand.
class ComesOnceTest;

// One of the ways in which the player gets something that comes only once.
struct Source {
    const char* name;
    std::int64_t gold;
    // Only sets things going: the caller still has to wait until the goods arrive and then collect
    // them.
    void (ComesOnceTest::*bring)();
};

// GoogleTest prints the parameter with this; without it, a failure would show the bytes of the
// struct.
std::ostream& operator<<(std::ostream& out, const Source& source) {
    return out << source.name;
}

// Alex plays one city on a phone and on a tablet.
class ComesOnceTest : public testing::TestWithParam<Source> {
public:
    void Pay() { payments->Pay("vtl6.shop.gold1"); }
    // Opens the gift code page for this player's key, outside the game. Each call uses the next
    // code, from CODE1 on, and the constructor gives the server four, so a test can redeem at most
    // four times.
    void RedeemCode() {
        engine::WebRequest page({.url = VTLGameConstants::GetGiftCodeUrl(game.model->GetDevice().GetUser().GetUserKey(),
                                                                         fmt::format("CODE{}", ++_number))});
        page.Send();
        game.Wait(0);
        StartOn(game.device); // which asks for the list
    }
    // Overwrites the device's one message file, but with a new id, so that a second call in a test
    // is a second gift and not the same one again.
    void Push() {
        const std::string folder = GetFolder(game.device) + "/push";
        files::create_directories(folder);
        std::ofstream(folder + "/gift.txt")
            << fmt::format("from = vantreel6\nid = {}\ntype = gift\ngiftgold = 50\n", ++_number);
    }

protected:
    ComesOnceTest() {
        game.server.SetFile("server/gift-codes.txt", "CODE1 = G20\nCODE2 = G20\nCODE3 = G20\nCODE4 = G20");
        // Each application gets services of its own, so both pointers are set anew here. The
        // application owns the payment service, and the pointer may not be used between Quit and
        // the next start. The player's name is copied: changing it later affects only the next
        // start, and accounts->player the running game.
        game.addServices = [this](engine::Application& application) {
            accounts = &tests::TestGamesSdk::Install(application);
            accounts->player = player;
            payments = new DesktopPaymentService();
            application.AddService<IPaymentService>(std::unique_ptr<IPaymentService>(payments));
            application.AddService<IMobileSdk>(std::make_unique<DesktopMobileSdk>());
            application.GetRoutines().Start(FirebaseManager::Get().Initialize(), &FirebaseManager::Get());
        };
    }

    std::string GetFolder(const std::string& device) const { return game.folder.GetPath() + device; }
    void StartOn(const std::string& device, double secondsAway = 600) {
        game.device = device;
        game.Start(secondsAway);
        OpenScene();
    }
    // The handler is tied to one game object, so this is needed after each start and again when
    // LoadCity has put another city in place of the running one.
    void OpenScene() const {
        game.app->application.GetScenes().CreateObject("Game").AddComponent<PurchaseHandler>().Initialize(
            *game.model->GetGame());
        game.Wait(5);
    }
    void SignIn() const {
        game.Get<SocialLoginManager>().Login();
        game.Wait(1);
    }
    void SignOut() const {
        game.GetGameServer().GetPellorServer().GetAuthenticationController().SetSocialAuthenticationAllowed(false);
        game.Wait(1);
    }
    // Returns its gold.
    std::int64_t FoundCity(const std::string& name, const std::string& device) {
        // Set before the start, as the services take over the name while the game is being set up.
        player = name;
        StartOn(device);
        SignIn();
        const std::int64_t gold = CollectGold();
        Save();
        return gold;
    }
    void BringAndSave() {
        (this->*GetParam().bring)();
        game.Wait(3);
        CollectGold();
        Save();
    }
    std::string GetLinkCode() const {
        std::string code;
        game.Get<SocialLoginManager>().GetLinkCode(
            [&](const std::string& created, engine::DateTime) { code = created; }, {});
        game.Wait(1);
        return code;
    }
    void LinkTo(const std::string& code) const {
        game.Get<SocialLoginManager>().LinkAccount(code, {}, {});
        game.Wait(1);
    }
    // What it brings is paid and confirmed all the same.
    void CollectWithoutTheCloud(std::int64_t goldBefore) {
        (this->*GetParam().bring)();
        game.Wait(3);
        EXPECT_EQ(CollectGold(), goldBefore + GetParam().gold);
        Save();
        EXPECT_EQ(payments->GetPendingCount(), 0) << "Stores take back what isn't confirmed for days.";
    }
    // The tests earn 1000 to mark the city that was played last. For a payment of 100, a result
    // that is 1000 short means the wrong city, and one that is 100 short means lost goods.
    void Earn(std::int64_t gold) const {
        game.Get<Balance>().EarnCurrencies(Currency::GoldCurrency(gold), CurrenciesEarnedReason::Quest,
                                           GameContext::Default);
    }
    void Save() const {
        game.model->GetStorageController().Save(SaveContext::ForceSave);
        game.Wait(1);
    }
    // What the player has after all that waits has been collected.
    std::int64_t CollectGold() const {
        // Works through the popups from the top. Rewards are collected before they are closed,
        // others are just closed, and without the closing the loop would not get to the next one.
        // It returns the whole balance and not what was added.
        auto& popups = game.Get<PopupManager>();
        while (const auto top = popups.GetTopPopupRequest()) {
            if (const auto reward = std::dynamic_pointer_cast<ReceiveRewardPopupRequest>(top)) {
                reward->Collect(game.Get<RewardDistributor>());
            }
            popups.ClosePopup(top, true);
        }
        return game.Get<Balance>().GetValue(CurrencyType::Gold);
    }
    // The store's books are the player's, and a message may go to all of their devices.
    void OfferOnTabletToo() const {
        for (const char* name : {"/payments.dat", "/push"}) {
            // Only a payment leaves books and only a pushed gift a folder, so what isn't there is
            // skipped. Overwriting is needed because a test may offer things twice.
            if (const std::string offered = GetFolder("/phone") + name; files::exists(offered)) {
                files::copy(offered, GetFolder("/tablet") + name,
                            files::copy_options::overwrite_existing | files::copy_options::recursive);
            }
        }
    }
    // As the player does who is asked which city counts.
    void LoadCity() const {
        CloudStorage& cloud = game.GetGameServer().GetCloudStorage();
        // Also a check of its own: the game must have noticed that the cloud has another city. If
        // it fails, only this helper is left, and the test goes on with the city it had.
        ASSERT_EQ(cloud.GetStanding(), Standing::Disputed);
        std::optional<StorageDictionary> city;
        cloud.LoadLastCloudSaveGame([&](const StorageDictionary& loaded) { city = loaded; }, {});
        game.Wait(1);
        ASSERT_TRUE(game.model->StartGameFromCloud(city.value()));
        OpenScene();
    }

    tests::OnlineGame game;
    DesktopPaymentService* payments = nullptr;
    tests::TestGamesSdk* accounts = nullptr;
    // Who is signed in from the next start on; for the game that is running, accounts->player
    // counts.
    std::string player = "Alex";

private:
    int _number = 0; // of the latest code or message
};

// What is on the disk before each change of a file is what a killed game would leave.
TEST_P(ComesOnceTest, WheneverTheGameIsKilled) {
    StartOn("/phone");
    const std::int64_t gold = CollectGold();
    Save();
    (this->*GetParam().bring)();
    int kills = 0;
    // Copies the phone's folder before each change to /killed0, /killed1 and so on. It is set only
    // after the goods were brought, so that every copy can still lead to them.
    tests::TestFiles::Get().beforeChange = [&] {
        files::copy(GetFolder("/phone"), GetFolder("/killed") + std::to_string(kills++),
                    files::copy_options::recursive);
    };
    game.Wait(3);
    EXPECT_EQ(CollectGold(), gold + GetParam().gold);
    Save();
    // The files object is shared by all games and the callback refers to a local variable, so it
    // must be gone before the copies are started and before the test ends.
    tests::TestFiles::Get().beforeChange = [] {};
    ASSERT_GT(kills, 2);
    while (kills-- > 0) {
        // The first start may still have to pay, and the second must neither pay again nor have
        // lost it.
        for (const int start : {1, 2}) {
            StartOn("/killed" + std::to_string(kills));
            EXPECT_EQ(CollectGold(), gold + GetParam().gold) << "start " << start << " after kill " << kills;
        }
    }
}

TEST_P(ComesOnceTest, WhicheverCityThePlayerGoesOnWith) {
    StartOn("/phone");
    SignIn();
    std::int64_t gold = CollectGold();
    Save();
    // The goods are either still waiting or already in the phone's city when the tablet's takes
    // its place. For a payment, each round adds 1000 + 100, so the gold is up by 1100 after the
    // first and by 2200 after the second.
    for (const bool isCollectedBefore : {false, true}) {
        StartOn("/tablet");
        SignIn();
        LoadCity();
        EXPECT_EQ(CollectGold(), gold);
        Earn(1000);
        Save();

        StartOn("/phone");
        (this->*GetParam().bring)();
        // Copied before the wait, in which the phone deals with the goods, so that the tablet is
        // offered the same ones and must not pay them again.
        OfferOnTabletToo();
        game.Wait(3);
        if (isCollectedBefore) {
            CollectGold();
        }
        LoadCity();
        gold += 1000 + GetParam().gold;
        EXPECT_EQ(CollectGold(), gold) << isCollectedBefore;
        StartOn("/phone");
        EXPECT_EQ(CollectGold(), gold) << isCollectedBefore;
    }
    StartOn("/tablet");
    LoadCity();
    EXPECT_EQ(CollectGold(), gold);
}

// The tablet played last, and the phone doesn't know it yet.
TEST_P(ComesOnceTest, AlsoIfItIsCollectedBeforeTheCloudAnswers) {
    game.forgivesErrors = true;
    StartOn("/phone");
    SignIn();
    std::int64_t gold = CollectGold();
    Save();
    StartOn("/tablet");
    SignIn();
    for (const std::string path : {"/backend", "/backend/api/vtl6/cloudsaving"}) {
        StartOn("/tablet");
        LoadCity();
        Earn(1000);
        Save();

        game.server.SetFault(path, server::Fault::Late);
        StartOn("/phone");
        // The 1000 from the tablet isn't expected yet, as the phone still plays its old city.
        CollectWithoutTheCloud(gold);
        game.server.SetFault(path, server::Fault::None);
        // With the whole backend late, the phone is started again; with only cloud saving late,
        // the running game has to find out by itself that there is another city.
        path == "/backend" ? StartOn("/phone") : game.Wait(90);
        LoadCity();
        gold += 1000 + GetParam().gold;
        EXPECT_EQ(CollectGold(), gold) << path;
        Save();
    }
}

// The city with the goods stays on the phone, and the player goes on with the tablet's.
TEST_P(ComesOnceTest, AlsoIfItNeverReachesTheCloud) {
    struct Trouble {
        const char* path;
        server::Fault fault;
        bool isLost; // the save, and not only the answer to it
    };
    game.forgivesErrors = true;
    StartOn("/tablet");
    SignIn();
    CollectGold();
    Save();
    StartOn("/phone");
    SignIn();
    LoadCity();
    std::int64_t gold = CollectGold();
    for (const auto& [path, fault, isLost] :
         {Trouble{"/", server::Fault::Dead, true}, Trouble{"/v4/updateCloudSave", server::Fault::Dead, true},
          Trouble{"/v4/updateCloudSave", server::Fault::Garbled, false}}) {
        Save();
        const std::string call = std::string("/backend/api/vtl6/cloudsaving") + path;
        game.server.SetFault(call, fault);
        StartOn("/phone");
        CollectWithoutTheCloud(gold);
        // The game ends before the fault is lifted, so no later save can bring the goods to the
        // cloud after all.
        game.Quit();
        game.server.SetFault(call, server::Fault::None);

        StartOn("/tablet");
        LoadCity();
        // With a garbled answer the save did arrive, so the tablet already loads the goods; with a
        // dead server it finds the city from before. The phone ends with the same sum either way.
        EXPECT_EQ(CollectGold(), isLost ? gold : gold + GetParam().gold);
        Earn(1000);
        Save();
        StartOn("/phone");
        LoadCity();
        gold += 1000 + GetParam().gold;
        EXPECT_EQ(CollectGold(), gold) << path << " " << engine::ToText(fault);
    }
}

// By the player's choice, or unseen while both devices are being played.
TEST_P(ComesOnceTest, AlsoIfAnotherCityTakesItsPlaceInTheCloud) {
    StartOn("/tablet");
    SignIn();
    const std::int64_t gold = CollectGold();
    Save();
    StartOn("/phone");
    SignIn();
    LoadCity();
    (this->*GetParam().bring)();
    game.Wait(3);
    EXPECT_EQ(CollectGold(), gold + GetParam().gold);
    Save();

    StartOn("/tablet");
    // The tablet keeps its own city, and its next save replaces the one with the goods in the
    // cloud.
    game.GetGameServer().GetCloudStorage().ConflictResolved();
    Earn(1000);
    Save();
    // The first round carries the goods from the phone to the tablet, and the second shows that
    // going back and forth doesn't add them again.
    for (int start = 1; start <= 2; ++start) {
        StartOn("/phone");
        LoadCity();
        EXPECT_EQ(CollectGold(), gold + 1000 + GetParam().gold) << start;
        StartOn("/tablet");
        LoadCity();
        EXPECT_EQ(CollectGold(), gold + 1000 + GetParam().gold) << start;
    }
}

TEST_P(ComesOnceTest, AlsoIfThePlayerSignsInOnlyAfterwards) {
    const std::int64_t gold = FoundCity("Alex", "/phone");
    StartOn("/tablet");
    // Nobody is signed in on the tablet yet, so the goods belong to no account until Alex signs
    // in.
    BringAndSave();
    SignIn();
    LoadCity();
    EXPECT_EQ(CollectGold(), gold + GetParam().gold);
}

// On the device that has got it, or on another one.
TEST_P(ComesOnceTest, AlsoIfThePlayerLinksTheAccountToAnother) {
    for (const std::string linking : {"/phone", "/tablet"}) {
        FoundCity("Robin" + linking, "/phone" + linking);
        BringAndSave();

        const std::int64_t gold = FoundCity("Alex" + linking, "/alexs" + linking);
        const std::string code = GetLinkCode();

        player = "Robin" + linking;
        // For "/phone" this is /phone/phone, the very device that got the goods. For "/tablet" it
        // is /tablet/tablet, a new one, while the goods are in /phone/tablet, where the linked
        // account has to bring them along.
        StartOn(linking + linking, 60);
        SignIn();
        LinkTo(code);
        game.Quit();
        for (int start = 1; start <= 2; ++start) {
            StartOn("/phone" + linking);
            if (start == 1) {
                LoadCity();
            }
            EXPECT_EQ(CollectGold(), gold + GetParam().gold) << linking << " " << start;
        }
    }
}

TEST_P(ComesOnceTest, ButNotForOneAccountAfterTheOther) {
    FoundCity("Robin", "/Robin");
    const std::int64_t gold = FoundCity("Alex", "/Alex");
    StartOn("/phone");
    (this->*GetParam().bring)();
    game.Wait(3);
    CollectGold();
    SignIn();
    LoadCity();
    EXPECT_EQ(CollectGold(), gold + GetParam().gold);
    game.model->GetStorageController().Save(SaveContext::ForceSave);
    Save(); // before the cloud has answered to the last one
    SignOut();
    accounts->player = "Robin";
    SignIn();
    LoadCity();
    // This is Robin's city compared with Alex's gold from the beginning: both were founded the
    // same way and hold the same sum, so any more would be Alex's goods.
    EXPECT_EQ(CollectGold(), gold);
}

// What Alex paid for stays theirs, also if they were offline, or if neither the cloud's answer nor another save comes
// before the next player does.
TEST_P(ComesOnceTest, ButNotForWhoeverPlaysNextOnTheDevice) {
    game.forgivesErrors = true;
    const std::string push = "/backend/api/vtl6/cloudsaving/v4/updateCloudSave";
    int count = 0;
    // The suffix makes the last call a std::string too, as the pairs in the list must all have one
    // type.
    for (const auto& [call, fault] :
         {std::pair(push, server::Fault::None), std::pair(push, server::Fault::Garbled),
          std::pair(push, server::Fault::Dead), std::pair("/backend"s, server::Fault::Dead)}) {
        const std::string number = std::to_string(++count);
        const std::int64_t robins = FoundCity("Robin" + number, "/tablet" + number);
        const std::int64_t alexs = FoundCity("Alex" + number, "/phone" + number);
        game.server.SetFault(call, fault);
        StartOn(game.device);
        CollectWithoutTheCloud(alexs);
        // Copied before Quit, so that nothing the game does while it ends can help the copy.
        files::copy(GetFolder(game.device), GetFolder("/killed" + number), files::copy_options::recursive);
        game.Quit();
        game.server.SetFault(call, server::Fault::None);

        StartOn("/killed" + number);
        for (const auto& [name, gold] : {std::pair("Robin", robins), std::pair("Alex", alexs + GetParam().gold)}) {
            SignOut();
            accounts->player = player = name + number;
            SignIn();
            LoadCity();
            EXPECT_EQ(CollectGold(), gold) << name << " after " << call << " " << engine::ToText(fault);
            Save();
        }
    }
}

// Of three accounts, only what was the linked one's goes along.
TEST_P(ComesOnceTest, ButNotIfAThirdAccountIsLinked) {
    const std::int64_t alexs = FoundCity("Alex", "/tablet");
    FoundCity("Carol", "/phone");
    BringAndSave();
    player = "Alex";
    StartOn("/tablet");
    const std::string code = GetLinkCode();
    player = "Robin";
    StartOn("/phone", 60);
    SignOut();
    SignIn();
    LinkTo(code);
    LoadCity();
    // The goods were Carol's, and the account linked to Alex's was Robin's, so Alex's city gets
    // nothing from this phone.
    EXPECT_EQ(CollectGold(), alexs);
}

// Robin's city has seen that it was Alex's, and then Alex goes on with it.
TEST_P(ComesOnceTest, AlsoIfAnotherAccountsCityIsKept) {
    const std::int64_t gold = FoundCity("Robin", "/tablet");
    FoundCity("Alex", "/phone");
    BringAndSave();
    SignOut();
    accounts->player = "Robin";
    SignIn();
    LoadCity();
    EXPECT_EQ(CollectGold(), gold);
    Save();
    SignOut();
    accounts->player = player = "Alex";
    SignIn();
    // Keeps Robin's city, which is the running one, for Alex. Only now that it is Alex's may the
    // goods be added to it.
    game.GetGameServer().GetCloudStorage().ConflictResolved();
    Save();
    StartOn("/phone");
    EXPECT_EQ(CollectGold(), gold + GetParam().gold);
}

// While Alex pays, the cloud can't tell whether their city counts; and they sign out before the next save.
TEST_P(ComesOnceTest, ButNotForWhoeverSignsInAfterASilentCloud) {
    game.forgivesErrors = true;
    FoundCity("Robin", "/Robin");
    const std::int64_t gold = FoundCity("Alex", "/Alex");
    game.server.SetFault("/backend/api/vtl6/cloudsaving", server::Fault::Dead);
    StartOn("/Alex");
    (this->*GetParam().bring)();
    game.Wait(3);
    CollectGold();
    SignOut();
    game.server.SetFault("/backend/api/vtl6/cloudsaving", server::Fault::None);
    for (const auto& [name, due] : {std::pair("Robin", gold), std::pair("Alex", gold + GetParam().gold)}) {
        accounts->player = name;
        SignIn();
        LoadCity();
        EXPECT_EQ(CollectGold(), due) << name;
        Save();
        SignOut();
    }
}

// A second device of Alex's may still have the city that has got it.
TEST_P(ComesOnceTest, ButNotForAnotherAccountAfterADeletion) {
    FoundCity("Robin", "/Robin");
    const std::int64_t gold = FoundCity("Alex", "/Alex");
    BringAndSave();
    game.GetGameServer().GetAccountsDeleter().DeleteAccounts();
    game.Wait(2);
    // Saves the city with the goods once more after the deletion, when it has no account to belong
    // to, and only then does Robin sign in.
    Save();
    accounts->player = "Robin";
    SignIn();
    LoadCity();
    EXPECT_EQ(CollectGold(), gold);
}

// An older game confirmed a payment only once no other city could take this one's place, and noted nothing until then.
TEST_P(ComesOnceTest, AlsoIfTheGameIsUpdatedWhileTheCityIsInQuestion) {
    StartOn("/phone");
    SignIn();
    const std::int64_t gold = CollectGold();
    Save();
    StartOn("/tablet");
    SignIn();
    LoadCity();
    Earn(1000);
    Save();
    StartOn("/phone");
    (this->*GetParam().bring)();
    game.Wait(3);
    const std::string books = GetFolder("/phone") + "/payments.dat";
    if (files::exists(books)) {
        // Keeps the books as they are before the payment is confirmed. They are put back once the
        // game has quit, so that the next start finds the payment open, as an older game would
        // have left it; other sources have no books.
        files::copy(books, books + ".pending");
    }
    CollectGold();
    // Takes out the note that an older game would not have made, so the next start can't rely on
    // it.
    StorageDictionary(game.model->GetStorageController().GetPurchaseRoot()).Remove("Unsettled");
    game.Quit();
    if (files::exists(books)) {
        files::rename(books + ".pending", books);
    }
    StartOn("/phone");
    LoadCity();
    EXPECT_EQ(CollectGold(), gold + 1000 + GetParam().gold);
}

// The amounts must match what is brought: G20 in the constructor and giftgold = 50 in Push. The
// names become the last part of the test names, as in WheneverTheGameIsKilled/Payment, so they may
// contain only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(, ComesOnceTest,
                         testing::Values(Source{"Payment", 100, &ComesOnceTest::Pay},
                                         Source{"GiftCode", 20, &ComesOnceTest::RedeemCode},
                                         Source{"PushedGift", 50, &ComesOnceTest::Push}),
                         [](const auto& source) { return source.param.name; });

} // namespace
} // namespace vtl
