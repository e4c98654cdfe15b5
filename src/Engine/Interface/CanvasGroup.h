#pragma once

#include "Engine/Interface/InterfaceElement.h"

namespace engine {

// Fades and locks everything below its object, and itself.
class CanvasGroup final : public InterfaceElement {
public:
    FIELDS(InterfaceElement, _alpha, _isInteractable, _blocksRaycasts)
    METHODS(InterfaceElement, SetAlpha)

    float GetAlpha() const { return _alpha; }
    void SetAlpha(float alpha) { Set(_alpha, alpha); }
    // Whether buttons and their like can be used.
    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool interactable) { Set(_isInteractable, interactable); }
    // Whether anything below catches touches at all.
    bool BlocksRaycasts() const { return _blocksRaycasts; }
    void SetBlocksRaycasts(bool blocks) { Set(_blocksRaycasts, blocks); }

    // Whether all groups above the element (or on it) let it be used.
    static bool AllowsInteraction(const InterfaceElement& element);

protected:
    void OnEnabled() override { Notify(); }
    void OnDisabled() override { Notify(); }
    void OnSettingChanged() override;

private:
    void Notify();

    float _alpha = 1;
    bool _isInteractable = true;
    bool _blocksRaycasts = true;
    bool _wasInteractable = true; // when the elements below were last told
};

} // namespace engine
