#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Popups/PopupCache.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {
class CanvasGroup;
}

namespace vtl {

class HUDRegionUpdater;
class PopupManager;
class PopupModalBackground;

// Shows the popups that the PopupManager has open; ui/popup-layer is its template. A request that can't be shown is
// closed, so that it doesn't hold up those behind it.
class PopupManagerView : public engine::Component, public IInputHandler {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    // The view model needs the scene's HUDRegionUpdater and InputDisableRequestHandler.
    void Initialize(Game& game, const PopupViewModel& popupViewModel);

    engine::Event<Popup&> PopupShownEvent; // also when it was given another request
    engine::Event<Popup&> PopupHiddenEvent;

    PopupManager& GetPopupManager() const { return *_popupManager; }
    bool IsShowingPopup() const { return !_openedPopupRequests.empty(); }
    // Null if there is none.
    Popup* GetTopPopup() const;
    Popup* GetPreviousPopup() const;
    template <class T>
    T* GetPopup() {
        return static_cast<T*>(_cache->GetPopup(typeid(T)));
    }

    InputHandlerFlags GetFlags() const override { return InputHandlerFlags::Popups; }
    void EnableInput() override;
    void DisableInput() override;
    bool TakesInput() const;

protected:
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    using Request = std::shared_ptr<PopupRequest>;

    void OnPopupOpened(const Request& request);
    void OnCurrentPopupChanged(const Request& request);
    void OnPopupClosed(const Request& request, bool instant);
    void MakeRoom(Popup& popup, const Request& request);
    void Open(Popup& popup, const Request& request);
    void UpdateCameraLock();

    // Views that go before this one may still close popups, or let a waiting one have its turn.
    bool IsSceneClosing() const { return !_hudRegionUpdater; }

    engine::Ref<engine::CanvasGroup> _canvasGroup;
    engine::Ref<PopupModalBackground> _modalBackground;
    engine::Ref<PopupManager> _popupManager;
    engine::Ref<HUDRegionUpdater> _hudRegionUpdater;
    engine::Ref<InputDisableRequestHandler> _inputDisableRequestHandler;
    InputLock _cameraLock;
    std::optional<PopupCache> _cache;
    std::vector<Request> _openedPopupRequests; // the last is on top
};

} // namespace vtl
