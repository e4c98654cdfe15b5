#pragma once

#include "Views/World/HUD/HUDButton.h"

namespace engine {
class UIImage;
}

namespace vtl {

class EventIslandEventBase;
class LiveOpsEventTimerView;
class VTLText;

// A button of an event's HUD.
class EventIslandHUDButton : public HUDButton {
protected:
    EventIslandEventBase& GetEvent() const;
    template <class Mode>
    Mode& GetEvent() const {
        return dynamic_cast<Mode&>(GetEvent());
    }
};

class EventIslandHUDBanner : public EventIslandHUDButton {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void OnClicked() override;

private:
    void OnInitialized() override;

    engine::Ref<VTLText> _eventNameLabel;
    engine::Ref<LiveOpsEventTimerView> _eventTimerView;
    engine::Ref<engine::UIImage> _background;
};

// Of these two an event has the one that its buildings come from.
class EventIslandShopHUDButton : public EventIslandHUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
};

class EventIslandHUDWarehouseButton : public EventIslandHUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
};

// Leads back to where the player came from. What is won for the city flies here.
class EventIslandHUDWorldMapButton : public HUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
};

} // namespace vtl
