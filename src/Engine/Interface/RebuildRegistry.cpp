#include "Engine/Interface/RebuildRegistry.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/FontLibrary.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

// Layouts that keep asking for another one wait for the next frame after so many rounds.
constexpr int MaxRounds = 8;

template <class T, class Function>
void ForEachEnabled(const RectTransform& element, Function&& function) {
    for (const auto& component : element.GetObject().GetComponents()) {
        if (component.get() != &element && component->IsActiveAndEnabled()) {
            if (auto* found = dynamic_cast<T*>(component.get())) {
                function(*found);
            }
        }
    }
}

bool IsControlled(const RectTransform& element, bool byGroup) {
    bool isControlled = false;
    ForEachEnabled<ILayoutController>(element, [&](const ILayoutController& controller) {
        isControlled = isControlled || !byGroup || controller.ControlsChildren();
    });
    return isControlled;
}

// Sizes depend on those below: children first.
void Calculate(const RectTransform& element, Axis axis) {
    bool matters = false;
    ForEachEnabled<ILayoutController>(element, [&](ILayoutController&) { matters = true; });
    ForEachEnabled<ILayoutElement>(element, [&](ILayoutElement&) { matters = true; });
    if (!matters) {
        return;
    }
    for (const auto& child : element.GetObject().GetChildren()) {
        const auto* rect = child->IsActive() ? child->GetComponent<RectTransform>() : nullptr;
        if (rect) {
            Calculate(*rect, axis);
        }
    }
    ForEachEnabled<ILayoutElement>(element, [&](ILayoutElement& wishing) { wishing.CalculateLayout(axis); });
}

// Room is handed down: parents first, and on each object whoever sets its own size before whoever shares it out.
void Arrange(const RectTransform& element, Axis axis) {
    if (!IsControlled(element, false)) {
        return;
    }
    for (const bool controlsChildren : {false, true}) {
        ForEachEnabled<ILayoutController>(element, [&](ILayoutController& controller) {
            if (controller.ControlsChildren() == controlsChildren) {
                controller.ArrangeLayout(axis);
            }
        });
    }
    for (const auto& child : element.GetObject().GetChildren()) {
        const auto* rect = child->IsActive() ? child->GetComponent<RectTransform>() : nullptr;
        if (rect) {
            Arrange(*rect, axis);
        }
    }
}

void LayOut(const RectTransform& root) {
    for (const Axis axis : EnumValues<Axis>()) {
        Calculate(root, axis);
        Arrange(root, axis);
    }
}

int GetDepth(const Ref<RectTransform>& element) {
    int depth = 0;
    for (const RectTransform* above = element.Get(); above; above = above->GetParent()) {
        ++depth;
    }
    return depth;
}

} // namespace

RebuildRegistry::RebuildRegistry(Application& application) : _application(application) {
    application.GetPhaseEvent(FramePhase::Layout).Subscribe(this, &RebuildRegistry::RebuildLayout);
    application.GetPhaseEvent(FramePhase::Rebuild).Subscribe(this, &RebuildRegistry::RebuildMeshes);
}

RebuildRegistry& RebuildRegistry::Get() {
    return Application::Get().GetService<RebuildRegistry>();
}

void RebuildRegistry::RequestLayout(RectTransform& element) {
    RectTransform* root = &element;
    while (root->GetParent() && IsControlled(*root->GetParent(), true)) {
        root = root->GetParent();
    }
    if (root == &element && !IsControlled(element, false)) {
        return;
    }
    const Ref<RectTransform> added(root);
    if (std::ranges::find(_layouts, added) == _layouts.end()) {
        _layouts.push_back(added);
    }
}

void RebuildRegistry::Add(const Ref<IRebuildElement>& element) {
    if (std::ranges::find(_elements, element) == _elements.end()) {
        _elements.push_back(element);
    }
}

void RebuildRegistry::RebuildLayout() {
    if (_isRebuilding) {
        return;
    }
    _isRebuilding = true;
    std::ranges::for_each(_canvases, &Canvas::FitScreen);
    for (int round = 0; round < MaxRounds && !(_layouts.empty() && _elements.empty()); ++round) {
        auto layouts = std::exchange(_layouts, {});
        const auto elements = std::exchange(_elements, {});
        std::ranges::stable_sort(layouts, {}, GetDepth);
        for (const auto& root : layouts) {
            if (root && root->GetObject().IsActiveInHierarchy()) {
                Guard("Layout", [&] { LayOut(*root); });
            }
        }
        for (const RebuildStage stage : EnumValues<RebuildStage>()) {
            for (const auto& element : elements) {
                if (element) {
                    Guard("Layout", [&] { element->Rebuild(stage); });
                }
            }
        }
    }
    _isRebuilding = false;
}

// New letters can move those that other texts use already: these are built again.
void RebuildRegistry::RebuildMeshes() {
    const auto* fonts = _application.FindService<FontLibrary>();
    for (int round = 0; round < MaxRounds; ++round) {
        for (Canvas* canvas : _canvases) {
            Guard("Canvas", [&] { canvas->UpdateMeshes(); });
        }
        if (!fonts || std::exchange(_fontGeneration, fonts->GetGeneration()) == fonts->GetGeneration()) {
            return;
        }
        std::ranges::for_each(_canvases, &Canvas::NotifyFontTextureRebuilt);
    }
}

void RebuildRegistry::UpdateCanvases() {
    RebuildLayout();
    RebuildMeshes();
}

} // namespace engine
