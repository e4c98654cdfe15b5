/*
 * Fills the shop's cards for groups of building packs, the shop content that lists those cards,
 * and the HUD button for packs on sale. The content follows AvailabilityChangedEvent only while it
 * is shown and refills its list on each change; the button subscribes when it is initialized and
 * then refreshes itself. Both ask BuildingPackManager for the current packs on every refresh,
 * while a card keeps a pointer to its group for a later click.
 */
#include "Views/Screens/BuildingPacks/BuildingPackShopViews.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Model/Features/BuildingPacks/BuildingPacksPopupRequest.h"
#include "Views/Screens/BuildingPacks/BuildingPackAssetSettings.h"
#include "Views/UI/Text/VTLText.h"

#include <algorithm>

namespace vtl {
namespace {

// "$1.99", or "$1.99 – $9.99" of several.
LocalizedString GetPrices(const std::vector<const StoreProduct*>& products) {
    // Compares dollar amounts because formatted prices are text, in which "$10.99" would come
    // before "$2.99". The list must hold at least one product, as both results are dereferenced.
    const auto [cheapest, dearest] = std::ranges::minmax_element(
        products, {}, [](const StoreProduct* product) { return product->GetPrice().dollarPrice; });
    const std::string from = (*cheapest)->GetPrice().formattedPrice, to = (*dearest)->GetPrice().formattedPrice;
    return Localization::Literal(from == to ? from : from + " – " + to);
}

} // namespace

void ShopPopupBuildingPackGroupElementView::Initialize(const BuildingPackGroup& group, PopupManager& popups) {
    _group = &group;
    _popups = &popups;
    const auto looks = BuildingPackAssetCollection::GetAsset(group.GetBuildingPackGroupType());
    _title->SetLocalizedString(GetTitle(group.GetBuildingPackGroupType()));
    _picture->SetSprite(looks->shopImage);
    _fill->ApplyGradient(looks->element);
    _newBanner->SetActive(group.IsNew());
    _saleSticker->SetActive(group.IsOnSale());
    // Sale sticker and header banner exclude each other: during a sale the banner gets None in
    // place of the group's own type.
    _headerBanner->Initialize(group.IsOnSale() ? IapBannerType::None : group.GetIapBannerType());
    _eventTimer->TryInitialize(group.GetSaleEvent(), group.IsOnSale());
    // The sale product also stands in for a pack whose normal product can't be shown. Prices and
    // building count both come from this one list, so they describe the same offers.
    const auto products = QuorLinq::Select(group.GetAvailableBuildingPacks(), [](const BuildingPack* pack) {
        return pack->GetStoreProduct(pack->IsOnSale() || !pack->CanShowNormalProduct());
    });
    // Adds up over all packs of the group: two packs with 3 and 5 buildings give 8.
    std::size_t buildings = 0;
    for (const StoreProduct* product : products) {
        buildings += product->GetContent().buildings.size();
    }
    _buildingCount->SetLocalizedString(Localization::Integer(std::int64_t(buildings), NumberFormatting::TimesX));
    _prices->SetLocalizedString(GetPrices(products));
}

void ShopPopupBuildingPackGroupElementView::OnInfoClicked() {
    // Reads the packs at the time of the click, so the popup gets those available now and not
    // those the card was filled with.
    _popups->RequestInActiveSequence(
        std::make_shared<BuildingPacksPopupRequest>(_group->GetAvailableBuildingPacks(), false, false));
}

void BuildingShopPopupBuildingPackContent::OnInitialized() {
    _packs = &GetGame().Get<BuildingPackManager>();
}

void BuildingShopPopupBuildingPackContent::ShowInternal() {
    GetGame().Get<GameStats>().IAPTabOpened(false);
    _packs->AvailabilityChangedEvent.Subscribe(this, &BuildingShopPopupBuildingPackContent::ShowBuildingPacks);
    ShowBuildingPacks();
}

void BuildingShopPopupBuildingPackContent::HideInternal() {
    // Null until OnInitialized has run, so hiding before that has nothing to unsubscribe.
    if (_packs) {
        _packs->AvailabilityChangedEvent.Unsubscribe(this, &BuildingShopPopupBuildingPackContent::ShowBuildingPacks);
    }
    _list->Deinitialize();
}

void BuildingShopPopupBuildingPackContent::ShowBuildingPacks() {
    _list->Initialize<ShopPopupBuildingPackGroupElementView>(
        _packs->GetBuildingPackCollection().GetAvailableBuildingPackGroups(),
        [this](ShopPopupBuildingPackGroupElementView& view, const BuildingPackGroup* group) {
            view.Initialize(*group, GetGame().Get<PopupManager>());
        });
}

void BuildingPackSaleHUDButton::OnInitialized() {
    GetGame().Get<BuildingPackManager>().AvailabilityChangedEvent.Subscribe(this, &BuildingPackSaleHUDButton::Refresh);
    Refresh();
}

void BuildingPackSaleHUDButton::Refresh() {
    const auto packs =
        GetGame().Get<BuildingPackManager>().GetBuildingPackCollection().GetBuildingPacksOnSale(_productType);
    // Has to come before front(), which needs an element.
    if (packs.empty()) {
        ShowEvent(nullptr);
        return;
    }
    const BuildingPack& pack = *packs.front();
    // The first pack alone decides event and picture. The list can hold a pack with IsOnSale()
    // false; the last argument is then true only if the shop tab for packs is turned off.
    ShowEvent(pack.GetSaleEvent(), pack.GetSaleEvent()->GetAssets()->hudButton,
              pack.IsOnSale() || !GetSection<FeatureFlagProperties>(GetGame()).buildingPackShopTabEnabled);
}

void BuildingPackSaleHUDButton::OnClicked() {
    GetGame().Get<BuildingPackManager>().TryShowSaleBuildingPacksPopup(_productType);
}

} // namespace vtl
