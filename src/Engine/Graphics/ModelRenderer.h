#pragma once

#include "Engine/Graphics/Mesh.h"
#include "Engine/Graphics/Model.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Graphics/Sprite.h"

#include <memory>
#include <utility>
#include <vector>

namespace engine {

// Shows a model as the light falls on it, each of its parts at the place of the object of that name. A picture has the
// colours: the tone of a corner is its row, and the light that it gets its column, from deep shade to the brightest
// glint. A glow adds its own colour to what it reaches; it reaches as far as its object is scaled.
class ModelRenderer : public Renderer {
public:
    FIELDS(Renderer, _model, _tones, _parts, _light, _glow, _glowColor)

    ModelRenderer() { SetMaterial(Material::Get(Shading::AddedColor)); }

    void Draw(RenderQueue& queue) override;

protected:
    void OnCreated() override;

private:
    void AddPart(const Model::Part& part, const Affine& place);
    Color32 GetGlow(Vector3 point, Vector3 normal) const;

    std::shared_ptr<const Model> _model;
    std::shared_ptr<const Sprite> _tones;
    std::vector<Ref<SceneObject>> _parts;
    Ref<SceneObject> _light; // where it comes from
    OptionalRef<SceneObject> _glow;
    Color _glowColor;

    std::vector<std::pair<const Model::Part*, Ref<SceneObject>>> _shown;
    Mesh _mesh;
};

} // namespace engine
