#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Styles/StyleTypes.h"

#include <memory>
#include <vector>

namespace engine {
class RectTransform;
class UIImage;
} // namespace engine

namespace vtl {

class Currency;
class FrameGradient;
class VTLText;
struct AnyBuildingProperties;
struct GradientFrameStyleSettings;
struct GridTileProperties;

// A card whose colours follow what it shows. A style that is missing leaves it as it is.
class GradientFrameViewBase : public engine::Component {
public:
    FIELDS(engine::Component, _style)

    void ApplyStyle(const GradientFrameStyleSettings& style);
    void ApplyStyle(GradientFrameStyleType type);
    void ApplyStyle(const GridTileProperties& kind, bool locked, bool useSurfaceForCommonRarity);
    void ApplyStyle(CurrencyType currency);
    void ApplyStyle(const Currency& currency);
    void ApplyStyle(RoadType road);

protected:
    // The coloured band with the title, at the top or at the bottom.
    struct Band {
        engine::Ref<FrameGradient> gradient;
        engine::Ref<engine::SceneObject> shineEffectRoot;
        std::vector<engine::Ref<VTLText>> texts;

        void Apply(const GradientFrameStyleSettings& style) const;
    };

    void OnCreated() override { ApplyStyle(_style); }
    virtual void Apply(const GradientFrameStyleSettings& style) = 0;

private:
    GradientFrameStyleType _style = GradientFrameStyleType::None; // unless the code gives one first
};

// Its top is straight or arched.
class GradientFrameView : public GradientFrameViewBase {
public:
    void VisitFields(engine::FieldBinder& binder) override;

protected:
    void Apply(const GradientFrameStyleSettings& style) override;

private:
    engine::Ref<engine::UIImage> _bodyImage, _bodyImageMask;
    engine::Ref<FrameGradient> _bodyFrameGradient;
    bool _allowCurvedSprite = true;
    std::shared_ptr<const engine::Sprite> _squareSprite, _curvedSprite;
    float _curvedOffsetSize = 15; // the height of the arch
    bool _useOuterOffset = false; // a straight one leaves that height free, to stand level with arched ones
    engine::Ref<engine::RectTransform> _outerOffset, _innerOffset;
    engine::OptionalRef<engine::RectTransform> _innerMaskedOffset;
};

class GradientFrameViewWithFooter final : public GradientFrameView {
public:
    void VisitFields(engine::FieldBinder& binder) override;

private:
    void Apply(const GradientFrameStyleSettings& style) override;

    Band _footer;
};

class GradientFrameViewWithHeader final : public GradientFrameViewBase {
public:
    void VisitFields(engine::FieldBinder& binder) override;

private:
    void Apply(const GradientFrameStyleSettings& style) override;

    Band _header;
    engine::Ref<FrameGradient> _bodyFrameGradient;
};

// A card that is one picture.
class SpriteFrameView : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void ApplyStyle(SpriteFrameStyleType type);
    void ApplyStyle(CurrencyType currency);
    void ApplyStyle(const Currency& currency);
    void ApplyStyle(const AnyBuildingProperties& building);
    void ApplyStyle(RoadType road);

protected:
    void OnCreated() override { ApplyStyle(_style); }

private:
    engine::Ref<engine::UIImage> _bodyFrame;
    SpriteFrameStyleType _style = SpriteFrameStyleType::None; // unless the code gives one first
};

} // namespace vtl
