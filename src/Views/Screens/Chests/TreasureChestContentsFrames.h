#pragma once

#include "Definitions/Chests/TreasureChestProperties.h"
#include "Model/Economy/Chests/TreasureChestBuildings.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Widgets/SwappingContent.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <deque>
#include <vector>

namespace vtl {

struct FeatureFlagProperties;

// One thing that a chest may hold, and its odds. For buildings it shows one after the other.
class TreasureChestContentsItemFrameView : public engine::Component {
public:
    FIELDS(engine::Component, _frameView, _swappingContent, _buildingImage, _currencyView, _nameText, _chanceBanner)

    void Initialize(const TreasureChestItemProperties& item, const BuildingPropertiesList& buildings,
                    const FeatureFlagProperties& flags);

private:
    void ShowNextBuilding();

    engine::Ref<GradientFrameViewBase> _frameView;
    engine::Ref<SwappingContent> _swappingContent;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<CurrencyView> _currencyView;
    engine::Ref<VTLText> _nameText;
    engine::Ref<EdgeBannerView> _chanceBanner;
    ChestBuildings _candidates;
    const BuildingProperties* _currentBuilding = nullptr;
};

// Shows off the landmarks of which a chest holds one for sure, in every SwappingContent below it.
class TreasureChestContentsBannerFrameView : public engine::Component {
public:
    FIELDS(engine::Component, _chanceBanner)

    void Initialize(const BuildingPropertiesList& buildings, const FeatureFlagProperties& flags);

private:
    const BuildingProperties& PickNextBuilding(std::size_t slotCount);

    engine::Ref<EdgeBannerView> _chanceBanner;
    ChestBuildings _candidates;
    std::deque<const BuildingProperties*> _history; // the oldest first
};

} // namespace vtl
