/*
 * Declares a popup made of content components, with the building it is about as its own state
 * beside them. It receives a BuildingPopupRequest when it opens, and has private handlers for
 * changes of the building and of a currency converter. The start and the end of an upgrade both
 * close it. Tutorials reach the areas they point at through getters that forward to the
 * components, so the buttons themselves stay out of the public interface.
 */
#pragma once

#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Views/Screens/Buildings/BuildingPopupContents.h"
#include "Views/Screens/Buildings/BuildingPopupConversions.h"
#include "Views/Screens/Buildings/BuildingPopupPurchaseButtonsContent.h"
#include "Views/Screens/Buildings/BuildingPopupWalkerContent.h"
#include "Views/Screens/Buildings/BuildingPropertyLinesLayout.h"
#include "Views/UI/Levels/LevelLabelView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <memory>
#include <string>

namespace vtl {

// Shows one building or kind of building, wherever the player meets it. The class of the request decides what can be
// paid for; a building that stands on an island also brings its buttons, warnings and conversions.
class BuildingPopup : public PopupFor<BuildingPopupRequest> {
public:
    // Names the engine::Ref members declared at the end of the class, so a new one has to be added
    // in both places. _building isn't among them.
    FIELDS(PopupFor, _header, _eventHeader, _buildingImage, _levelLabel, _walkers, _actions, _propertyLines, _outlook,
           _nextImage, _warning, _conversions, _activeConversion, _purchase)
    METHODS(PopupFor, OnMoveClicked, OnWarehouseClicked, OnDemolishClicked)

    std::string GetAnalyticsScreenName() const override { return "building"; }

    // For tutorials.
    const std::shared_ptr<AnyBuilding>& GetBuilding() const { return _building; } // may be null
    BuildingPropertyLinesLayout& GetBuildingPropertyLinesLayout() const { return *_propertyLines; }
    BuildingPopupCurrencyConversionsContent& GetCurrencyConversionsContent() const { return *_conversions; }
    engine::RectTransform& GetWarehouseButtonTutorialMask() const { return _actions->GetWarehouseButtonTutorialMask(); }
    engine::RectTransform& GetUpgradeButtonsTutorialMask() const { return _purchase->GetButtonsTutorialMask(); }
    engine::RectTransform& GetTimedButtonTutorialMask() const { return _purchase->GetTimedButtonTutorialMask(); }
    engine::RectTransform& GetPropertyLinesTutorialMask() const {
        // The mask is the transform of the object that carries the lines, so it spans the whole
        // block and not a single line.
        return engine::RectTransform::GetOrAdd(_propertyLines->GetObject());
    }
    // Reaches the text on the timed button and nothing else. The duration a purchase uses was
    // captured when the button was set up, so it stays as it was.
    void OverrideCashBuildTime(double seconds) { _purchase->OverrideCashBuildTime(seconds); }

    void OnMoveClicked();
    void OnWarehouseClicked();
    void OnDemolishClicked();

protected:
    void OnInitialized() override;
    void OnPopupOpen(BuildingPopupRequest& request) override;
    void OnPopupOpened() override { TryExplainLowFigure(); }
    void OnPopupClosed() override;

private:
    void FollowSales();
    const IBuildingsManager& GetPrices() const;
    // The result is a pointer while ShowConversions takes a reference, so a null has to be dealt
    // with between the two.
    CurrencyConverter* FindConverter() const;
    void ShowHeader();
    void ShowPicture();
    void UpdateContent();
    void ShowConversions(CurrencyConverter& converter);
    bool HasNextLevel() const;
    void ShowOutlook(bool hasRoom);
    void TryExplainLowFigure();

    void FollowBuilding(std::shared_ptr<AnyBuilding> building);
    void OnStateChanged(AnyBuilding& building, BuildingState state);
    // Closes the popup whichever building reports, since the argument isn't looked at.
    void OnUpgradeStarted(AnyBuilding&) { ClosePopup(); }
    // The flag is ignored too: the popup closes for true and for false.
    void OnUpgradeFinished(bool) { ClosePopup(); }
    void OnConverterStateChanged(CurrencyConverter& converter);

    engine::Ref<PopupHeader> _header;
    engine::Ref<EventPopupHeader> _eventHeader;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<LevelLabelView> _levelLabel;
    engine::Ref<BuildingPopupWalkerContent> _walkers;
    engine::Ref<BuildingPopupButtonsContent> _actions;
    engine::Ref<BuildingPropertyLinesLayout> _propertyLines;
    engine::Ref<engine::SceneObject> _outlook; // what the next level looks like
    engine::Ref<BuildingImage> _nextImage;
    engine::Ref<BuildingPopupWarningContent> _warning;
    engine::Ref<BuildingPopupCurrencyConversionsContent> _conversions;
    engine::Ref<BuildingPopupActiveCurrencyConversionContent> _activeConversion;
    engine::Ref<BuildingPopupPurchaseButtonsContent> _purchase;

    // Shared, so the building stays alive as long as the popup holds it. Null when there is no
    // building to show, so check it before use.
    std::shared_ptr<AnyBuilding> _building;
};

} // namespace vtl
