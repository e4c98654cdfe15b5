/*
 * Makes the interface known to the application: first the services that its parts share, then the
 * components, each under the name that templates use for it.
 */
#include "Engine/Interface/Components.h"

#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/FontLibrary.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/Masks.h"
#include "Engine/Interface/MeshEffects.h"
#include "Engine/Interface/PointerModule.h"
#include "Engine/Interface/Raycaster.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/Sides.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"

namespace engine {

void AddInterfaceServices(Application& application) {
    // Reads the list of fonts while it is constructed, so the content has to be usable by now. A
    // missing list only logs a warning, but if FreeType does not start, an error is thrown and the
    // services below are not added.
    application.AddService(std::make_unique<FontLibrary>(application.GetContent()));
    application.AddService(std::make_unique<RebuildRegistry>(application));
    // Colliders and event systems ask for Raycasts as soon as they are enabled, so this has to be
    // done before the first of them is.
    application.AddService(std::make_unique<Raycasts>());
}

void AddInterfaceComponents(ComponentRegistry& registry) {
    // Collider itself has no entry, since it is abstract and only its kinds can be made.
    registry.Add<BoxCollider>("BoxCollider");
    registry.Add<Button>("Button");
    registry.Add<Canvas>("Canvas");
    registry.Add<CanvasGroup>("CanvasGroup");
    registry.Add<CanvasRaycaster>("CanvasRaycaster");
    registry.Add<CanvasScaler>("CanvasScaler");
    registry.Add<ChangesSides>("ChangesSides");
    registry.Add<ColliderRaycaster>("ColliderRaycaster");
    registry.Add<ContentSizeFitter>("ContentSizeFitter");
    registry.Add<EventSystem>("EventSystem");
    registry.Add<GridLayoutGroup>("GridLayoutGroup");
    registry.Add<HorizontalLayoutGroup>("HorizontalLayoutGroup");
    registry.Add<InputField>("InputField");
    registry.Add<KeepsSides>("KeepsSides");
    registry.Add<LayoutElement>("LayoutElement");
    registry.Add<Mask>("Mask");
    registry.Add<Outline>("Outline");
    // An event system adds one to its object if there is none, so a template needs to name it only
    // to give it settings of its own.
    registry.Add<PointerModule>("PointerModule");
    registry.Add<PolygonCollider>("PolygonCollider");
    registry.Add<RawImage>("RawImage");
    registry.Add<RectMask>("RectMask");
    registry.Add<RectTransform>("RectTransform");
    registry.Add<Scrollbar>("Scrollbar");
    registry.Add<ScrollRect>("ScrollRect");
    registry.Add<Shadow>("Shadow");
    registry.Add<Slider>("Slider");
    registry.Add<Toggle>("Toggle");
    registry.Add<TouchArea>("TouchArea");
    // This one and the text below go by shorter names than their classes. The string is what
    // counts, so renaming the class changes nothing for templates, but changing the string does.
    registry.Add<UIImage>("Image");
    registry.Add<UIText>("Text");
    registry.Add<VerticalLayoutGroup>("VerticalLayoutGroup");
}

} // namespace engine
