/*
 * Dresses one chest of the shop and keeps it current. Initialize sets what is fixed for the kind,
 * such as icon and name, while UpdateVisuals redoes what depends on level, sale and openability.
 * The chest's unlocking and the manager's openable event both lead back to UpdateVisuals until
 * Deinitialize unsubscribes.
 */
#include "Views/Screens/Chests/IAPShopTreasureChestFrame.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Views/Screens/Chests/TreasureChestAssetSettings.h"

#include <utility>

namespace vtl {

void IAPShopTreasureChestFrame::Initialize(const Game& game, PurchaseHandler& purchases) {
    _manager = &game.Get<TreasureChestManager>();
    _chest = &_manager->GetTreasureChest(_chestType);

    const auto looks = GetLooks(_chestType);
    _frameView->ApplyStyle(looks->spriteFrame);
    _rays->SetActive(looks->showRays);
    _chestImage->SetSprite(looks->icon);
    // An earlier use may have ended on a building, so the picture starts from the chest.
    ShowBuilding(nullptr);
    if (_chestType == TreasureChestType::Diamond) {
        // The landmarks must be there before the swapping starts, as SwapPicture picks from them.
        _landmarks =
            GetSection<BuildingPropertiesList>(game).GetBuildings(BuildingAvailability::Chest, BuildingType::Landmark);
        _swappingContent->Play({this, &IAPShopTreasureChestFrame::SwapPicture});
    }

    _nameText->SetLocalizedString(_chest->GetName());
    _eventCurrency->Initialize(*_chest);
    _buttons->Initialize(*_chest, *_manager, purchases, IapSource::IAPShop);
    UpdateVisuals();
    _chest->UnlockedEvent.Subscribe(this, &IAPShopTreasureChestFrame::OnChestOpenableChanged);
    _manager->ChestOpenableChangedEvent.Subscribe(this, &IAPShopTreasureChestFrame::OnChestOpenableChanged);
    if (_chest->IsPaid()) {
        game.Get<GameStats>().IAPViewed();
    }
}

void IAPShopTreasureChestFrame::Deinitialize() {
    // A set manager marks the frame as initialized, and then the chest is set too. Otherwise there
    // is nothing to unsubscribe from.
    if (const auto manager = std::exchange(_manager, nullptr)) {
        manager->ChestOpenableChangedEvent.Unsubscribe(this, &IAPShopTreasureChestFrame::OnChestOpenableChanged);
        _chest->UnlockedEvent.Unsubscribe(this, &IAPShopTreasureChestFrame::OnChestOpenableChanged);
    }
    _swappingContent->Stop();
    _buildingImage->Deinitialize();
    _eventTimer->Deinitialize();
    _buttons->Deinitialize();
}

void IAPShopTreasureChestFrame::ShowSale() {
    const auto& bundle = _chest->GetShopProductBundle();
    // A chest below its level shows no sale, even if its bundle has one.
    const auto sale = bundle && _chest->GetLevelRequirement().IsUnlocked() ? bundle->GetSaleEvent() : nullptr;
    _eventTimer->TryInitialize(sale);
    _edgeBanner->Initialize(EdgeBannerStyleType::Red, sale ? EdgeBannerTextType::Sale : EdgeBannerTextType::None);
    // During a sale the header banner is emptied, which leaves the announcement to the edge
    // banner.
    _headerBanner->Initialize(sale ? IapBannerType::None : _chest->GetProperties().iapBannerType);
}

void IAPShopTreasureChestFrame::UpdateVisuals() {
    constexpr engine::Color Veiled{1, 1, 1, 0.55f};
    ShowSale();
    _chestImage->SetColor(_chest->GetLevelRequirement().IsUnlocked() ? engine::Color::White : Veiled);
    _openableAnimation->PlayOrStop(_chest->IsOpenableWithoutIAPs());
    if (!_chest->IsPaid()) {
        // Has to follow ShowSale, which sets the same banner from the chest's properties.
        _headerBanner->Initialize(_chest->IsOpenableWithoutIAPs(), Localization::Key("open_now"));
    }
}

void IAPShopTreasureChestFrame::ShowBuilding(const BuildingProperties* building) {
    _chestImage->GetObject().SetActive(!building);
    _buildingImage->GetObject().SetActive(building != nullptr);
    if (building) {
        _buildingImage->Initialize(*BuildingReward::WithRandomAccessory(*building));
    }
}

void IAPShopTreasureChestFrame::SwapPicture() {
    // The visible picture is the only state: a chest gives way to a random landmark, a landmark to
    // the chest. So the chest is back on every second swap.
    ShowBuilding(_chestImage->GetObject().IsActive() ? QuorLinq::PickRandom(_landmarks) : nullptr);
}

void IAPShopTreasureChestFrame::OnChestOpenableChanged(TreasureChestType type) {
    if (type == _chestType) {
        UpdateVisuals();
    }
}

void IAPShopTreasureChestFrame::OnInfoClicked() {
    _manager->ShowTreasureChestInfo(_chestType);
}

} // namespace vtl
