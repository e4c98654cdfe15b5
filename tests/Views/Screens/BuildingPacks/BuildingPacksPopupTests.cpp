/*
 * Opens the popup of one building pack after the other on a shown island with proofread texts.
 */
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/BuildingPacks/BuildingPacksPopupRequest.h"
#include "ScreenSupport/ShownIsland.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

class BuildingPacksPopupTest : public testing::Test, public tests::ShownIsland {
protected:
    BuildingPacksPopupTest() : ShownIsland(Texts::Proofread) {}
};

TEST_F(BuildingPacksPopupTest, EveryPackCanBeReadInEveryLanguage) {
    for (const auto type : engine::EnumValues<BuildingPackType>()) {
        // Types without a pack in the collection are skipped.
        if (BuildingPack* pack = Get<BuildingPackManager>().GetBuildingPackCollection().GetBuildingPack(type)) {
            Get<PopupManager>().RequestSinglePopup(std::make_shared<BuildingPacksPopupRequest>(*pack, false));
            // The tiles must be gone before the next round, or its first check could be met by the
            // previous popup.
            Play("expect mosaic/tile \n back \n expect no mosaic/tile");
        }
    }
}

} // namespace
} // namespace vtl
