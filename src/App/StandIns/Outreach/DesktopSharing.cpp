/*
 * Answers sharing with a copy of the picture and a sheet that names it, and a review with a sheet
 * whose buttons return a result code.
 */
#include "App/StandIns/Outreach/DesktopSharing.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"

namespace vtl {

void DesktopSharing::ShareScreenshotAndText(const std::string&, const std::string& body, const std::string& filePath) {
    auto& files = engine::Application::Get().GetFiles();
    const std::string folder = files.GetPersistentFolder() + "/pictures";
    // The slash stays in the part that is cut out: "/tmp/shot.png" gives "/shot.png". The path
    // must have a slash, or substr throws.
    const std::string copy = folder + filePath.substr(filePath.rfind('/'));
    files.CreateFolder(folder);
    files.Write(copy, files.Read(filePath));
    PhoneSheet::Show({"Sharing",
                      "A phone would offer to send the picture with \"" + body + "\". It is kept as\n" + copy,
                      {{.label = "Back to the game", .name = "closeButton", .isBack = true}}});
}

void DesktopReviews::LaunchReviewFlow(engine::Callback<ReviewErrorCode> onDone) {
    // The sheet's actions take no arguments, so each button gets a callback that carries its code;
    // the back key counts as Rate.
    const auto answer = [onDone](ReviewErrorCode code) { return engine::Callback<>([onDone, code] { onDone(code); }); };
    PhoneSheet::Show(
        {"Test review",
         "A phone would ask for stars now. No store hears of this.",
         {{.label = "Rate", .action = answer(ReviewErrorCode::NoError), .name = "closeButton", .isBack = true},
          {.label = "There is no store", .action = answer(ReviewErrorCode::PlayStoreNotFound)}}});
}

} // namespace vtl
