/*
 * Runs ids, the install referrer, the look-up of other apps and the spinner against a fake set of
 * phone plug-ins. Its answers are plain fields that a test changes between calls. Ids of the
 * system and the referrer pass only once consent is given, and a plug-in that throws reaches the
 * caller as an empty text or as false.
 */
#include "Model/Core/Device/NativeBindings.h"

#include "Model/Core/Device/DeviceIds.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Core/Device/SpinnerManager.h"
#include "Support/TestAnalytics.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

// An empty appSetId or referrer makes the call throw, as a plug-in that fails would. HasPackage
// throws for every name but one, so it never answers false itself.
struct Phone : INativePlugins {
    std::string advertisingId = "ad", appSetId = "set", referrer;
    std::vector<bool> spinner;

    std::string GetAdvertisingId() override { return advertisingId; }
    std::string GetAppSetId() override { return appSetId.empty() ? throw engine::Error("No plug-in.") : appSetId; }
    std::string GetInstallReferrer() override { return referrer.empty() ? throw engine::Error("No store.") : referrer; }
    bool HasPackage(const std::string& name) override { return name == "net.other" ? true : throw engine::Error(name); }
    void SetSpinnerVisible(bool visible) override { spinner.push_back(visible); }
    void OpenStore(const std::string&) override {}
    void MoveTaskToBack() override {}
};

class NativeBindingsTest : public testing::Test {
protected:
    tests::TestApplication app;
    Phone& phone = static_cast<Phone&>(app.application.AddService<INativePlugins>(std::make_unique<Phone>()));
};

TEST_F(NativeBindingsTest, TheSystemsIdsAreToldOnlyWithConsentAndAsLongAsTheSystemGivesThem) {
    EXPECT_EQ(NativeBindings::GetAdvertisingID() + NativeBindings::GetVendorID() + NativeBindings::GetDeviceUUID(), "");
    Privacy::Get().SetConsent(true);
    EXPECT_EQ(NativeBindings::GetAdvertisingID(), "ad");
    EXPECT_EQ(NativeBindings::GetVendorID(), "set");
    phone.advertisingId = "00000000-0000-0000-0000-000000000000";
    EXPECT_EQ(NativeBindings::GetAdvertisingID(), "");
}

TEST_F(NativeBindingsTest, TheGamesOwnIdIsMadeUpOnceAndKeptFromEarlierVersions) {
    const auto first = NativeBindings::GetUniqueID();
    EXPECT_EQ(first.size(), 36U);
    EXPECT_EQ(NativeBindings::GetUniqueID(), first);
    // The id is looked up in the preferences again and taken as it is, though it isn't 36
    // characters long.
    app.application.GetPreferences().SetText("nativebindings_uniqueID", "ad");
    EXPECT_EQ(NativeBindings::GetUniqueID(), "ad");
}

TEST_F(NativeBindingsTest, IdsAndTheReferrerAreReportedOnceAndNotWithoutConsent) {
    auto& analytics = tests::TestAnalytics::Install();
    // 60 + 1 + 39 characters make up the first 100, and the & at the break is dropped, so value2
    // is just c.
    phone.referrer = std::string(60, 'a') + "&" + std::string(39, 'b') + "&c";
    const StorageDictionary unasked = DeviceIds(StorageDictionary()).Serialize();
    EXPECT_EQ(analytics.events["uuid"].size() + analytics.events["vendor_id"].size(), 0U);
    EXPECT_EQ(analytics.events["android_set_install_referrer"].size(), 0U);
    Privacy::Get().SetConsent(true);
    // The second object is built from the save of the first, which is how it knows what has been
    // reported.
    DeviceIds(DeviceIds(unasked).Serialize()).Serialize();
    for (const char* event : {"uuid", "advertisers_id", "vendor_id", "device_info", "android_set_install_referrer"}) {
        ASSERT_EQ(analytics.events[event].size(), 1U) << event;
    }
    EXPECT_EQ(std::get<std::string>(*analytics.events["android_set_install_referrer"][0].Find("value2")), "c");
    EXPECT_EQ(std::get<std::string>(analytics.userProperties["user_idfv"]), "set");
}

TEST_F(NativeBindingsTest, APlugInThatFailsKnowsNoReferrerAndNoOtherApp) {
    // Consent is given first, so that the empty referrer below comes from the failure alone.
    Privacy::Get().SetConsent(true);
    EXPECT_EQ(NativeBindings::GetReferrer(), "");
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Failed to call 'getReferrerUrl'"));
    // The fake knows the name only in lower case and without the space, so it has to be tidied
    // before the plug-in is asked.
    EXPECT_TRUE(InstallChecker::IsAppInstalled("Net.Other "));
    EXPECT_FALSE(InstallChecker::IsAppInstalled("net.missing"));
}

TEST_F(NativeBindingsTest, TheSpinnerTurnsUntilTheLastOneIsDone) {
    // Requests are told apart by address, so two variables of equal value are two owners.
    const int island = 0, mail = 0;
    SpinnerManager::PopSpinnerRequest(&island);
    SpinnerManager::PushSpinnerRequest(&island);
    SpinnerManager::PushSpinnerRequest(&island);
    SpinnerManager::PushSpinnerRequest(&mail);
    // The island asked twice, yet one pop ends its request; the mail keeps the spinner turning.
    SpinnerManager::PopSpinnerRequest(&island);
    EXPECT_EQ(phone.spinner, std::vector{true});
    SpinnerManager::PopSpinnerRequest(&mail);
    EXPECT_EQ(phone.spinner, (std::vector{true, false}));
}

} // namespace
