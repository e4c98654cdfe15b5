#pragma once

#include "Engine/Interface/InterfaceElement.h"
#include "Foundation/SceneObjects/InstancePool.h"
#include "Views/World/Renderers/BuildingImageDefinition.h"

namespace engine {
class UIImage;
}

namespace vtl {

// One image of a building image. Has an image, an animated one and a group beside it.
class BuildingImageChild : public engine::InterfaceElement, public IObjectPoolElement {
public:
    // Its parent's rectangle stands for these bounds: those of the main sprite around the lot's front corner.
    void Initialize(const BuildingImageChildDefinition& definition, const engine::Rect& parentBounds);
    void Deinitialize() override;

    engine::UIImage& GetImage() const;
    BuildingImageType GetImageType() const { return _imageType; }
    void SetImageSize(float scale);

private:
    void Show(const BuildingImageChildDefinition& definition);

    BuildingImageType _imageType = BuildingImageType::Main;
    engine::Vector2 _spriteSize;
};

} // namespace vtl
