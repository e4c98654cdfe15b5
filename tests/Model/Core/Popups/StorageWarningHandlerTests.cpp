/*
 * Checks that a failed save leads to one warning popup. The storage controller notices the failure
 * and the handler asks the popup manager for the popup; a later handler on the same storage
 * repeats the warning.
 */
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/StorageWarningHandler.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace tests {

TEST(StorageWarningHandlerTest, TellsOnceWhyTheGameCantBeSaved) {
    TestApplication app;
    PopupManager popups;
    StorageController storage;
    StorageWarningHandler handler(popups, storage);
    const auto getBody = [&] {
        const auto request = std::dynamic_pointer_cast<GenericPopupRequest>(popups.GetTopPopupRequest());
        // Gives an empty text if no generic popup is on top, so a missing popup fails the
        // comparison and doesn't crash.
        return request ? request->GetBody().text : LocalizedString();
    };
    storage.Save(SaveContext::AutoSave);
    EXPECT_FALSE(popups.IsShowingPopup());

    auto& files = app.application.GetFiles();
    files.Delete(StorageController::GetStoragePath() + "/Data1");
    // A folder in place of the data file makes writing fail without filling a disk.
    files.CreateFolder(StorageController::GetStoragePath() + "/Data1"); // where the file should go
    storage.Save(SaveContext::AutoSave);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Unable to save dictionary to"));
    EXPECT_NE(ToText(getBody()).find("storage.cannot_save_warning"), std::string::npos);
    // This handler has already warned, so another kind of problem is turned down too.
    EXPECT_FALSE(handler.TryShowStorageWarningPopup(StorageWarning::DiskFull));
    popups.CloseAllPopups(true);

    // The next game tells it again, at once.
    StorageWarningHandler next(popups, storage);
    EXPECT_TRUE(popups.IsShowingPopup());
    popups.CloseAllPopups(true);

    // A controller without a failed save, so constructing its handler warns of nothing and both
    // results below come from the explicit calls.
    StorageController fresh;
    StorageWarningHandler full(popups, fresh);
    EXPECT_FALSE(full.TryShowStorageWarningPopup(StorageWarning::None));
    EXPECT_TRUE(full.TryShowStorageWarningPopup(StorageWarning::DiskFull));
    EXPECT_EQ(getBody(), Localization::Key("storage.disk_full_warning"));
}

} // namespace tests
