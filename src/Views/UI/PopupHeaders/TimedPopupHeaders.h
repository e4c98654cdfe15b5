#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Styles/StyleTypes.h"

namespace vtl {

class LiveOpsEvent;
class PopupHeader;
class TimerView;

// Gives a header the look of a live event, with its countdown, while there is one.
class EventPopupHeader : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Show(const LiveOpsEvent* liveOpsEvent, PopupHeaderStyleType normalStyle);
    void Hide();

private:
    engine::Ref<PopupHeader> _popupHeader;
    PopupHeaderStyleType _eventStyle = PopupHeaderStyleType::Square_Event;
    engine::Ref<TimerView> _eventTimer;
    engine::Ref<engine::SceneObject> _backgroundGlow;
};

// A header that shows a banner with a countdown during a sale, perhaps in place of its titles.
class PopupHeaderWithSale : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    PopupHeader& GetPopupHeader() const { return *_popupHeader; }

    void ToggleSale(const LiveOpsEvent* sale); // null: none runs
    void StartSale(engine::DateTime endUtc);
    void StopSale();
    void ToggleElements(bool hasSale);

private:
    engine::Ref<PopupHeader> _popupHeader;
    PopupHeaderStyleType _regularStyle = PopupHeaderStyleType::Square_Blue;
    PopupHeaderStyleType _salesStyle = PopupHeaderStyleType::Square_Red;
    engine::Ref<engine::SceneObject> _saleContainer;
    engine::Ref<TimerView> _saleTimer;
    bool _toggleTitle = false;
    bool _toggleSubtitle = false;
};

} // namespace vtl
