#pragma once

#include "Engine/Animation/ColorGradient.h"
#include "Engine/Interface/Graphic.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Views/UI/Effects/GradientColors.h"

namespace vtl {

// Colours the graphic beside it from one side to the other.
class UIGradient : public engine::Component, public engine::IMeshModifier {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    const GradientColors& GetColors() const { return _colors; }
    void ApplyGradient(const GradientColors& colors);

    void ModifyMesh(engine::Mesh& mesh) override;

protected:
    GradientDirection GetDirection() const { return _gradientDirection; }
    void OnEnabled() override { Refresh(); }
    void OnDisabled() override { Refresh(); }

private:
    void Refresh();

    GradientDirection _gradientDirection = GradientDirection::TopToBottom;
    GradientColors _colors;
};

// The same for each letter of a text by itself. Here a vertical direction names the edge of the bottom colour.
class UITextGradient final : public UIGradient {
public:
    void ModifyMesh(engine::Mesh& mesh) override;
};

using FrameGradientSettings = GradientColors;

struct FrameGradientAssetCollection
    : AssetCollection<FrameGradientAssetCollection, FrameGradientType, FrameGradientSettings> {
    static constexpr auto File = "ui/frame-gradients";
};

// A gradient by name, for a white image.
class FrameGradient final : public UIGradient {
public:
    FIELDS(UIGradient, _style)

    void ApplyStyle(FrameGradientType type); // None changes nothing

protected:
    void OnCreated() override { ApplyStyle(_style); }

private:
    FrameGradientType _style = FrameGradientType::None;
};

// A rectangle that runs through any number of colours, from its top or from its left.
class BackgroundGradient : public engine::Graphic {
public:
    FIELDS(engine::Graphic, _gradientDirection, _gradient)

    void ApplyGradient(engine::ColorGradient gradient);

protected:
    void BuildMesh(engine::Mesh& mesh) override;

private:
    GradientDirection _gradientDirection = GradientDirection::TopToBottom;
    engine::ColorGradient _gradient;
};

struct BannerGradientSettings {
    engine::ColorGradient gradient;

    RECORD_FIELDS(gradient)
};

struct BannerGradientAssetCollection
    : AssetCollection<BannerGradientAssetCollection, BannerGradientType, BannerGradientSettings> {
    static constexpr auto File = "ui/banner-gradients";
};

// The band behind a message that runs across the screen.
class BannerGradient final : public BackgroundGradient {
public:
    FIELDS(BackgroundGradient, _style)

    void ApplyStyle(BannerGradientType type); // None changes nothing

protected:
    void OnCreated() override { ApplyStyle(_style); }

private:
    BannerGradientType _style = BannerGradientType::None;
};

} // namespace vtl
