/*
 * Finds the view for a request in two steps: PopupKinds gives the view class, and the map gives
 * the view made for that class. A view that isn't in the map yet is built from its template under
 * the parent and then initialized. Requests of different classes can end at the same view, since a
 * kind may also serve classes derived from its own.
 */
#include "Views/UI/Popups/PopupCache.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

Popup* PopupCache::GetPopup(const PopupRequest& request) {
    const auto* kind = PopupKinds::Get().Find(request);
    if (!kind) {
        engine::Log::Error("Failed to resolve popup type from request: {}", GetFriendlyName(typeid(request)));
        return nullptr;
    }
    return GetPopup(kind->view);
}

Popup* PopupCache::GetPopup(const std::type_info& view) {
    if (Popup* made = FindPopup(view)) {
        return made;
    }
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    const auto* kind = PopupKinds::Get().FindOfView(view);
    if (!kind || !templates.HasTemplate(kind->templateName)) {
        engine::Log::Error("Failed to get popup from type: {}", GetFriendlyName(view));
        return nullptr;
    }
    engine::Guard(kind->templateName, [&] {
        engine::SceneObject& object = templates.Instantiate(kind->templateName, _parent);
        Popup* popup = object.GetComponent<Popup>();
        // The class must match exactly: a component of a class derived from the wanted view is
        // refused as well.
        if (!popup || typeid(*popup) != view) {
            engine::Log::Error("Failed to get popup from T:\nExpected: {}\nActual: {}", GetFriendlyName(view),
                               popup ? GetFriendlyName(typeid(*popup)) : "NULL");
        } else if (engine::Guard(kind->templateName, [&] { popup->Initialize(_game, _popupViewModel); })) {
            // Only an initialized view gets here. One that failed is destroyed below and stays out
            // of the map, so the next call tries again.
            _popups[view] = popup;
            return;
        }
        object.Destroy();
    });
    return FindPopup(view);
}

Popup* PopupCache::FindPopup(const PopupRequest& request) const {
    const auto* kind = PopupKinds::Get().Find(request);
    return kind ? FindPopup(kind->view) : nullptr;
}

Popup* PopupCache::FindPopup(const std::type_info& view) const {
    const auto found = _popups.find(view);
    return found == _popups.end() ? nullptr : found->second.Get();
}

} // namespace vtl
