#pragma once

#include "Engine/Interface/Layout.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Views/World/BuildingImages/BuildingImageComponent.h"

#include <optional>
#include <vector>

namespace vtl {

class BuildingImageChild;
struct BuildingReward;

// A building in the interface, as it looks on the island; see world/building-image. It keeps its proportions inside its
// rectangle. All BuildingImageComponents below it decorate it.
class BuildingImage : public engine::InterfaceElement, public engine::ILayoutElement, public engine::ILayoutController {
public:
    FIELDS(engine::InterfaceElement, _root, _buildingRoot, _maxWidth, _allowUpscale, _sizesItself)

    // Again at any time. Without a kind it stays empty.
    void Initialize(const GridTileProperties* kind, const BuildingImageData& data,
                    MaterialType material = MaterialType::UI_Clip, std::optional<float> maxWidth = {});
    void Initialize(const BuildingReward& reward, MaterialType material = MaterialType::UI_Clip,
                    std::optional<float> maxWidth = {});
    void Deinitialize();

    void SetMaterial(MaterialType type);
    void ApplyMaterialToAccessories(MaterialType type);
    template <class T>
    void ToggleComponents(bool show) {
        for (auto* component : FindDecorations()) {
            if (dynamic_cast<T*>(component)) {
                show ? component->Show() : component->Hide();
            }
        }
    }

    engine::LayoutSizes GetLayoutSizes(engine::Axis axis) const override;
    void ArrangeLayout(engine::Axis axis) override;
    void OnRectResized() override { Fit(); }

protected:
    void OnEnabled() override { RequestLayout(); }
    void OnDestroyed() override { ReturnChildren(); }

private:
    std::vector<BuildingImageComponent*> FindDecorations() const;
    void AddChildren(const BuildingImageDefinition& definition);
    void ReturnChildren();
    bool IsRootLayoutGroup() const;
    engine::Vector2 GetWholeSize() const { return {_spriteSize.x, _spriteSize.y + _towerHeight}; }
    void Fit();

    engine::Ref<engine::RectTransform> _root;       // gets the size at which the main sprite is shown
    engine::Ref<engine::SceneObject> _buildingRoot; // covers it
    float _maxWidth = -1;                           // of the size that it prefers; none below 0
    bool _allowUpscale = false;
    bool _sizesItself = true; // takes that size, unless a layout group gives it one

    std::vector<engine::Ref<BuildingImageChild>> _childImages;
    engine::Vector2 _spriteSize, _preferredSize;
    float _towerHeight = 0; // above the main sprite
};

} // namespace vtl
