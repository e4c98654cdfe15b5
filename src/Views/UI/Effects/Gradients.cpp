/*
 * Colours interface graphics with gradients in two ways. UIGradient and its subclasses change
 * vertices that a neighbouring graphic has built, so they have to mark that graphic dirty after a
 * change. BackgroundGradient is a graphic itself and builds its own quads. The named styles look
 * up settings and hand them to the base class.
 */
#include "Views/UI/Effects/Gradients.h"

#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <vector>

namespace vtl {

void UIGradient::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _gradientDirection);
    _colors.VisitFields(binder);
}

void UIGradient::ApplyGradient(const GradientColors& colors) {
    _colors = colors;
    Refresh();
}

// Enabling and disabling come through here too, so that the graphic rebuilds its mesh with or
// without the gradient.
void UIGradient::Refresh() {
    if (auto* graphic = GetObject().GetComponent<engine::Graphic>()) {
        graphic->SetVerticesDirty();
    }
}

void UIGradient::ModifyMesh(engine::Mesh& mesh) {
    vtl::ApplyGradient(mesh.ChangeVertices(), _gradientDirection, _colors);
}

void UITextGradient::ModifyMesh(engine::Mesh& mesh) {
    using enum GradientDirection;
    const GradientDirection direction = GetDirection() == TopToBottom   ? BottomToTop
                                        : GetDirection() == BottomToTop ? TopToBottom
                                                                        : GetDirection();
    const std::span vertices(mesh.ChangeVertices());
    // Four vertices in a row make a letter, and each group is measured between its own edges.
    for (std::size_t first = 0; first + 4 <= vertices.size(); first += 4) {
        vtl::ApplyGradient(vertices.subspan(first, 4), direction, GetColors());
    }
}

void FrameGradient::ApplyStyle(FrameGradientType type) {
    if (const auto settings = FrameGradientAssetCollection::GetStyle(type)) {
        // Once None is stored, a later OnCreated leaves the gradient alone, so a style applied
        // earlier is not replaced by the template's.
        _style = FrameGradientType::None;
        ApplyGradient(*settings);
    }
}

void BackgroundGradient::ApplyGradient(engine::ColorGradient gradient) {
    _gradient = std::move(gradient);
    SetVerticesDirty();
}

void BackgroundGradient::BuildMesh(engine::Mesh& mesh) {
    if (_gradient.colorKeys.size() < 2) {
        return;
    }
    // Colour and alpha keys both become edges between quads, since either can bend the gradient.
    // Colour keys at 0 and 1 with an alpha key at 0.5 give two quads, 0 to 0.5 and 0.5 to 1.
    std::vector<float> times;
    std::ranges::transform(_gradient.colorKeys, std::back_inserter(times), &engine::ColorGradient::ColorKey::time);
    std::ranges::transform(_gradient.alphaKeys, std::back_inserter(times), &engine::ColorGradient::AlphaKey::time);
    std::ranges::sort(times);

    const engine::Rect rect = GetPixelAdjustedRect();
    const bool isVertical =
        _gradientDirection == GradientDirection::TopToBottom || _gradientDirection == GradientDirection::BottomToTop;
    const auto getCorner = [&](float time, float side) {
        // Time runs down from the top while y grows upwards, so time 0.25 lies at 0.75 of the
        // height.
        const engine::Vector2 share = isVertical ? engine::Vector2{side, 1 - time} : engine::Vector2{time, side};
        return engine::Vertex{engine::Vector2{rect.x, rect.y} + rect.GetSize() * share, _gradient.Evaluate(time), {}};
    };
    for (std::size_t i = 1; i < times.size(); ++i) {
        const float from = times[i - 1], to = times[i];
        // Keys that share a time would give a quad without area.
        if (from < to) {
            mesh.AddQuad({getCorner(from, 0), getCorner(from, 1), getCorner(to, 1), getCorner(to, 0)});
        }
    }
}

void BannerGradient::ApplyStyle(BannerGradientType type) {
    if (const auto settings = BannerGradientAssetCollection::GetStyle(type)) {
        _style = BannerGradientType::None;
        ApplyGradient(settings->gradient);
    }
}

} // namespace vtl
