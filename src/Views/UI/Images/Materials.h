/*
 * Pairs a material with the choice whether it can be masked, finds such pairs by MaterialType, and
 * offers functions and components that apply them. Callers give a type to have it looked up, or
 * settings they already hold. MaterialSetter changes a list of graphics and can undo it, while
 * MeshRendererAlpha works on a single renderer.
 */
#pragma once

#include "Engine/Graphics/Material.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"

#include <memory>
#include <vector>

namespace engine {
class Graphic;
class MeshRenderer;
class Renderer;
} // namespace engine

namespace vtl {

struct MaterialAssetSettings {
    std::shared_ptr<engine::Material> material;
    // Reaches graphics only; the overload for renderers sets just the material.
    bool isMaskable = true;

    RECORD_FIELDS(material, isMaskable)
};

// GetStyle takes a MaterialType and gives the settings in a form that can be tested, since a type
// may have none.
struct MaterialAssetCollection : AssetCollection<MaterialAssetCollection, MaterialType, MaterialAssetSettings> {
    static constexpr auto File = "ui/materials";
};

// None changes nothing.
void ApplyMaterial(engine::Graphic& graphic, MaterialType type);
void ApplyMaterial(engine::Graphic& graphic, const MaterialAssetSettings& settings);
void ApplyMaterial(engine::Renderer& renderer, MaterialType type);
void ApplyMaterial(engine::Renderer& renderer, const MaterialAssetSettings& settings);

// Gives some graphics another material for a while: a veil while something is locked, for example.
class MaterialSetter : public engine::Component {
public:
    FIELDS(engine::Component, _graphics)

    void SetMaterial(MaterialType type);
    void SetMaterial(const MaterialAssetSettings& settings);
    // May be called again and again, since the saved materials are kept.
    void ResetToDefaultMaterial();

private:
    std::vector<engine::Ref<engine::Graphic>> _graphics;
    // Has the same indices as _graphics and is never emptied, so that list must keep its order
    // after the first change.
    std::vector<std::shared_ptr<engine::Material>> _originalMaterials; // kept at the first change
};

// Fades a mesh.
class MeshRendererAlpha : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    float GetAlpha() const;
    void SetAlpha(float alpha);

private:
    engine::Ref<engine::MeshRenderer> _meshRenderer;
};

} // namespace vtl
