#pragma once

#include "Engine/Scene/Fields.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Views/UI/Effects/GradientColors.h"

#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace engine {
class Mesh;
} // namespace engine

namespace vtl {

// Something that a style does to its letters.
class VTLTextEffectBase {
public:
    // "gradient", "outline" or "shadow".
    static std::shared_ptr<VTLTextEffectBase> Create(std::string_view kind);

    virtual ~VTLTextEffectBase() = default;
    virtual void VisitFields(engine::FieldBinder& binder) = 0;
    // The letters themselves are the last quads of the mesh, and stay so.
    virtual void Apply(engine::Mesh& mesh, std::size_t letterCount) const {}
};

// From one side of the whole text to the other.
class VTLTextEffectGradient final : public VTLTextEffectBase {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    void Apply(engine::Mesh& mesh, std::size_t letterCount) const override;

private:
    GradientDirection _direction = GradientDirection::TopToBottom;
    GradientColors _colors;
};

// A round rim. The text draws it itself, from wider pictures of its letters.
struct VTLTextEffectOutline final : VTLTextEffectBase {
    static constexpr float ReferenceFontSize = 30;

    void VisitFields(engine::FieldBinder& binder) override { BIND_FIELDS(binder, color, width, drop); }

    engine::Color color = engine::Color::Black;
    float width = 2.8f; // at the reference size
    float drop = 1.2f;  // how much further it reaches below
};

class VTLTextEffectShadow final : public VTLTextEffectBase {
public:
    void VisitFields(engine::FieldBinder& binder) override { BIND_FIELDS(binder, _color, _size); }
    void Apply(engine::Mesh& mesh, std::size_t letterCount) const override;

private:
    engine::Color _color{0, 0, 0, 0.5f};
    engine::Vector2 _size{0, -2};
};

struct TextStyleSettings {
    engine::Color textColor;
    int weight = 800;
    std::vector<std::shared_ptr<VTLTextEffectBase>> effects; // applied in this order

    RECORD_FIELDS(textColor, weight, effects)

    const VTLTextEffectOutline* FindOutline() const;
};

struct TextStyleAssetCollection : AssetCollection<TextStyleAssetCollection, TextStyleType, TextStyleSettings> {
    static constexpr auto File = "ui/text-styles";
};

} // namespace vtl
