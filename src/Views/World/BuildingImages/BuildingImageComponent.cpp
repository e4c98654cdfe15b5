/*
 * Decides for each decoration of a building image whether it has something to show, and fills the
 * image, text or frame on the same object. Apply writes the content and returns the answer, which
 * Initialize keeps and Show turns into the object's active state. Sprites and texts come from
 * lookups that may find nothing, and then the object is switched off. SetPictureWidth comes
 * separately, as shadow and floor depend on the size at which the picture is shown.
 */
#include "Views/World/BuildingImages/BuildingImageComponent.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Frames/FrameStyles.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

namespace vtl {
namespace {

template <class T>
T& GetBeside(const engine::Component& component) {
    return *engine::Ref<T>(component.GetObject().GetComponent<T>());
}

// Sets a null sprite as well, so no earlier icon stays behind, and returns false for it so that
// Show keeps the object off.
bool ShowSpriteBeside(const engine::Component& component, const std::shared_ptr<const engine::Sprite>& sprite) {
    GetBeside<engine::UIImage>(component).SetSprite(sprite);
    return sprite != nullptr;
}

// In the city any land is a meadow. On an event's island it isn't: there the ground is the template's, or none.
auto FindGround(SurfaceType surface, const BuildingImageComponentData& data) {
    const auto* building = data.GetBuilding();
    // A kind that is no building counts as the city's. On an event's island, surfaces other than
    // AnyTypeOfLand are still looked up.
    const bool isOfEvent = building && building->context != GameContext::Default;
    return isOfEvent && surface == SurfaceType::AnyTypeOfLand
               ? nullptr
               : SurfaceTypeStyleSettingsAssetCollection::GetAsset(surface);
}

std::optional<BuildingProperty> GetMainProperty(BuildingType type) {
    switch (type) {
    case BuildingType::Residential:
        return BuildingProperty::People;
    case BuildingType::Commercial:
    case BuildingType::Refinery:
        return BuildingProperty::Employees;
    case BuildingType::Community:
    case BuildingType::Decoration:
    case BuildingType::RareDecoration:
        return BuildingProperty::Happiness;
    case BuildingType::TrainStation:
        return BuildingProperty::TrainLength;
    case BuildingType::OxygenGenerator:
        return BuildingProperty::GeneratedOxygen;
    case BuildingType::PowerGenerator:
        return BuildingProperty::PowerRange;
    // Other types have no main property, so BuildingImageBuildingTypeIcon finds no icon and its
    // object stays off.
    default:
        return std::nullopt;
    }
}

std::optional<LocalizedString> GetImageText(BuildingImageTextType type, const BuildingImageComponentData& data) {
    using Localization::Integer;
    // Level and size can be told for any kind, so they are answered before the check for a
    // building, which name and rarity need.
    if (type == BuildingImageTextType::Level) {
        return Localization::Format(Localization::Key("level_x"), {Integer(data.imageData.level)});
    }
    if (type == BuildingImageTextType::Size) {
        return Localization::Format(Localization::Literal("{0}x{1}"),
                                    {Integer(data.kind.size.u), Integer(data.kind.size.v)});
    }
    const auto* building = data.GetBuilding();
    if (!building) {
        return std::nullopt;
    }
    if (type == BuildingImageTextType::Name) {
        return building->localizedName;
    }
    const auto style = BuildingRarityStyleSettingsAssetCollection::GetAsset(building->rarity);
    return style ? std::optional(style->GetLocalizedName()) : std::nullopt;
}

} // namespace

const AnyBuildingProperties* BuildingImageComponentData::GetBuilding() const {
    return dynamic_cast<const AnyBuildingProperties*>(&kind);
}

void BuildingImageComponent::Show() {
    // Repeats the answer of the last Initialize without asking again; before the first one it
    // switches the object off.
    GetObject().SetActive(_hasSomethingToShow);
}

void BuildingImageComponent::Hide() {
    GetObject().SetActive(false);
}

void BuildingImageComponent::SetMaterial(MaterialType type) {
    if (auto* graphic = GetObject().GetComponent<engine::Graphic>()) {
        ApplyMaterial(*graphic, type);
    }
}

bool BuildingImageCondition::Apply(const BuildingImageComponentData& data) {
    const auto* building = data.GetBuilding();
    const bool isBoosted =
        building && building->rarity != BuildingRarity::Legendary && data.imageData.clampedBoostPercentage > 0;
    // A requirement left unset passes, and all that are set have to hold. One on type or rarity
    // fails for a kind that is no building, while one on the state alone can still pass. With a
    // Community type and _isBoosted set, a Community building at 0 percent fails on the boost.
    return (!_buildingState || _buildingState == data.imageData.state) &&
           (!_buildingType || (building && _buildingType == building->buildingType)) &&
           (!_buildingRarity || (building && _buildingRarity == building->rarity)) && (!_isBoosted || isBoosted) &&
           (!_hasVFX || data.definition.hasVFX);
}

void BuildingImageCondition::SetMaterial(MaterialType type) {
    if (!_keepsMaterial) {
        BuildingImageComponent::SetMaterial(type);
    }
}

void BuildingImageFrame::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _frameView, _useSurfaceForCommonRarity);
}

bool BuildingImageFrame::Apply(const BuildingImageComponentData& data) {
    _frameView->ApplyStyle(data.kind, false, _useSurfaceForCommonRarity);
    return true;
}

bool BuildingImageSurfaceGradient::Apply(const BuildingImageComponentData& data) {
    // Without a style the gradient keeps its colours and is still shown.
    if (const auto style = GradientFrameStyleSettingsAssetCollection::GetAsset(GetFrameStyle(data.kind, false, true))) {
        GetBeside<FrameGradient>(*this).ApplyStyle(style->bodyGradient);
    }
    return true;
}

void BuildingImageShadow::SetPictureWidth(float width) {
    auto& rect = GetBeside<engine::RectTransform>(*this);
    // A picture 200 wide gets a shadow 220 wide, moved by 20 along y. Its height is left as it is.
    rect.SetAnchoredPosition({0, width * 0.1f});
    rect.SetSize(engine::Axis::Horizontal, width * 1.1f);
}

void BuildingImageSurfaceFloor::SetPictureWidth(float width) {
    auto& rect = GetBeside<engine::RectTransform>(*this);
    // For a width of 200 the floor is 240 x 120, twice as wide as high, and its y is -10.
    rect.SetAnchoredPosition({0, -width / 20});
    rect.SetSize({width * 1.2f, width * 0.6f}); // so that a rim of it shows around the lot
}

bool BuildingImageSurfaceFloor::Apply(const BuildingImageComponentData& data) {
    const auto ground = FindGround(data.definition.floorSurfaceType, data);
    return ShowSpriteBeside(*this, ground ? ground->floor : nullptr);
}

bool BuildingImageSurfaceIcon::Apply(const BuildingImageComponentData& data) {
    const auto ground = FindGround(data.kind.surfaceType, data);
    return ShowSpriteBeside(*this, ground ? ground->icon : nullptr);
}

bool BuildingImageBuildingTypeIcon::Apply(const BuildingImageComponentData& data) {
    const auto* building = data.GetBuilding();
    // The building, its main property and the asset may each be missing. Null is passed on through
    // every step, so the last line clears the icon.
    const auto property = building ? GetMainProperty(building->buildingType) : std::nullopt;
    const auto settings = property ? BuildingPropertyAssetCollection::GetAsset(*property, building->context) : nullptr;
    return ShowSpriteBeside(*this, settings ? settings->defaultIcon : nullptr);
}

bool BuildingImageText::Apply(const BuildingImageComponentData& data) {
    const auto text = GetImageText(_shows, data);
    // Without a text the old one is left in place, unseen because Show switches the object off.
    if (text) {
        GetBeside<VTLText>(*this).SetLocalizedString(*text);
    }
    return text.has_value();
}

} // namespace vtl
