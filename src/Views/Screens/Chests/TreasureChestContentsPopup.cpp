/*
 * Fills the popup for one kind of chest: its looks, the buttons to get it and a frame for each
 * possible reward. Changes in the available currencies or in the active chest event are registered
 * for a refill, because both can alter what is shown. Closing releases the buttons and removes the
 * frames.
 */
#include "Views/Screens/Chests/TreasureChestContentsPopup.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Views/Screens/Chests/TreasureChestAssetSettings.h"
#include "Views/UI/Store/PurchaseHandler.h"

namespace vtl {

void TreasureChestContentsPopup::OnPopupOpen(TreasureChestContentsPopupRequest& request) {
    TreasureChest& chest = request.GetTreasureChest();
    const auto looks = GetLooks(chest.GetType());
    _header->ApplyStyle(looks->headerStyle);
    _chestFrame->ApplyStyle(ToCurrencyType(chest.GetType()));
    _chestName->SetLocalizedString(chest.GetName());
    _chestIcon->SetSprite(looks->icon);
    RefillAfter(GetGame().Get<Balance>().CurrencyAvailabilityChangedEvent);
    RefillAfter(GetGame()
                    .Get<LiveOps>()
                    .GetLiveOpsEventQueryManager()
                    .GetQuery(StoreProductCategory::Chest)
                    .ActiveEventChangedEvent);
    _eventCurrency->Initialize(chest);
    _buttons->Initialize(chest, GetGame().Get<TreasureChestManager>(), GetViews().Get<PurchaseHandler>(),
                         IapSource::TreasureChestPopup, request.GetIsOnSaleOverride());
    ShowContents(chest);
}

void TreasureChestContentsPopup::ShowContents(const TreasureChest& chest) {
    const auto& buildings = GetSection<BuildingPropertiesList>(GetGame());
    const auto& flags = GetSection<FeatureFlagProperties>(GetGame());
    // A guaranteed landmark brings the banner and the item parent below it; otherwise the wide
    // parent takes the items.
    const bool hasBanner = chest.ContainsGuaranteedLandmark();
    _bannerFrame->GetObject().SetActive(hasBanner);
    _itemParent->SetActive(hasBanner);
    _wideItemParent->SetActive(!hasBanner);
    if (hasBanner) {
        _bannerFrame->Initialize(buildings, flags);
    }
    for (const auto& item : chest.GetAllRewards()) {
        // The banner already stands for the legendary buildings, so they get no frame beside it. A
        // currency has no rarity, differs from Legendary and stays.
        if (!hasBanner || item.GetBuildingRarity() != BuildingRarity::Legendary) {
            Instantiate(*_itemTemplate, hasBanner ? *_itemParent : *_wideItemParent).Initialize(item, buildings, flags);
        }
    }
}

void TreasureChestContentsPopup::OnPopupClosed() {
    _buttons->Deinitialize();
    // Each opening adds new frames, so the old ones would pile up. Either parent may have been
    // used.
    _itemParent->DestroyChildren();
    _wideItemParent->DestroyChildren();
}

} // namespace vtl
