#pragma once

#include "Engine/Interface/Graphic.h"

namespace engine {

// Puts moved copies of a mesh below it, in one colour and as transparent as the mesh is. Quads stay quads.
void AddShadows(Mesh& mesh, Color color, std::initializer_list<Vector2> moves);

// Draws the graphic beside it a second time below itself, in one colour.
class Shadow : public InterfaceElement, public IMeshModifier {
public:
    FIELDS(InterfaceElement, _effectColor, _distance)

    Color GetEffectColor() const { return _effectColor; }
    void SetEffectColor(Color color);

    void ModifyMesh(Mesh& mesh) override;

protected:
    void OnEnabled() override { Refresh(); }
    void OnDisabled() override { Refresh(); }

    Vector2 GetDistance() const { return _distance; }

private:
    void Refresh();

    Color _effectColor{0, 0, 0, 0.5f};
    Vector2 _distance{1, -1};
};

// The same in four directions.
class Outline : public Shadow {
public:
    void ModifyMesh(Mesh& mesh) override;
};

} // namespace engine
