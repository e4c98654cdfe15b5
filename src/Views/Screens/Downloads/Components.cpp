/*
 * Registers the download popup and its HUD button with the component registry, each under its own
 * key.
 */
#include "Views/Screens/Downloads/AssetPackDownloadViews.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddDownloadsComponents(engine::ComponentRegistry& registry) {
    AddPopup<AssetPackDownloadPopup>(registry, "downloads/popup");
    AddHUDButton<AssetPackDownloadHUDButton>(registry, "downloads/hud-button");
}

} // namespace vtl
