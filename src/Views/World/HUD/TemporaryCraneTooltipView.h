/*
 * Declares a tooltip for temporary cranes and the item it repeats. The tooltip takes items from a
 * pool made from _itemTemplate, puts them under _itemParent and gives each a crane's timing
 * process. Initialize has to supply the crane manager before a click can open it.
 */
#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tooltips/TooltipDisplayHandler.h"

#include <memory>
#include <optional>

namespace vtl {

class CraneManager;

class TemporaryCraneTooltipItemView : public engine::Component, public IObjectPoolElement {
public:
    FIELDS(engine::Component, _craneText, _timerView)

    void Initialize(int index, std::shared_ptr<TimingProcess> process);
    // Stops the timer, so that an item out of use doesn't go on following its old process.
    void Deinitialize() override;

private:
    engine::Ref<VTLText> _craneText;
    engine::Ref<TimerView> _timerView;
};

// How long each temporary crane will stay.
class TemporaryCraneTooltipView : public engine::Component {
public:
    FIELDS(engine::Component, _tooltipDisplayHandler, _itemParent, _itemTemplate)
    METHODS(engine::Component, OnToggleTooltipClicked)

    void Initialize(CraneManager& craneManager);
    void OnToggleTooltipClicked();

private:
    engine::Ref<TooltipDisplayHandler> _tooltipDisplayHandler;
    engine::Ref<engine::SceneObject> _itemParent;
    engine::Ref<TemporaryCraneTooltipItemView> _itemTemplate;
    engine::Ref<CraneManager> _craneManager;
    // Empty until the first opening, because it needs the bound _itemTemplate.
    std::optional<SceneObjectPool<TemporaryCraneTooltipItemView>> _objectPool;
};

} // namespace vtl
