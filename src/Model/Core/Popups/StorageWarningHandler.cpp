/*
 * Turns a storage warning into one popup for each spell of failed saving. The constructor and each
 * SerializedEvent pass the current warning to TryShowStorageWarningPopup, which sets _hasTold once
 * it has requested the popup. A save that reaches the disk clears the flag.
 */
#include "Model/Core/Popups/StorageWarningHandler.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"

namespace vtl {

StorageWarningHandler::StorageWarningHandler(PopupManager& popupManager, StorageController& storageController)
    : _popupManager(popupManager),
      _storageController(storageController) {
    // Asked once directly, since a warning that already stands may have come before the
    // subscription.
    TryShowStorageWarningPopup(storageController.GetStorageWarning());
    storageController.SerializedEvent.Subscribe(this, &StorageWarningHandler::OnSerialized);
}

void StorageWarningHandler::OnSerialized(SaveContext, bool isOnDisk) {
    // Must come before the check below: after failure, success, failure the flag is clear again
    // and the second failure is told. Failures in a row leave it set and stay silent.
    _hasTold = _hasTold && !isOnDisk;
    TryShowStorageWarningPopup(_storageController.GetStorageWarning());
}

bool StorageWarningHandler::TryShowStorageWarningPopup(StorageWarning warning) {
    if (warning == StorageWarning::None || _hasTold) {
        return false;
    }
    const bool isDiskFull = warning == StorageWarning::DiskFull;
    const auto title = Localization::Key(isDiskFull ? "disk_full_title" : "disk_warning_title");
    const auto body = isDiskFull
                          ? Localization::Key("storage.disk_full_warning")
                          : Localization::Format(Localization::Key("storage.cannot_save_warning"),
                                                 {Localization::Verbatim(VTLGameConstants::SupportEmailAddress)});
    auto request = std::make_shared<GenericPopupRequest>("storage_warning");
    request->SetHeaderStyle(PopupHeaderStyleType::Square_Red).SetTexts(title, body).SetLeftOkButton();
    _popupManager.RequestSinglePopup(request);
    _hasTold = true;
    return true;
}

} // namespace vtl
