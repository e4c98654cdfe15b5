#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Scene/Component.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <vector>

namespace vtl {

class IslandsManager;

// The player's own buildings as they are now, the largest first, in the places that a template has for them.
class CitySkyline : public engine::Component {
public:
    FIELDS(engine::Component, _places, _light)

    void Show(const IslandsManager& islands);

private:
    std::vector<engine::Ref<BuildingImage>> _places;
    engine::Color _light; // in which they stand
};

} // namespace vtl
