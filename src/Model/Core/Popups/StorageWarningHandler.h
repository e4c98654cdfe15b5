#pragma once

#include "Engine/Base/Subscriber.h"
#include "Storage/StorageController.h"

namespace vtl {

class PopupManager;

// Tells the player why the game can't be saved, once a session.
class StorageWarningHandler : public engine::Subscriber {
public:
    StorageWarningHandler(PopupManager& popupManager, StorageController& storageController);

    // Whether the popup was requested.
    bool TryShowStorageWarningPopup(StorageWarning warning);
    // For downloaded files that could not be written.
    void OnRequestableAssetsIOFailed(StorageWarning warning) { TryShowStorageWarningPopup(warning); }

    void Release() { EndLife(); }

private:
    void OnSaveFailed(SaveContext context);

    PopupManager& _popupManager;
    StorageController& _storageController;
    bool _hasShownPopupThisSession = false;
};

} // namespace vtl
