/*
 * Shows a list of building packs to buy, with a timer and a look taken from the sale that ends
 * first. Opening subscribes to AvailabilityChangedEvent, builds the rows and may start a scroll
 * animation; closing undoes the subscription, the timer and the rows. When availability changes,
 * the popup either closes, rebuilds everything or leaves the rows alone, depending on the packs on
 * sale that it remembered in _packsOnSale. ShowPacks ends with the layout, so sizes read after it
 * are up to date.
 */
#include "Views/Screens/BuildingPacks/BuildingPacksPopup.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Views/Screens/BuildingPacks/BuildingPackAssetSettings.h"
#include "Views/UI/Layout/LayoutRebuilder.h"
#include "Views/UI/Lists/ScrollAnimation.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/UI/Store/PurchaseHandler.h"

namespace vtl {

void BuildingPackInfoItemView::Initialize(const BuildingPack& pack, const Game& game, PurchaseHandler& handler,
                                          bool showDivider, bool showBanner) {
    _title->SetLocalizedString(GetTitle(pack.GetBuildingPackType()));
    _title->ApplyStyle(BuildingPackAssetCollection::GetAsset(pack.GetProperties().group)->titleStyle);
    _subtitle->SetActive(pack.IsOnSale());
    _divider->SetActive(showDivider);
    // Must come before HasRoomAtLowerRight and the height below, which both depend on the tiles
    // laid out here.
    _mosaic->Initialize(pack, game);
    constexpr float WidthOfPriceAlone = 220;
    // Without a sale the offer needs only the width of a single price, which makes it easier to
    // fit beside the lowest tiles.
    const float height = _offer->GetSize().y, width = pack.IsOnSale() ? _offer->GetSize().x : WidthOfPriceAlone;
    // The offer adds height only if it can't sit in the mosaic's free corner. With a mosaic 400
    // high, an offer of 80 and a frame of 60, the row is 460 high with room and 540 without.
    const float below = _mosaic->HasRoomAtLowerRight({width, height}) ? 0 : height;
    GetObject().GetComponent<engine::LayoutElement>()->SetPreferredHeight(
        engine::RectTransform::GetOrAdd(_mosaic->GetObject()).GetSize().y + below + _frameHeight);
    _buyButton->Initialize(handler, pack.GetStoreProduct(false), pack.GetStoreProduct(true), pack.IsOnSale(),
                           IapSource::BuildingPack);
    const auto banner = pack.HasSaleEvent() ? pack.GetSaleEvent()->GetAssets()->saleBanner : nullptr;
    _banner->SetSprite(banner);
    // Hidden as well if the event has no banner or the pack has no event, so no empty image is
    // left.
    _banner->GetObject().SetActive(showBanner && banner);
}

void BuildingPacksPopup::OnPopupOpen(BuildingPacksPopupRequest& request) {
    GetGame().Get<BuildingPackManager>().AvailabilityChangedEvent.Subscribe(this, &BuildingPacksPopup::OnPacksChanged);
    ShowPacks(request.GetBuildingPacks());
    // Only a list that is taller than its viewport has anything to scroll. The sizes are valid
    // because ShowPacks has already forced the layout.
    if (request.ShowsScrollAnimation() && _list->GetContent().GetSize().y > _list->GetViewport().GetSize().y) {
        StartRoutine(SweepOverList());
    }
}

// A sale may end while the player still looks at it.
void BuildingPacksPopup::OnPacksChanged() {
    const BuildingPacks packs = QuorLinq::Where(GetRequest().GetBuildingPacks(), &BuildingPack::IsAvailable);
    if (!GetRequest().IsValid() || packs.empty()) {
        ClosePopup();
    } else if (QuorLinq::Where(packs, &BuildingPack::IsOnSale) != _packsOnSale) {
        ShowPacks(packs);
    }
}

void BuildingPacksPopup::ShowPacks(const BuildingPacks& packs) {
    _packsOnSale = QuorLinq::Where(packs, &BuildingPack::IsOnSale);
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    auto& rows = _list->GetContent().GetObject();
    // ShowPacks runs again after a change, and the old rows would otherwise stay above the new
    // ones.
    rows.DestroyChildren();
    for (std::size_t i = 0; i < packs.size(); ++i) {
        // Packs of one group have to be adjacent to share a banner: groups A, A, B give banners on
        // the first and third row.
        const bool beginsGroup = i == 0 || packs[i]->GetProperties().group != packs[i - 1]->GetProperties().group;
        templates.Instantiate<BuildingPackInfoItemView>("building-packs/pack", rows)
            .Initialize(*packs[i], GetGame(), GetViews().Get<PurchaseHandler>(), i + 1 < packs.size(), beginsGroup);
    }
    const BuildingPack* sale = FindFirstEndingSale(packs);
    _eventTimer->TryInitialize(sale ? sale->GetSaleEvent() : nullptr);
    // Without a sale the first pack sets the look. The list must not be empty, as at(0) would
    // throw.
    const auto looks = BuildingPackAssetCollection::GetAsset((sale ? sale : packs.at(0))->GetProperties().group);
    _backdrop->ApplyGradient(looks->background);
    _scrollingBackground->SetPattern(looks->backgroundPattern);

    FitPanel();
    _list->SetNormalizedPosition(engine::Axis::Vertical, 1);
}

// As high as what it holds, up to a whole screen.
void BuildingPacksPopup::FitPanel() {
    constexpr float Highest = 660;
    // Starts from the full height every time, because an earlier call may have shrunk the panel
    // and the free space is measured against this height.
    _panel->SetSize({_panel->GetSize().x, Highest});
    LayoutRebuilder().EnsureLayout();
    // If the viewport is 500 high at full size and the content 380, then 120 is free and the panel
    // shrinks to 540. Taller content gives a negative value and leaves the panel at full height to
    // scroll.
    const float free = _list->GetViewport().GetSize().y - _list->GetContent().GetSize().y;
    if (free > 0) {
        _panel->SetSize({_panel->GetSize().x, Highest - free});
        LayoutRebuilder().EnsureLayout();
    }
}

const BuildingPack* BuildingPacksPopup::FindFirstEndingSale(const BuildingPacks& packs) const {
    const bool knowsFullPrices = GetSection<FeatureFlagProperties>(GetGame()).buildingPackShopTabEnabled;
    const BuildingPack* first = nullptr;
    for (const BuildingPack* pack : packs) {
        // With the shop tab turned off, a sale event is enough; otherwise the pack must really be
        // on sale. The strict comparison keeps the earlier pack in the list if two sales end
        // together.
        if ((knowsFullPrices ? pack->IsOnSale() : pack->HasSaleEvent()) &&
            (!first || pack->GetSaleEvent()->GetEndDateTime() < first->GetSaleEvent()->GetEndDateTime())) {
            first = pack;
        }
    }
    return first;
}

// Shows the player that there is more below.
engine::Routine BuildingPacksPopup::SweepOverList() {
    constexpr float ScrollWaitTime = 0.5f, ScrollTime = 3;
    // Jumps to the opposite end from where ShowPacks left the list, waits half a second and glides
    // back in three, so the list comes to rest where it started.
    _list->SetNormalizedPosition(engine::Axis::Vertical, 0);
    co_yield engine::Seconds(ScrollWaitTime);
    co_yield Scroll(_list, {{0, 1}, ScrollTime, {}, engine::AnimationCurve::EaseInOut(0, 0, 1, 1)});
}

void BuildingPacksPopup::OnPopupClosed() {
    GetGame().Get<BuildingPackManager>().AvailabilityChangedEvent.Unsubscribe(this,
                                                                              &BuildingPacksPopup::OnPacksChanged);
    _eventTimer->Deinitialize();
    _list->GetContent().GetObject().DestroyChildren();
}

} // namespace vtl
