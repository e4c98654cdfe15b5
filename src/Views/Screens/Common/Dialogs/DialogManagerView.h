/*
 * Ties the dialog model to the views that draw it. The bound fields say which view serves which
 * type of line, Initialize adds the services, and from then on events of the manager, the dialog
 * and the banner drive the private methods, while the two click handlers act on the current
 * dialog.
 */
#pragma once

#include "Model/Core/HUD/HUDRegions.h"
#include "Views/Screens/Common/Dialogs/DialogViews.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"

#include <memory>
#include <vector>

namespace vtl {

class DialogManager;
class HUDRegionUpdater;
class PopupManager;

// Plays the active dialog, while the HUD is away and the world takes no input. Its object is off in between. Template:
// dialogs/layer.
class DialogManagerView : public engine::Component {
public:
    FIELDS(engine::Component, _visualisations, _banner, _disableViewTime)
    METHODS(engine::Component, OnSkipDialogClicked, OnQuitDialogClicked)

    void Initialize(DialogManager& dialogs, PopupManager& popups, InputDisableRequestHandler& input,
                    HUDRegionUpdater& hudRegions);

    void OnSkipDialogClicked();
    void OnQuitDialogClicked(); // asks first

private:
    // ShowLine takes the first entry whose type matches the line, so a second entry of the same
    // type would not be used.
    struct DialogVisualisationTypeSettings {
        DialogVisualisationType type = DialogVisualisationType::Full;
        engine::Ref<BaseDialogView> view;

        RECORD_FIELDS(type, view)
    };

    void OnDialogChanged();
    void OnDialogUpdated(Dialog& dialog);
    void ShowLine(Dialog& dialog);
    void DisplayCharacters();
    void HideVisuals(bool instant);
    void Deactivate() { GetObject().SetActive(false); }

    std::vector<DialogVisualisationTypeSettings> _visualisations;
    engine::Ref<DialogBannerView> _banner;
    float _disableViewTime = 0.5f; // seconds, for all to leave

    engine::Ref<DialogManager> _dialogs;
    engine::Ref<PopupManager> _popups;
    engine::Ref<InputDisableRequestHandler> _input;
    engine::Ref<HUDRegionUpdater> _hudRegions;
    std::shared_ptr<Dialog> _currentDialog;
    // Null from HideVisuals until ShowLine has chosen a view for the next line.
    engine::Ref<BaseDialogView> _currentView;
    InputLock _inputLock;
    // The same request is passed for hiding and for showing, so that the second takes back the
    // first.
    HUDRegionHideRequest _hudRegionHideRequest{HUDRegionHideRequestSource::Dialog, HUDRegionFlags::All};
};

} // namespace vtl
