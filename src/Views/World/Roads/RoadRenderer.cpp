/*
 * Chooses the picture of a road tile by how well it matches the roads on the four sides, and draws
 * it in up to four sprites. RoadTileSprites builds its list of pictures once from bound fields,
 * and GetRoadSprite searches it. RoadRenderer takes the result, adapts it to water and spreads it
 * over a main sprite, piers, a background and a foreground. The last three get their renderers
 * when first needed, so code that touches the parts goes through GetRenderers.
 */
#include "Views/World/Roads/RoadRenderer.h"

#include "Engine/Base/Error.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Views/UI/Images/Materials.h"

#include <algorithm>

namespace vtl {

int RoadSpriteData::GetConnectionCount(const RoadTile& tile) const {
    const auto fits = [](RoadType actual, RoadType drawn) {
        // Counts a side where nothing is drawn only if nothing is there. A picture with a road on
        // NW alone, held against a tile with that road on NW and NE, scores 1 + 0 + 1 + 1 = 3.
        return int(drawn == RoadType::None ? actual == drawn : (actual & drawn) == drawn);
    };
    return fits(tile.nw, nw) + fits(tile.ne, ne) + fits(tile.sw, sw) + fits(tile.se, se);
}

void RoadTileSprites::VisitFields(engine::FieldBinder& binder) {
    SpriteFrames frames, piers, seaFrames;
    RoadType joins = RoadType::None;
    BIND_FIELDS(binder, _pictures, frames, piers, seaFrames, joins);
    for (std::size_t sides = 0; sides < frames.size(); ++sides) {
        // The index of a frame is a bit set of Direction values: a side whose bit is set gets the
        // type joins, the others None. The order of frames must therefore follow those bits.
        const auto at = [&](Direction side) { return sides & std::size_t(side) ? joins : RoadType::None; };
        _pictures.push_back({.sprite = frames[sides],
                             .nw = at(Direction::NW),
                             .ne = at(Direction::NE),
                             .sw = at(Direction::SW),
                             .se = at(Direction::SE)});
    }
    for (RoadSpriteData& picture : _pictures) {
        // Index into the piers and sea frames, with NE as 1, SE as 2, SW as 4 and NW as 8. A
        // picture joined on NE and SW uses 1 + 4 = 5. A list that is not empty needs an entry for
        // each index that occurs, up to 15.
        const std::size_t sides = (picture.ne != RoadType::None) | (picture.se != RoadType::None) << 1 |
                                  (picture.sw != RoadType::None) << 2 | (picture.nw != RoadType::None) << 3;
        picture.pierSprite = piers.empty() ? nullptr : piers[sides];
        picture.seaSprite = seaFrames.empty() ? nullptr : seaFrames[sides];
    }
    // GetRoadSprite dereferences its best match, which needs at least one picture.
    if (_pictures.empty()) {
        throw engine::Error("A kind of road has no picture.");
    }
}

const RoadSpriteData& RoadTileSprites::GetRoadSprite(const RoadTile& tile) const {
    // On a tie the first picture wins. Those bound directly stand before those made from frames,
    // so they take precedence at equal scores.
    return *std::ranges::max_element(_pictures, {},
                                     [&](const auto& picture) { return picture.GetConnectionCount(tile); });
}

engine::SortingLayer RoadRenderer::GetDesiredSortingLayer(const RoadBase& road) {
    return engine::TryParseEnum<engine::SortingLayer>(road.GetDesiredSortingLayer())
        .value_or(engine::SortingLayer::Roads);
}

void RoadRenderer::UpdateSprites(const RoadBase& road, const IsometricGrid& grid) {
    constexpr int BehindTraffic = -10, BeforeTraffic = 30, BelowRoad = -1; // from the order of the tile itself
    const bool isAtSea = grid.IsSurfaceType(road.GetIndex(), SurfaceType::Water);
    RoadType type = road.GetRoadType();
    RoadTile tile = road.GetRoadTile();
    // With the river bits gone, a road that crosses a river is matched as that road alone, and a
    // side that held only river becomes None. A pure river keeps its type, as it would have none
    // left.
    if (isAtSea && type != RoadType::River) { // what crosses a river there crosses the sea
        type &= ~RoadType::River;
        for (RoadType* side : {&tile.nw, &tile.ne, &tile.sw, &tile.se}) {
            *side &= ~RoadType::River;
        }
    }
    // A new road gets its layers a moment after its place.
    const auto sprites = RoadTileAssetCollection::GetStyle(type);
    // Without a style the picture is empty, so the sprites below are null and nothing is drawn.
    const RoadSpriteData picture = sprites ? sprites->GetRoadSprite(tile) : RoadSpriteData();
    _mainRenderer->SetSprite(isAtSea && picture.seaSprite ? picture.seaSprite : picture.sprite);
    ShowPart(_pierRenderer, isAtSea ? picture.pierSprite : nullptr, BelowRoad);
    ShowPart(_backgroundRenderer, picture.backgroundSprite, BehindTraffic);
    ShowPart(_foregroundRenderer, picture.foregroundSprite, BeforeTraffic);
    // Comes after ShowPart, so that parts created just now get their layer too.
    SetSortingLayers(GetDesiredSortingLayer(road), engine::SortingLayer::GridObjects);
}

void RoadRenderer::ShowPart(engine::Ref<engine::SpriteRenderer>& renderer, std::shared_ptr<const engine::Sprite> sprite,
                            int offset) {
    // A part that was never needed costs no object. A new one copies colour and material from the
    // main sprite, because SetColor and SetMaterial may have run before it existed.
    if (sprite && !renderer) {
        renderer = &_mainRenderer->GetObject().AddChild("part").AddComponent<engine::SpriteRenderer>();
        renderer->SetSortingOrder(_mainRenderer->GetSortingOrder() + offset);
        renderer->SetColor(_mainRenderer->GetColor());
        renderer->SetMaterial(_mainRenderer->GetMaterial());
    }
    if (renderer) {
        // A part no longer needed is kept but disabled, ready for the next picture. The test must
        // precede the move, which empties sprite.
        renderer->SetEnabled(sprite != nullptr);
        renderer->SetSprite(std::move(sprite));
    }
}

std::vector<engine::SpriteRenderer*> RoadRenderer::GetRenderers() const {
    std::vector renderers{_mainRenderer.Get(), _pierRenderer.Get(), _backgroundRenderer.Get(),
                          _foregroundRenderer.Get()};
    // Parts not created yet are null and drop out, so callers can use the pointers unchecked.
    std::erase(renderers, nullptr);
    return renderers;
}

void RoadRenderer::SetSortingLayers(engine::SortingLayer mainLayer, engine::SortingLayer layer) {
    for (engine::SpriteRenderer* renderer : GetRenderers()) {
        // Piers stay with the road. Background and foreground go to the other layer, where their
        // offsets of -10 and 30 let traffic sort between them.
        renderer->SetSortingLayer(_mainRenderer == renderer || _pierRenderer == renderer ? mainLayer : layer);
    }
}

void RoadRenderer::SetColor(engine::Color color) {
    for (engine::SpriteRenderer* renderer : GetRenderers()) {
        renderer->SetColor(color);
    }
}

void RoadRenderer::SetMaterial(MaterialType type) {
    for (engine::SpriteRenderer* renderer : GetRenderers()) {
        ApplyMaterial(*renderer, type);
    }
}

} // namespace vtl
