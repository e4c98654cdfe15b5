/*
 * Gives the offer popups a common frame and two kinds of cards to put on it. OfferFrame creates
 * the cards and returns references, through which a popup can add a price or buttons to a single
 * card. Services such as the popup manager and the purchase handler are passed into the calls that
 * need them, and no class here keeps them in a field.
 */
#pragma once

#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Interface/UIImage.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/World/BuildingImages/BuildingImage.h"
#include "Views/World/RewardImages/RewardImage.h"

namespace vtl {

class OfferManager;

// One thing of an offer, as a card. Template: offers/item.
class OfferItemView : public engine::Component {
public:
    FIELDS(engine::Component, _card, _referencePrice, _infoButton, _selectButton)

    void Initialize(const RewardImageData& data, PopupManager& popups) { _card->Initialize(data, popups); }
    void ShowReferencePrice(const StoreProduct* product);
    void ShowInfoButton(engine::Callback<> action) { ShowButton(*_infoButton, std::move(action)); }
    void ShowSelectButton(engine::Callback<> action) { ShowButton(*_selectButton, std::move(action)); }

private:
    // Shared by the info and the select button: it switches the given button on and connects the
    // action.
    static void ShowButton(VTLButton& button, engine::Callback<> action);

    engine::Ref<RewardImage> _card;
    engine::Ref<IAPPriceText> _referencePrice;
    engine::Ref<VTLButton> _infoButton, _selectButton;
};

// A building as the whole offer; a tap tells more about it. Template: offers/building.
class OfferBuildingView : public engine::Component {
public:
    FIELDS(engine::Component, _frame, _buildingImage, _button)

    void Initialize(const BuildingReward& building, BuildingObtainSource source, PopupManager& popups);
    void SetFrame(std::shared_ptr<const engine::Sprite> sprite) { _frame->SetSprite(std::move(sprite)); }

private:
    engine::Ref<engine::UIImage> _frame;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<VTLButton> _button;
};

// What the popups of all offers are made of: a stage with the goods, a countdown and a price. Template: offers/popup.
class OfferFrame : public engine::Component {
public:
    FIELDS(engine::Component, _header, _background, _items, _timer, _eventTimer, _edgeBanner, _buyButton)

    void Dress(const LocalizedString& title, std::shared_ptr<const engine::Sprite> background);
    // The type of the argument picks the countdown. A fixed moment runs _timer, while a live event
    // goes to _eventTimer in the overload below.
    void CountDownTo(engine::DateTime end);
    void CountDownTo(const std::shared_ptr<LiveOpsEvent>& event) { _eventTimer->TryInitialize(event); }
    // The card belongs to the frame, and the reference holds only until Clear or the end of the
    // frame.
    OfferItemView& AddItem(const RewardImageData& data, PopupManager& popups);
    OfferBuildingView& AddBuilding(const BuildingReward& building, BuildingObtainSource source, PopupManager& popups);
    // Takes only the currencies of the product, so two of them give two cards. Other goods need
    // their own AddItem or AddBuilding.
    void AddCurrencies(const StoreProduct& product, PopupManager& popups);
    // Without a usual product there is just one price.
    void Sell(PurchaseHandler& handler, const StoreProduct* usual, const StoreProduct* product, IapSource source,
              PurchaseConsumedDelegate callback);
    // Title and background stay as they are until the next Dress.
    void Clear();

    EdgeBannerView& GetEdgeBanner() const { return *_edgeBanner; }
    // Looked up on the scene object of the sale button and not bound as a field. The template has
    // to carry both components on that object, since the result is dereferenced.
    VTLButton& GetBuyButton() const { return *_buyButton->GetObject().GetComponent<VTLButton>(); }

private:
    engine::Ref<PopupHeader> _header;
    engine::Ref<engine::UIImage> _background;
    // Parent of the cards. Clear destroys all its children, so nothing that should last may be
    // placed under it.
    engine::Ref<engine::SceneObject> _items;
    engine::Ref<TimerView> _timer;
    engine::Ref<LiveOpsEventTimerView> _eventTimer;
    engine::Ref<EdgeBannerView> _edgeBanner;
    // Shown by Sell and hidden again by Clear.
    engine::Ref<IAPSaleButton> _buyButton;
};

} // namespace vtl
