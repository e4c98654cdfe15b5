/*
 * Hands the engine's own component types to the registry it is given. It passes types as template
 * arguments, not objects, and keeps no state of its own. A new engine component joins this set
 * when its header is included above and its type is added to one of the calls.
 */
#include "Engine/Components.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/LightRenderer.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/ModelRenderer.h"
#include "Engine/Graphics/ParticleRenderer.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Graphics/TrailRenderer.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/MeshEffects.h"
#include "Engine/Interface/PointerModule.h"
#include "Engine/Interface/Raycaster.h"
#include "Engine/Interface/RectMask.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/Sides.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace engine {

void AddComponents(ComponentRegistry& registry) {
    registry.Add<Animator>();
    registry.Add<Camera, LightRenderer, MeshRenderer, ModelRenderer, ParticleRenderer, ParticleSystem, SpriteRenderer,
                 TrailRenderer>();
    // These two are passed with a text that differs from the class name, "Image" for UIImage and
    // "Text" for UIText. The rest are added by type alone.
    registry.Add<UIImage>("Image");
    registry.Add<UIText>("Text");
    // In alphabetical order. Some types, such as RawImage, Outline and TouchArea, have no header
    // named after them above and come in with the other includes.
    registry.Add<BoxCollider, Button, Canvas, CanvasGroup, CanvasRaycaster, CanvasScaler, ChangesSides,
                 ColliderRaycaster, ContentSizeFitter, EventSystem, GridLayoutGroup, HorizontalLayoutGroup, InputField,
                 KeepsSides, LayoutElement, Outline, PointerModule, PolygonCollider, RawImage, RectMask, RectTransform,
                 Scrollbar, ScrollRect, Shadow, Slider, TouchArea, VerticalLayoutGroup>();
}

} // namespace engine
