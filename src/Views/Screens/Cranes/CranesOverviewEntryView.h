/*
 * Defines a card for one entry of the cranes overview, where the variant decides between work and
 * an idle crane. As a pool element the view can serve one entry after another, with Initialize and
 * Deinitialize around each use.
 */
#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/SceneObjects/InstancePool.h"

#include <memory>
#include <variant>

namespace engine {
class UIImage;
}

namespace vtl {

class BaseProgressBar;
class BuildingImage;
class ICraneManager;
class PopupManager;
class UpspeedableProcessView;
class VTLText;
struct CraneProcess;

// A piece of work, or an idle crane of some kind.
using CranesOverviewEntry = std::variant<std::shared_ptr<const CraneProcess>, CurrencyType>;

// Its card. Template: cranes/overview-card.
class CranesOverviewEntryView : public engine::Component, public IObjectPoolElement {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnInfoClicked, OnFrameClicked, OnShowMeClicked)

    void Initialize(const CranesOverviewEntry& entry, PopupManager& popupManager, ICraneManager& craneManager);
    void Deinitialize() override;

private:
    void ShowWork(const CraneProcess& work);
    void OnInfoClicked();
    void OnFrameClicked();
    void OnShowMeClicked();

    engine::Ref<engine::SceneObject> _buildingFrame, _idleFrame;
    engine::Ref<UpspeedableProcessView> _upspeedableProcessView;
    engine::Ref<VTLText> _buildingName;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<engine::UIImage> _processTypeIcon, _craneIcon, _idleIcon;
    engine::Ref<BaseProgressBar> _progressBar;

    // Shared with the entry, so the process stays alive while the card shows it; null if the card
    // has shown only idle cranes since it was last released.
    std::shared_ptr<const CraneProcess> _craneProcess;
    engine::Ref<PopupManager> _popupManager;
    // Not owned, so the manager must outlive the card's use of it.
    ICraneManager* _craneManager = nullptr;
};

} // namespace vtl
