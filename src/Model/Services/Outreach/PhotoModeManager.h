/*
 * Opens photo mode by requesting its popup, provided that the balance enables it and the device
 * offers native sharing. Both conditions are read anew on each call, and the references must
 * outlive this object.
 */
#pragma once

#include "Definitions/Outreach/OutreachProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Services/Outreach/NativeSharing.h"

#include <memory>

namespace vtl {

// Photo mode lasts as long as its popup.
class PhotoModeManager {
public:
    PhotoModeManager(const PhotoModeProperties& properties, PopupManager& popups)
        : _properties(properties),
          _popups(popups) {}

    const PhotoModeProperties& GetProperties() const { return _properties; }
    bool IsEnabled() const { return NativeSharing::IsAvailable() && _properties.isEnabled; }

    void StartScreenshotProcess() {
        // A repeated tap adds no second popup while one is requested.
        if (IsEnabled() && !_popups.IsPopupRequested<PhotoModePopupRequest>()) {
            _popups.RequestSinglePopup(std::make_shared<PhotoModePopupRequest>());
        }
    }

private:
    const PhotoModeProperties& _properties;
    PopupManager& _popups;
};

} // namespace vtl
