#pragma once

#include "Engine/Base/Callback.h"
#include "Foundation/Currencies/Currency.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <utility>

namespace vtl {

class ICraneManager;

// Offers to buy a crane, and perhaps to hire one for the work at hand.
class CraneHireBuyPopupRequest : public PopupRequest {
public:
    CraneHireBuyPopupRequest() = default; // just to buy
    CraneHireBuyPopupRequest(Currency hirePrice, engine::Callback<const Currency&> onSuccess,
                             engine::Callback<> onCancel)
        : _hirePrice(std::move(hirePrice)),
          _onSuccess(std::move(onSuccess)),
          _onCancel(std::move(onCancel)) {}

    const Currency& GetHirePrice() const { return _hirePrice; }
    // With the price of the hire, which is not paid yet; invalid if a crane was bought.
    const engine::Callback<const Currency&>& GetOnSuccess() const { return _onSuccess; }
    const engine::Callback<>& GetOnCancel() const { return _onCancel; }
    bool CanHireCrane() const { return bool(_onSuccess); }

private:
    Currency _hirePrice;
    engine::Callback<const Currency&> _onSuccess;
    engine::Callback<> _onCancel;
};

// Shows what each crane is doing.
class CranesOverviewPopupRequest : public PopupRequest {
public:
    CranesOverviewPopupRequest(ICraneManager& cranes, bool showIAP, GameContext context)
        : PopupRequest({.context = context}),
          _cranes(cranes),
          _showIAP(showIAP) {}

    ICraneManager& GetCraneManager() const { return _cranes; }
    bool ShowsIAP() const { return _showIAP; }

private:
    ICraneManager& _cranes;
    bool _showIAP;
};

} // namespace vtl
