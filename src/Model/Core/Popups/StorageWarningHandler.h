#pragma once

#include "Engine/Base/Subscriber.h"
#include "Storage/StorageController.h"

namespace vtl {

class PopupManager;

// Tells the player why the game can't be saved: each time that saving stops, and then once until it works again.
class StorageWarningHandler : public engine::Subscriber {
public:
    StorageWarningHandler(PopupManager& popupManager, StorageController& storageController);

    // Whether the popup was requested.
    bool TryShowStorageWarningPopup(StorageWarning warning);
    // For downloaded files that could not be written.
    void OnRequestableAssetsIOFailed(StorageWarning warning) { TryShowStorageWarningPopup(warning); }

    void Release() { EndLife(); }

private:
    void OnSerialized(SaveContext context, bool isOnDisk);

    PopupManager& _popupManager;
    StorageController& _storageController;
    bool _hasTold = false;
};

} // namespace vtl
