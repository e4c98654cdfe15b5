#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Grid/GridIndex.h"

#include <vector>

namespace vtl {

class IsometricGridView;

// Pegs and a string around the player's land, wherever it could still grow.
class LandBorder : public engine::Component {
public:
    FIELDS(engine::Component, _pegTemplate)

    void Initialize(const IsometricGridView& gridView);

private:
    void Update();
    bool IsBorder(GridIndex tile, GridIndex beyond) const;
    void AddPeg(GridIndex tile, GridIndex beyond);

    engine::Ref<engine::SceneObject> _pegTemplate;

    engine::Ref<const IsometricGridView> _gridView;
    std::vector<engine::Ref<engine::SceneObject>> _pegs;
};

} // namespace vtl
