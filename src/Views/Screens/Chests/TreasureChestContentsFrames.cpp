/*
 * Draws the possible contents of a chest: a frame for each item with its odds, and a banner for
 * the guaranteed landmark. Where buildings are shown, a SwappingContent calls back for the next
 * one, picked at random from the candidates. The item frame avoids only its current building,
 * while the banner's slots share a history so that they don't show the same ones.
 */
#include "Views/Screens/Chests/TreasureChestContentsFrames.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Text/VTLText.h"

#include <algorithm>

namespace vtl {
namespace {

LocalizedString GetOddsText(float odds) {
    return Localization::Format(Localization::Key("percent_chance"), {Localization::Percentage(odds, 0)});
}

} // namespace

void TreasureChestContentsItemFrameView::Initialize(const TreasureChestItemProperties& item,
                                                    const BuildingPropertiesList& buildings,
                                                    const FeatureFlagProperties& flags) {
    // Only serves to make a currency that can be drawn; it is not what the chest holds.
    constexpr int Many = 99;
    const auto rarity = item.GetBuildingRarity();
    _swappingContent->GetObject().SetActive(rarity.has_value());
    _currencyView->GetObject().SetActive(!rarity);
    if (rarity) {
        _candidates = GetTreasureChestBuildings(buildings, *rarity);
        _nameText->SetLocalizedString(
            BuildingRarityStyleSettingsAssetCollection::GetAsset(*rarity)->GetLocalizedRarityBuilding());
        _swappingContent->Play({this, &TreasureChestContentsItemFrameView::ShowNextBuilding});
        // Fills the frame at once, without relying on the first swap.
        ShowNextBuilding();
    } else {
        const Currency currency(item.key, Many);
        _frameView->ApplyStyle(currency);
        _currencyView->Initialize(currency);
        _nameText->SetLocalizedString(CurrencySpriteAssetCollection::GetLocalization(currency));
    }

    using enum EdgeBannerStyleType;
    // With the flag on, odds of 1 give a gold banner and 0.25 a blue one. With it off, 0.25 gives
    // a red one and 1 none at all.
    const bool isSure = item.visibleOdds >= 1, tellsAll = flags.guaranteedTreasureChestOddsBannerEnabled;
    _chanceBanner->Initialize(!tellsAll ? Red : isSure ? Gold : Blue, GetOddsText(item.visibleOdds));
    _chanceBanner->GetObject().SetActive(tellsAll || !isSure);
}

void TreasureChestContentsItemFrameView::ShowNextBuilding() {
    // At first there is no current building, so none is left out. With a single candidate nothing
    // remains after the first pick, and the picture stays.
    const auto isAnother = [this](const BuildingProperties* building) { return building != _currentBuilding; };
    if (const auto* next = QuorLinq::PickRandom(QuorLinq::FindAll(_candidates, isAnother))) {
        _currentBuilding = next;
        _frameView->ApplyStyle(*next, false, true);
        _buildingImage->Initialize(*BuildingReward::WithRandomAccessory(*next));
    }
}

void TreasureChestContentsBannerFrameView::Initialize(const BuildingPropertiesList& buildings,
                                                      const FeatureFlagProperties& flags) {
    _candidates = GetTreasureChestBuildings(buildings, BuildingRarity::Legendary);
    _history.clear();
    std::vector<SwappingContent*> slots;
    // Without candidates there are no slots either, so PickNextBuilding is never asked to take
    // from an empty history.
    if (!_candidates.empty()) {
        GetObject().CollectComponents(slots);
    }
    for (SwappingContent* slot : slots) {
        auto* image = slot->GetObject().GetComponentInChildren<BuildingImage>();
        // The image and the count are captured by value, since the callback outlives this loop and
        // the list of slots.
        const engine::Callback<> showNext(this, [this, image, count = slots.size()] {
            image->Initialize(*BuildingReward::WithRandomAccessory(PickNextBuilding(count)));
        });
        slot->Play(showNext);
        showNext();
    }
    if (flags.guaranteedTreasureChestOddsBannerEnabled) {
        _chanceBanner->Initialize(EdgeBannerStyleType::Gold, GetOddsText(1));
    } else {
        _chanceBanner->Initialize(EdgeBannerStyleType::Red, Localization::Key("guaranteed"));
    }
}

// One that wasn't shown lately. If all were, the one whose turn was longest ago: it isn't on show any more.
const BuildingProperties& TreasureChestContentsBannerFrameView::PickNextBuilding(std::size_t slotCount) {
    const auto isNew = [this](const auto* building) { return !QuorLinq::Contains(_history, building); };
    const BuildingProperties* fresh = QuorLinq::PickRandom(QuorLinq::FindAll(_candidates, isNew));
    // With 3 slots the history keeps at most 5 buildings, as the sixth pushes out the oldest. If
    // there are just 4, the fifth pick finds none fresh: A, B, C, D becomes B, C, D, A, of the
    // same length.
    _history.push_back(fresh ? fresh : _history.front());
    if (!fresh || _history.size() >= 2 * slotCount) {
        _history.pop_front();
    }
    return *_history.back();
}

} // namespace vtl
