#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/HUD/HUDRegions.h"

#include <memory>
#include <vector>

namespace vtl {

class BannerGradient;
class HUDRegionUpdater;
class ModalBackground;
class PopupManager;
class PopupSequence;
class Tweener;
class VTLText;

ENUM(CinematicAnimationType, Short, Long)

// One reason to show the bars. It is known by its address, and has to be hidden before it ends.
struct CinematicHUDRequest {
    BannerGradientType bannerGradientType = BannerGradientType::Default_Black;
    CinematicAnimationType animationType = CinematicAnimationType::Short;
    bool showInstant = false;
    LocalizedString titleText = {}, bottomText = {};
    bool showModalBackground = false;
};

// The bars above and below the screen, as in a cinema. The latest request decides how they look. As long as anything of
// them is seen there is no HUD, and popups wait.
class CinematicHUD : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    void Initialize(HUDRegionUpdater& hudRegions, PopupManager& popups);

    void Show(const CinematicHUDRequest& request);
    void Hide(const CinematicHUDRequest& request);
    void Toggle(const CinematicHUDRequest& request, bool show) { show ? Show(request) : Hide(request); }

protected:
    void OnStart() override;
    void OnDestroyed() override { SetSeen(false); }

private:
    void Apply(const CinematicHUDRequest& request);
    void ShowBars(const CinematicHUDRequest& request);
    void HideBars();
    void OnFinishedPlaying(Tweener& tweener);
    void SetShowing(bool isShowing);
    void SetSeen(bool isSeen);

    engine::Ref<engine::SceneObject> _bars; // active while any of them can be seen
    engine::Ref<Tweener> _shortTweener, _longTweener;
    std::vector<engine::Ref<BannerGradient>> _bannerGradients;
    engine::Ref<VTLText> _titleText, _bottomText;
    engine::Ref<ModalBackground> _modalBackground;

    engine::Ref<HUDRegionUpdater> _hudRegions;
    engine::Ref<PopupManager> _popups;
    std::shared_ptr<PopupSequence> _screen; // keeps it free of popups
    const HUDRegionHideRequest _hudRequest{HUDRegionHideRequestSource::IslandCinematic, HUDRegionFlags::All};

    std::vector<const CinematicHUDRequest*> _requests;
    engine::Ref<Tweener> _currentTweener;
    bool _isShowing = false; // all the way
    bool _isSeen = false;    // at least a part
};

} // namespace vtl
