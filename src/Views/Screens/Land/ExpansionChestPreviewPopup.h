/*
 * Declares the chest preview popup and the card that it fills its list with. The popup makes one
 * element for each currency or kind of building, and a card is initialized from one element at a
 * time. The element's building pointer decides which of the two the card shows.
 */
#pragma once

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <string>

namespace vtl {

// A card for one thing that a chest may hold. That of a building tells more when it is tapped.
class ExpansionChestPreviewFrameView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _frameView, _currencyView, _buildingImage, _infoButton, _title, _rangeText)
    METHODS(engine::Component, OnInfoClicked)

    struct RewardElement {
        engine::Vector2 GetSize() const { return {210, 290}; }

        // Read only if building is null; an element for a building leaves it at Unknown.
        CurrencyType currency = CurrencyType::Unknown;
        const AnyBuildingProperties* building = nullptr; // instead
        // Equal ends mean a fixed amount. For a building both are the number of copies.
        Range<std::int32_t> amount;
    };

    void Initialize(const RewardElement& element, GameContext context, PopupManager& popupManager);
    // Also runs for a card that showed a currency, so the image has to accept this without having
    // been initialized for it.
    void Deinitialize() override { _buildingImage->Deinitialize(); }
    void OnInfoClicked() { _showInfo(); }

private:
    void ShowBuilding(const AnyBuildingProperties& kind, GameContext context, PopupManager& popupManager);
    void ShowCurrency(const Currency& currency);

    engine::Ref<GradientFrameViewBase> _frameView;
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<engine::SceneObject> _infoButton;
    engine::Ref<VTLText> _title, _rangeText;

    // Set by ShowBuilding alone. A card reused for a currency keeps the former callback, and
    // hiding the info button is what keeps taps away from it.
    engine::Callback<> _showInfo;
};

class ExpansionChestPreviewPopup : public PopupFor<ExpansionChestPreviewPopupRequest> {
public:
    FIELDS(PopupFor, _cards)

    std::string GetAnalyticsScreenName() const override { return "expansion_chest_preview"; }

protected:
    void OnPopupOpen(ExpansionChestPreviewPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    using RewardElement = ExpansionChestPreviewFrameView::RewardElement;

    std::vector<RewardElement> GenerateElements(const ExpansionChestProperties& chest) const;

    engine::Ref<RecyclerScrollRect> _cards;
};

} // namespace vtl
