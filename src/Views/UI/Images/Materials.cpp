/*
 * Puts materials on interface graphics and on renderers, by style type or by settings at hand. The
 * overloads by type look the settings up and pass them on to the overloads by settings; if there
 * are none, the target stays as it is. MaterialSetter remembers what its graphics had before, and
 * MeshRendererAlpha reads and writes the alpha in its mesh's material colour.
 */
#include "Views/UI/Images/Materials.h"

#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Scene/SceneObject.h"

namespace vtl {
namespace {

// One lookup serves both kinds of target: the type of the target picks the overload that takes the
// settings.
template <class Target>
void ApplyMaterialOfType(Target& target, MaterialType type) {
    if (const auto settings = MaterialAssetCollection::GetStyle(type)) {
        ApplyMaterial(target, *settings);
    }
}

} // namespace

void ApplyMaterial(engine::Graphic& graphic, MaterialType type) {
    ApplyMaterialOfType(graphic, type);
}

void ApplyMaterial(engine::Graphic& graphic, const MaterialAssetSettings& settings) {
    // Graphics without a material draw plain alpha; only those with the same one share a draw call.
    const bool isPlain = settings.material == engine::Material::Get(engine::Shading::Alpha);
    graphic.SetMaterial(isPlain ? nullptr : settings.material);
    graphic.SetMaskable(settings.isMaskable);
}

void ApplyMaterial(engine::Renderer& renderer, MaterialType type) {
    ApplyMaterialOfType(renderer, type);
}

void ApplyMaterial(engine::Renderer& renderer, const MaterialAssetSettings& settings) {
    renderer.SetMaterial(settings.material);
}

void MaterialSetter::SetMaterial(MaterialType type) {
    if (const auto settings = MaterialAssetCollection::GetStyle(type)) {
        SetMaterial(*settings);
    }
}

void MaterialSetter::SetMaterial(const MaterialAssetSettings& settings) {
    for (std::size_t i = 0; i < _graphics.size(); ++i) {
        // Saves a material only while the list is still growing. With two graphics its size is 0
        // and 1 when i is 0 and 1; after that it stays 2 and i never meets it. So a second change
        // before a reset doesn't save the first replacement as an original.
        if (i == _originalMaterials.size()) {
            _originalMaterials.push_back(_graphics[i]->GetMaterial());
        }
        ApplyMaterial(*_graphics[i], settings);
    }
}

void MaterialSetter::ResetToDefaultMaterial() {
    // Runs over what was saved, so it does nothing before the first change.
    for (std::size_t i = 0; i < _originalMaterials.size(); ++i) {
        _graphics[i]->SetMaterial(_originalMaterials[i]);
    }
}

void MeshRendererAlpha::VisitFields(engine::FieldBinder& binder) {
    // Binds no field from the template: the renderer is taken from the component's own object.
    _meshRenderer = GetObject().GetComponent<engine::MeshRenderer>();
}

float MeshRendererAlpha::GetAlpha() const {
    return _meshRenderer->GetMaterial()->color.a;
}

void MeshRendererAlpha::SetAlpha(float alpha) {
    _meshRenderer->GetOwnMaterial().color.a = alpha;
}

} // namespace vtl
