/*
 * Draws one card of the cranes overview, either an idle crane or a building being worked on, and
 * turns its taps into popup requests or a call to the crane manager. Initialize chooses between
 * the two frames by the type held in the entry, and ShowWork fills the one for work.
 */
#include "Views/Screens/Cranes/CranesOverviewEntryView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Interface/UIImage.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingIcons.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/Cranes/ICraneManager.h"
#include "Views/Screens/Common/Processes/UpspeedableProcessView.h"
#include "Views/UI/Bars/BaseProgressBar.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"

namespace vtl {

void CranesOverviewEntryView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _buildingFrame, _upspeedableProcessView, _buildingName, _buildingImage, _processTypeIcon,
                _progressBar);
    BIND_FIELDS(binder, _craneIcon, _idleFrame, _idleIcon);
}

void CranesOverviewEntryView::Initialize(const CranesOverviewEntry& entry, PopupManager& popupManager,
                                         ICraneManager& craneManager) {
    _popupManager = &popupManager;
    _craneManager = &craneManager;
    const auto* idleCrane = std::get_if<CurrencyType>(&entry);
    _idleFrame->SetActive(idleCrane != nullptr);
    _buildingFrame->SetActive(idleCrane == nullptr);
    if (idleCrane) {
        _idleIcon->SetSprite(GetSprite(GetCraneSprite(*idleCrane)));
    } else {
        // Set for work only. An idle entry does not clear an earlier process, so Deinitialize has
        // to come before the card is used again.
        _craneProcess = std::get<std::shared_ptr<const CraneProcess>>(entry);
        ShowWork(*_craneProcess);
    }
}

void CranesOverviewEntryView::Deinitialize() {
    // An idle card holds no process and so skips the inner view, which it did not initialize.
    // Taking the pointer out also makes a second call do nothing.
    if (std::exchange(_craneProcess, nullptr) && _upspeedableProcessView) {
        _upspeedableProcessView->Deinitialize();
    }
}

void CranesOverviewEntryView::ShowWork(const CraneProcess& work) {
    const AnyBuilding& building = *work.building;
    _buildingName->SetLocalizedString(building.GetBuildingProperties().localizedName);
    _buildingImage->Initialize(&building.GetBuildingProperties(), building.GetBuildingImageData());
    _upspeedableProcessView->Initialize(work.upspeedableProcess, GetBuildingIcon(building), {});
    // Construction goes without the type icon; any other process type shows it.
    _processTypeIcon->GetObject().SetActive(work.processType != BuildingProcessType::Construction);
    _processTypeIcon->SetSprite(GetSprite(work.GetBuildingProcessData().icon));
    _progressBar->ApplyStyle(work.ToProgressBarType(true));
    // Work with a craneCount of 0 shows no crane icon, though its sprite is still set.
    _craneIcon->GetObject().SetActive(work.craneCount > 0);
    _craneIcon->SetSprite(GetSprite(GetCraneSprite(work.craneType)));
}

void CranesOverviewEntryView::OnInfoClicked() {
    // Needs a card that shows work, since the process is read without a check.
    _popupManager->RequestInActiveSequence(std::make_shared<InfoBuildingPopupRequest>(*_craneProcess->building));
}

void CranesOverviewEntryView::OnFrameClicked() {
    _popupManager->RequestInActiveSequence(_craneProcess->CreateSpeedupPopupRequest());
}

void CranesOverviewEntryView::OnShowMeClicked() {
    _craneManager->ShowStartUsingCrane();
}

} // namespace vtl
