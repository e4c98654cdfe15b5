/*
 * Declares the request that describes the conflict and the popup that puts it to the player.
 * Whoever asks fills in both cities and an action for each; the popup runs one of the actions
 * after the player has confirmed. The popup does not close itself after the choice, which is why
 * the action is handed the means to do so.
 */
#pragma once

#include "Model/Services/CloudSave/ConflictResolver.h"
#include "Views/Screens/Account/CloudStorageConflictGroupView.h"
#include "Views/UI/Popups/Popup.h"

#include <cstdint>
#include <string>

namespace vtl {

struct CloudStorageConflictPopupRequest : PopupRequest {
    // Is handed what closes the popup.
    using ConflictResolutionCallback = engine::Callback<const engine::Callback<>&>;

    CloudStorageConflictPopupRequest() : PopupRequest({.dismissable = PopupDismissableType::None}) {}

    ConflictResolutionCallback localAction, remoteAction;
    // This and the save time below belong to the city on this device. Its level is missing here
    // because the popup takes it from the running game.
    std::string displayName;
    engine::DateTime utcSaveTime;
    CloudGameState remoteGameState;
};

// The city of this device and that of the cloud, side by side. The player has to choose one.
class CloudStorageConflictPopup : public ToggleableInteractionPopup<CloudStorageConflictPopupRequest> {
public:
    FIELDS(ToggleableInteractionPopup, _local, _remote)
    METHODS(ToggleableInteractionPopup, OnLocalClicked, OnRemoteClicked)

    std::string GetAnalyticsScreenName() const override { return "cloud_storage_conflict"; }

protected:
    void OnPopupOpen(CloudStorageConflictPopupRequest& request) override;

private:
    // The clicked city set against the one given up. Name, level, time and action belong to the
    // clicked one: local at 12 against remote at 30 gives level 12 and otherLevel 30.
    struct Choice {
        std::string name;
        LocalizedString levelWarning;
        std::int32_t level, otherLevel;
        engine::DateTime time;
        Request::ConflictResolutionCallback action;
    };

    std::int32_t GetLocalLevel() const;
    void OnLocalClicked();
    void OnRemoteClicked();
    void Choose(const Choice& choice);
    void Confirm(const Choice& choice);
    void Ask(std::string screenName, LocalizedString first, LocalizedString second, engine::Callback<> onOk);

    engine::Ref<CloudStorageConflictGroupView> _local, _remote;
};

} // namespace vtl
