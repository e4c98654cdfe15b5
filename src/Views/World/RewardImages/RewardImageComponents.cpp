/*
 * Fills the building and walker images from their kind of reward data. For a building it also sets
 * the amount, the name and the frame, and keeps what a later tap needs to ask for the info popup.
 * TryInitialize checks the kind first, so std::get finds the alternative it expects.
 */
#include "Views/World/RewardImages/RewardImageComponents.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"

namespace vtl {

void BuildingRewardImageComponent::Initialize(const RewardImageData& data, PopupManager& popups) {
    _popups = &popups;
    // A copy, because OnClicked reads it long after the caller's data may be gone. The building
    // properties are still held by pointer and must live on.
    _building = std::get<BuildingRewardImageData>(data);
    GetView().Initialize(_building.buildingProperties, _building.buildingImageData);
    _amountText->SetLocalizedString(Localization::Integer(_building.amount, _numberFormatting));
    // A single building shows no number: an amount of 1 hides the text, 2 shows it.
    _amountText->GetObject().SetActive(_building.amount > 1);
    if (_nameText) {
        _nameText->SetLocalizedString(_building.buildingProperties->localizedName);
    }
    if (_frameView) {
        _frameView->ApplyStyle(*_building.buildingProperties, false, true);
    }
}

void BuildingRewardImageComponent::OnClicked() {
    _popups->RequestInActiveSequence(std::make_shared<InfoBuildingPopupRequest>(
        *_building.buildingProperties, _building.buildingImageData, _building.buildingObtainSource, _building.context));
}

void WalkerRewardImageComponent::Initialize(const RewardImageData& data, PopupManager&) {
    GetView().Initialize(*std::get<WalkerRewardImageData>(data).walkerProperties);
}

} // namespace vtl
