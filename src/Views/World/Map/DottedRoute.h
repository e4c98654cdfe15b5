#pragma once

#include "Engine/Interface/Graphic.h"
#include "Engine/Scene/Component.h"

namespace vtl {

// Repeats the image beside it along a bow from one object to another.
class DottedRoute : public engine::Component, public engine::IMeshModifier {
public:
    FIELDS(engine::Component, _from, _to, _bend, _spacing)

    void ModifyMesh(engine::Mesh& mesh) override;

private:
    engine::Ref<engine::SceneObject> _from, _to;
    float _bend = 0; // how far its middle lies to the left of the straight way
    float _spacing = 50;
};

} // namespace vtl
