/*
 * Lays out the contents of a building pack as tiles of different sizes. Initialize() turns the
 * pack's product into a reward, ListTiles() makes a sorted list of tiles from it, and the grid
 * gives each a place in cells. Only then is the scale known, and the views are created at their
 * final positions. The lower right corners are kept, so that HasRoomAtLowerRight() can later tell
 * whether something else fits there.
 */
#include "Views/Screens/BuildingPacks/BuildingPackGridLayout.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Rewards/RewardExtensions.h"
#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Features/BuildingPacks/BuildingPack.h"
#include "Views/Screens/BuildingPacks/BuildingPackAssetSettings.h"
#include "Views/Screens/BuildingPacks/DynamicLayoutGrid.h"
#include "Views/World/Renderers/BuildingImageDefinition.h"

#include <algorithm>

namespace vtl {
namespace {

// The order matters: the value is the index into TileCells, and the sort compares it.
enum class TileSize { Small, SmallTall, Medium, Large };
// Columns, then rows: a Medium tile takes 2 columns and 4 rows.
constexpr DynamicLayoutGrid::Cells TileCells[] = {{1, 2}, {1, 3}, {2, 4}, {3, 4}}; // by size

struct PackTile {
    RewardImageData data;
    TileSize size = TileSize::Small;
    DynamicLayoutGrid::Cells place = {};
};

// The checks go from the strongest rule down: a landmark is Large whatever its measures, and a
// building one cell wide is judged by its picture.
TileSize GetBuildingSize(const AnyBuildingProperties& kind) {
    constexpr float TallFrom = 1.325f;
    if (kind.buildingType == BuildingType::Landmark) {
        return TileSize::Large;
    }
    if (kind.size.u == 1) {
        const auto sprite = GetBuildingImageDefinition(kind, {}, BuildingVisibilityFlags::UI).mainImage.sprite;
        // With a sprite 100 wide, a height of 133 passes the limit of 132.5 and gives SmallTall,
        // while 132 gives Small. Without a sprite it is Small.
        return sprite && sprite->GetSize().y >= TallFrom * sprite->GetSize().x ? TileSize::SmallTall : TileSize::Small;
    }
    // Only wider buildings get here, so a wide decoration still takes a Small tile.
    return kind.buildingType == BuildingType::Decoration ? TileSize::Small : TileSize::Medium;
}

// The largest first.
std::vector<PackTile> ListTiles(const Reward& reward, const WalkerPropertiesList& walkers) {
    std::vector<PackTile> tiles;
    // Equal buildings share one tile, and the first of the group stands for its size.
    for (const auto& group : RewardExtensions::GroupBuildings(reward.GetBuildings(), BuildingGroupingType::BaseKey)) {
        tiles.push_back(
            {BuildingRewardImageData::OfGroup(group, BuildingObtainSource::BuildingPack, GameContext::Default),
             GetBuildingSize(group.front()->buildingProperties)});
    }
    for (const RoadType road : reward.GetRoads()) {
        tiles.push_back({RoadRewardImageData{road}});
    }
    for (const auto& [name, amount] : reward.GetCurrencies()) {
        tiles.push_back({RewardImageData::CreateFromCurrency({name, amount})});
    }
    for (const WalkerProperties* walker : RewardExtensions::GetAssociatedWalkers(reward, walkers)) {
        tiles.push_back({WalkerRewardImageData{walker}});
    }
    // Stable, so tiles of one size stay in the order listed: buildings, roads, currencies,
    // walkers.
    std::ranges::stable_sort(tiles, std::greater(), &PackTile::size);
    return tiles;
}

} // namespace

void BuildingPackElementView::Initialize(const RewardImageData& data, const GradientColors& colors,
                                         PopupManager& popups) {
    _rewardImage->Initialize(data, popups);
    const auto* building = std::get_if<BuildingRewardImageData>(&data);
    // Being special implies a building, so the code after the early return may use the pointer
    // unchecked.
    const bool isSpecial = building && building->buildingProperties->rarity == BuildingRarity::Legendary;
    _gradient->ApplyGradient(isSpecial ? _specialColors : colors);
    _legendary->SetActive(isSpecial);
    if (const auto* currency = std::get_if<CurrencyRewardImageData>(&data)) {
        _fluttering->PlayCurrency(currency->currency.ToCurrencyType());
    }
    if (!isSpecial) {
        return;
    }
    _fluttering->PlayBoost();
    const auto* landmark = dynamic_cast<const LandmarkBuildingProperties*>(building->buildingProperties);
    if (landmark && !landmark->boostPercentagePerLevel.empty()) {
        _boostText->GetObject().SetActive(true);
        // The last entry, which is the boost at the highest level.
        _boostText->SetLocalizedString(Localization::Percentage(landmark->boostPercentagePerLevel.back()));
    }
}

// Tells whether a box of this size fits in the lower right corner of the full width without
// covering a tile. Corners are measured downwards from the top left, and a tile is in the way only
// if it reaches past the limit in both directions; touching it is fine.
bool BuildingPackGridLayout::HasRoomAtLowerRight(engine::Vector2 size) const {
    const engine::Vector2 limit{Measure(_columns, 1).x - size.x,
                                engine::RectTransform::GetOrAdd(GetObject()).GetSize().y - size.y};
    return std::ranges::none_of(_lowerRightCorners,
                                [&](engine::Vector2 corner) { return corner.x > limit.x && corner.y > limit.y; });
}

// There is one gap fewer than there are cells: 3 columns of 100 with a spacing of 10 give 3 * 110
// - 10 = 320.
engine::Vector2 BuildingPackGridLayout::Measure(int columns, int rows) const {
    return {float(columns) * (_cellSize.x + _spacing.x) - _spacing.x,
            float(rows) * (_cellSize.y + _spacing.y) - _spacing.y};
}

void BuildingPackGridLayout::Initialize(const BuildingPack& pack, const Game& game) {
    GetObject().DestroyChildren();
    const StoreProduct* product = pack.GetStoreProduct(false);
    // A pack without a product ends up with an empty reward, and so without tiles.
    const auto reward = product ? ToReward(*product, GetSection<BuildingPropertiesList>(game)) : std::nullopt;
    auto tiles = ListTiles(reward.value_or(Reward()), GetSection<WalkerPropertiesList>(game));
    DynamicLayoutGrid grid(_columns);
    // All tiles are placed before any view is made, since the scale depends on the width they use
    // together.
    for (PackTile& tile : tiles) {
        tile.place = grid.InsertElement(TileCells[int(tile.size)]);
    }
    const engine::Vector2 used = Measure(grid.GetCurrentSize().u, grid.GetCurrentSize().v);
    // Enlarges a narrow layout towards the full width, but never shrinks. If 650 is available and
    // 430 used, the ratio is about 1.51, and a maximum of 1.25 would hold it at 1.25.
    const float scale = std::max(std::min(Measure(_columns, 1).x / used.x, _maxScaleFactor), 1.0f);
    const auto looks = BuildingPackAssetCollection::GetAsset(pack.GetProperties().group);
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    _lowerRightCorners.clear();
    for (const PackTile& tile : tiles) {
        auto& view = templates.Instantiate<BuildingPackElementView>("building-packs/tile", GetObject());
        auto& rect = engine::RectTransform::GetOrAdd(view.GetObject());
        // Adding the spacing makes up for the gap Measure() leaves out, so column 0 starts at 0
        // and, with the numbers above, column 2 at 220 before scaling.
        const engine::Vector2 corner = (Measure(tile.place.u, tile.place.v) + _spacing) * scale;
        const engine::Vector2 size = Measure(TileCells[int(tile.size)].u, TileCells[int(tile.size)].v) * scale;
        // Rows count downwards but the y axis points up, hence the minus.
        rect.SetAnchoredPosition({corner.x, -corner.y});
        rect.SetSize(size);
        _lowerRightCorners.push_back(corner + size);
        view.Initialize(tile.data, looks->element, game.Get<PopupManager>());
    }
    // HasRoomAtLowerRight() reads its height from this size.
    engine::RectTransform::GetOrAdd(GetObject()).SetSize(used * scale);
}

} // namespace vtl
