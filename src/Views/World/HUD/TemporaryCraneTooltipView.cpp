/*
 * Opens and closes the tooltip that lists the temporary cranes, with one pooled item for each,
 * showing its number and a running timer. The list is built anew at each opening and isn't changed
 * while it stays open.
 */
#include "Views/World/HUD/TemporaryCraneTooltipView.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/World/Cranes/CraneManager.h"

namespace vtl {

void TemporaryCraneTooltipItemView::Initialize(int index, std::shared_ptr<TimingProcess> process) {
    // Players count from one, so index 0 is shown as crane 1.
    _craneText->SetLocalizedString(Localization::Format(
        Localization::Key("temporary_cranes$n"), {Localization::Integer(index + 1), Localization::LiteralEmpty()}));
    _timerView->StartTimer(std::move(process));
}

void TemporaryCraneTooltipItemView::Deinitialize() {
    if (_timerView) {
        _timerView->StopTimer();
    }
}

void TemporaryCraneTooltipView::Initialize(CraneManager& craneManager) {
    _craneManager = &craneManager;
    _tooltipDisplayHandler->HideInstant();
}

void TemporaryCraneTooltipView::OnToggleTooltipClicked() {
    // Without cranes a click can only hide the tooltip.
    if (!_craneManager || _craneManager->GetTemporaryCranesCount() < 1 || _tooltipDisplayHandler->IsVisible()) {
        _tooltipDisplayHandler->Hide();
        return;
    }
    if (!_objectPool) {
        _objectPool.emplace(*_itemTemplate, GetObject());
    }
    // All items go back first, so that none is left over from a longer list.
    _objectPool->PushAll();
    int index = 0;
    for (const auto& crane : _craneManager->GetTemporaryCranes()) {
        _objectPool->Pop(*_itemParent).Initialize(index++, crane);
    }
    _tooltipDisplayHandler->Show();
}

} // namespace vtl
