#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Views/World/Renderers/BuildingImageDefinition.h"

#include <optional>

// What decorates a building image. Each drives the image, text or frame beside it, and switches its object on and off.
namespace vtl {

class GradientFrameViewBase;
struct AnyBuildingProperties;

struct BuildingImageComponentData {
    const GridTileProperties& kind;
    const BuildingImageData& imageData;
    const BuildingImageDefinition& definition;

    const AnyBuildingProperties* GetBuilding() const; // null for roads, scenery and their like
};

class BuildingImageComponent : public engine::Component {
public:
    void Initialize(const BuildingImageComponentData& data) { _hasSomethingToShow = Apply(data); }
    void Show();
    virtual void Hide();
    virtual void SetMaterial(MaterialType type);
    virtual void SetPictureWidth(float width) {} // whenever the picture gets another size

protected:
    virtual bool Apply(const BuildingImageComponentData& data) = 0; // whether it has something to show

private:
    bool _hasSomethingToShow = false;
};

// Shows its object for the buildings to which all applies that it names: the rays of a landmark, the gold of a rare
// one.
//
//     <BuildingImageCondition buildingType="Landmark"/>
class BuildingImageCondition : public BuildingImageComponent {
public:
    FIELDS(BuildingImageComponent, _buildingState, _buildingType, _buildingRarity, _isBoosted, _hasVFX, _keepsMaterial)

    void SetMaterial(MaterialType type) override;

protected:
    bool Apply(const BuildingImageComponentData& data) override;

private:
    std::optional<BuildingState> _buildingState;
    std::optional<BuildingType> _buildingType;
    std::optional<BuildingRarity> _buildingRarity;
    bool _isBoosted = false; // by a landmark; never said of a legendary one
    bool _hasVFX = false;
    bool _keepsMaterial = false; // stays clear when the building is veiled
};

// The same under a name of its own, to switch all of them at once.
class BuildingImageBuildingTypeComponent : public BuildingImageCondition {};

// Colours a gradient frame by rarity or ground. It stays when the image is emptied.
class BuildingImageFrame : public BuildingImageComponent {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Hide() override {}
    void SetMaterial(MaterialType) override {}

protected:
    bool Apply(const BuildingImageComponentData& data) override;

private:
    engine::Ref<GradientFrameViewBase> _frameView;
    bool _useSurfaceForCommonRarity = true;
};

// The same for a gradient alone.
class BuildingImageSurfaceGradient : public BuildingImageComponent {
public:
    void SetMaterial(MaterialType) override {}

protected:
    bool Apply(const BuildingImageComponentData& data) override;
};

class BuildingImageShadow : public BuildingImageComponent {
public:
    void SetPictureWidth(float width) override;

protected:
    bool Apply(const BuildingImageComponentData&) override { return true; }
};

class BuildingImageSurfaceFloor : public BuildingImageComponent {
public:
    void SetPictureWidth(float width) override;

protected:
    bool Apply(const BuildingImageComponentData& data) override;
};

// Of the ground that it needs.
class BuildingImageSurfaceIcon : public BuildingImageComponent {
protected:
    bool Apply(const BuildingImageComponentData& data) override;
};

// Of what it gives: people, jobs, happiness.
class BuildingImageBuildingTypeIcon : public BuildingImageComponent {
protected:
    bool Apply(const BuildingImageComponentData& data) override;
};

ENUM(BuildingImageTextType, Name, Rarity, Level, Size)

class BuildingImageText : public BuildingImageComponent {
public:
    FIELDS(BuildingImageComponent, _shows)

    void SetMaterial(MaterialType) override {} // under a veil its letters and their rim would be one blot

protected:
    bool Apply(const BuildingImageComponentData& data) override;

private:
    BuildingImageTextType _shows = BuildingImageTextType::Name;
};

} // namespace vtl
