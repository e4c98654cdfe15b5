/*
 * Fills a template's places with buildings from the player's islands and tints the whole picture
 * in one light. PickBuildings puts them in order, and Show gives the first building to the first
 * place, and so on until either runs out.
 */
#include "Views/Screens/Mission/CitySkyline.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/IslandsManager.h"

#include <algorithm>
#include <map>
#include <tuple>

namespace vtl {
namespace {

// One of each kind comes before the second of any.
std::vector<const AnyBuilding*> PickBuildings(const IslandsManager& islands) {
    struct Candidate {
        int copy;
        int area;
        const AnyBuilding* building;
    };
    std::map<const AnyBuildingProperties*, int> copies;
    std::vector<Candidate> candidates;
    for (const AnyBuilding* building : islands.FindBuildings()) {
        const auto& kind = building->GetBuildingProperties();
        const int area = kind.size.GetMagnitude();
        if (building->GetState() == BuildingState::Normal && area >= 4) {
            // A kind that is new to the map starts at 0, so copy is 0 for its first building and 1
            // for the second. Buildings that fail the test above are not counted.
            candidates.push_back({copies[&kind]++, area, building});
        }
    }
    // Sorts by copy, then by area from large to small. Two houses of area 9 and a shop of area 4
    // come out as house, shop, house. Equal ones keep the order of FindBuildings.
    std::ranges::stable_sort(candidates, {}, [](const Candidate& each) { return std::tuple(each.copy, -each.area); });

    std::vector<const AnyBuilding*> buildings;
    std::ranges::transform(candidates, std::back_inserter(buildings), &Candidate::building);
    return buildings;
}

} // namespace

void CitySkyline::Show(const IslandsManager& islands) {
    const auto buildings = PickBuildings(islands);
    for (std::size_t i = 0; i < _places.size(); ++i) {
        BuildingImage& place = *_places[i];
        // Places without a building are hidden, and come back if a later Show has enough.
        place.GetObject().SetActive(i < buildings.size());
        if (i < buildings.size()) {
            place.Initialize(&buildings[i]->GetBuildingProperties(), buildings[i]->GetBuildingImageData());
        }
    }
    std::vector<engine::Graphic*> graphics;
    GetObject().CollectComponents(graphics);
    // Comes after the places are filled, so that _light has the last word over any tint set there.
    for (auto* graphic : graphics) {
        graphic->SetTint(_light);
    }
}

} // namespace vtl
