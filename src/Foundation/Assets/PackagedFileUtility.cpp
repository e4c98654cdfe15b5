/*
 * Reads a delivered file through the application's content and hands the text to a callback.
 */
#include "Foundation/Assets/PackagedFileUtility.h"

#include "Engine/Scene/Application.h"

namespace vtl {

engine::Routine PackagedFileUtility::LoadPackagedFileAsync(std::string relativePath,
                                                           engine::Callback<std::optional<std::string>> onLoaded) {
    const engine::Content& content = engine::Application::Get().GetContent();
    // Called before the routine ends, without a wait in between; a missing file gives nullopt, an
    // empty one an empty text.
    onLoaded(content.Exists(relativePath) ? std::optional(content.Read(relativePath)) : std::nullopt);
    co_return;
}

} // namespace vtl
