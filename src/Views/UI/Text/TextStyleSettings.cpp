/*
 * Makes the effects of a text style by name and applies them to the mesh of a text. The gradient
 * recolours the letters and the shadow adds copies around them. The outline leaves the mesh alone:
 * the text asks for it with FindOutline and draws the rim itself.
 */
#include "Views/UI/Text/TextStyleSettings.h"

#include "Engine/Interface/MeshEffects.h"

namespace vtl {

std::shared_ptr<VTLTextEffectBase> VTLTextEffectBase::Create(std::string_view kind) {
    if (kind == "gradient") {
        return std::make_shared<VTLTextEffectGradient>();
    }
    if (kind == "outline") {
        return std::make_shared<VTLTextEffectOutline>();
    }
    return kind == "shadow" ? std::make_shared<VTLTextEffectShadow>() : nullptr;
}

void VTLTextEffectGradient::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _direction);
    _colors.VisitFields(binder);
}

void VTLTextEffectGradient::Apply(engine::Mesh& mesh, std::size_t letterCount) const {
    // Four vertices make a letter, so 5 letters are the last 20 vertices, and rims or shadows
    // before them keep their colours.
    ApplyGradient(std::span(mesh.ChangeVertices()).last(letterCount * 4), _direction, _colors);
}

void VTLTextEffectShadow::Apply(engine::Mesh& mesh, std::size_t) const {
    engine::AddShadows(mesh, _color, {_size});
}

const VTLTextEffectOutline* TextStyleSettings::FindOutline() const {
    for (const auto& effect : effects) {
        if (const auto* outline = dynamic_cast<const VTLTextEffectOutline*>(effect.get())) {
            return outline;
        }
    }
    return nullptr;
}

} // namespace vtl
