#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class CraneOfferManager;
class TimerView;

// Hangs below the crane bar while cranes are on offer, with the time that is left.
class HUDCraneOffer : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnOfferClicked)

    void Initialize(CraneOfferManager& offers);

private:
    void Refresh();
    void OnOfferClicked();

    engine::Ref<TimerView> _offerTimer;
    engine::Ref<CraneOfferManager> _offers;
};

} // namespace vtl
