/*
 * Fills the stage that offer popups share: title and background, cards for the goods, a countdown
 * and the buy button. The cards are created from templates as children of one items object, and a
 * popup may refine them through the references it gets back. Clear destroys them together, so that
 * the frame can be filled again.
 */
#include "Views/Screens/Offers/OfferFrame.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Store/StoreProduct.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Views/UI/Frames/FrameViews.h"

namespace vtl {
namespace {

// The new view becomes a child of the parent, which is what lets Clear remove it later without a
// list of cards.
template <class View>
View& AddOfferPart(std::string_view templateName, engine::SceneObject& parent) {
    return engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate<View>(templateName, parent);
}

} // namespace

void OfferItemView::ShowReferencePrice(const StoreProduct* product) {
    _referencePrice->GetObject().SetActive(true);
    _referencePrice->Initialize(product);
}

void OfferItemView::ShowButton(VTLButton& button, engine::Callback<> action) {
    button.GetObject().SetActive(true);
    // Subscribing adds an action and doesn't replace an earlier one, so each button should be set
    // up once per card.
    button.ClickedEvent.Subscribe(std::move(action));
}

void OfferBuildingView::Initialize(const BuildingReward& building, BuildingObtainSource source, PopupManager& popups) {
    GetObject().GetComponent<SpriteFrameView>()->ApplyStyle(building.buildingProperties);
    _buildingImage->Initialize(building);
    // The building is captured by value, as the click comes long after the caller's reference may
    // have ended. The popup manager is captured by reference and has to outlive this view.
    _button->ClickedEvent.Subscribe(&popups, [&popups, building, source] {
        popups.RequestInActiveSequence(
            std::make_shared<InfoBuildingPopupRequest>(building, source, GameContext::Default));
    });
}

void OfferFrame::Dress(const LocalizedString& title, std::shared_ptr<const engine::Sprite> background) {
    _header->SetTitle(title);
    _background->SetSprite(std::move(background));
}

void OfferFrame::CountDownTo(engine::DateTime end) {
    _timer->GetObject().SetActive(true);
    _timer->StartTimer(end);
}

OfferItemView& OfferFrame::AddItem(const RewardImageData& data, PopupManager& popups) {
    auto& item = AddOfferPart<OfferItemView>("offers/item", *_items);
    item.Initialize(data, popups);
    return item;
}

OfferBuildingView& OfferFrame::AddBuilding(const BuildingReward& building, BuildingObtainSource source,
                                           PopupManager& popups) {
    auto& view = AddOfferPart<OfferBuildingView>("offers/building", *_items);
    view.Initialize(building, source, popups);
    return view;
}

void OfferFrame::AddCurrencies(const StoreProduct& product, PopupManager& popups) {
    // Adds one card per currency, behind those that are already there. A product without
    // currencies adds none.
    for (const auto& [name, amount] : product.GetContent().currencies) {
        AddItem(RewardImageData::CreateFromCurrency({name, amount}), popups);
    }
}

void OfferFrame::Sell(PurchaseHandler& handler, const StoreProduct* usual, const StoreProduct* product,
                      IapSource source, PurchaseConsumedDelegate callback) {
    _buyButton->GetObject().SetActive(true);
    _buyButton->Initialize(handler, usual, product, true, source, std::move(callback));
}

void OfferFrame::Clear() {
    // References returned earlier by AddItem and AddBuilding must not be used after this.
    _items->DestroyChildren();
    // No event is passed as null, which detaches the countdown from the last offer's event.
    _eventTimer->TryInitialize(nullptr);
    _buyButton->GetObject().SetActive(false);
}

} // namespace vtl
