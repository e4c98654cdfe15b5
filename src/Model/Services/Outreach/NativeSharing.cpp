/*
 * Turns the finished frame into a PNG file and hands it to the system's sharing sheet. The routine
 * waits for the end of the frame, takes the picture, has it encoded in the background, and resumes
 * to let SharePng write the file and call the adapter.
 */
#include "Model/Services/Outreach/NativeSharing.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/Graphics.h"
#include "Engine/Platform/Clock.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/BackgroundLoad.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Foundation/Utilities/VTLGameConstants.h"

namespace vtl {

namespace {

void SharePng(const std::string& body, std::string_view png) {
    auto& application = engine::Application::Get();
    const auto now = application.GetClock().GetUtcNow().ToLocalTime();
    const std::string folder = application.GetFiles().GetTemporaryFolder() + "/Screenshots";
    // Fixed-width, zero-padded local time makes the names sort by date: month 3 and day 5 become
    // 0305.
    const std::string file =
        fmt::format("{}/{}_{:04}{:02}{:02}{:02}{:02}{:02}.png", folder, VTLGameConstants::GameTitle, now.GetYear(),
                    now.GetMonth(), now.GetDay(), now.GetHour(), now.GetMinute(), now.GetSecond());
    // The folder has to exist before the file is written, and the file before the adapter gets its
    // path.
    application.GetFiles().CreateFolder(folder);
    application.GetFiles().Write(file, png);
    const auto call = PluginBreadcrumbs::AddBreadcrumb("native_sharing_share_screenshot_and_text");
    application.GetService<INativeSharingAdapter>().ShareScreenshotAndText(VTLGameConstants::GameTitle, body, file);
}

} // namespace

bool NativeSharing::IsAvailable() {
    return engine::Application::Get().FindService<INativeSharingAdapter>() != nullptr;
}

engine::Routine NativeSharing::CreateAndShareScreenshotFromScreenRoutine(std::string body) {
    co_yield engine::EndOfFrame();
    try {
        // The capture's initialiser takes the screenshot here, before the load starts; just the
        // encoding is left to the background.
        engine::BackgroundLoad<std::string> png(
            [picture = engine::Application::Get().GetService<engine::Graphics>().TakeScreenshot()] {
                return engine::EncodePng(picture);
            });
        co_yield png;
        // If the encoding failed, nothing is written or shared.
        if (png.HasSucceeded()) {
            SharePng(body, png.GetResult());
        }
    } catch (const std::exception& error) {
        engine::Log::Warning("Failed to share screenshot:\n{}", engine::Describe(error));
    }
}

} // namespace vtl
