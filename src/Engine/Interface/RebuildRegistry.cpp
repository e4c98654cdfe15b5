/*
 * Gathers requests for layout and carries them out in one phase of the frame, then builds the
 * canvases' meshes in another. RequestLayout climbs from an element through the groups that
 * control it and queues the uppermost. RebuildLayout arranges the queued roots, calls the
 * registered elements stage by stage, and starts another round if new requests came in meanwhile.
 * RebuildMeshes repeats in the same way until the fonts stay as they are, and MaxRounds limits
 * both.
 */
#include "Engine/Interface/RebuildRegistry.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/FontLibrary.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace engine {
namespace {

// Layouts that keep asking for another one wait for the next frame after so many rounds.
constexpr int MaxRounds = 8;

// With byGroup only controllers that arrange their children count, otherwise also those that just
// size their own object. Disabled components do not.
bool IsControlled(const RectTransform& element, bool byGroup) {
    return std::ranges::any_of(element.GetObject().GetComponents(), [&](const auto& component) {
        if (component.get() == &element || !component->IsActiveAndEnabled()) {
            return false;
        }
        const auto* controller = dynamic_cast<ILayoutController*>(component.get());
        return controller && (!byGroup || controller->ControlsChildren());
    });
}

// A component that takes part in a layout pass.
struct Participant {
    Component* component = nullptr;
    ILayoutElement* wishing = nullptr;
    ILayoutController* controller = nullptr;
};

// Parents before their children, and on each object whoever sets its own size before whoever shares it out.
void CollectParticipants(const RectTransform& element, std::vector<Participant>& all) {
    // Marks where this object's participants begin, so that the partition below leaves those of
    // its parents in place.
    const auto first = std::ptrdiff_t(all.size());
    bool isControlled = false;
    for (const auto& component : element.GetObject().GetComponents()) {
        if (component.get() == &element || !component->IsActiveAndEnabled()) {
            continue;
        }
        auto* wishing = dynamic_cast<ILayoutElement*>(component.get());
        auto* controller = dynamic_cast<ILayoutController*>(component.get());
        if (wishing || controller) {
            all.push_back({component.get(), wishing, controller});
        }
        isControlled = isControlled || controller;
    }
    // Without an active controller nobody hands room to the children, so the pass ends at this
    // object.
    if (!isControlled) {
        return;
    }
    std::stable_partition(all.begin() + first, all.end(), [](const Participant& participant) {
        return participant.controller && !participant.controller->ControlsChildren();
    });
    for (const auto& child : element.GetObject().GetChildren()) {
        const auto* rect = child->IsActive() ? child->GetComponent<RectTransform>() : nullptr;
        if (rect) {
            CollectParticipants(*rect, all);
        }
    }
}

// Sizes depend on those below, so they are calculated from the children up. Room is handed down.
void LayOut(const RectTransform& root) {
    std::vector<Participant> all;
    CollectParticipants(root, all);
    // One axis is finished, up and down, before the next begins, so sizes on the second can depend
    // on the result of the first.
    for (const Axis axis : EnumValues<Axis>()) {
        for (const auto& [component, wishing, controller] : all | std::views::reverse) {
            // Asked again, since an earlier step of this pass may have switched the component off.
            if (wishing && component->IsActiveAndEnabled()) {
                wishing->CalculateLayout(axis);
            }
        }
        for (const auto& [component, wishing, controller] : all) {
            if (controller && component->IsActiveAndEnabled()) {
                controller->ArrangeLayout(axis);
            }
        }
    }
}

// 1 for an element without a parent, 2 for its child. An element that is gone gets 0 and is sorted
// to the front, where RebuildLayout skips it.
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
    const auto isKnown = [&] { return !_layouts.empty() && _layouts.back() == root; }; // mostly, on a screen that opens
    // For a text in a row in a column, both of them groups, the column is queued. The climb stops
    // early at the root queued last, which saves the rest of the way when many siblings ask in
    // turn.
    while (!isKnown() && root->GetParent() && IsControlled(*root->GetParent(), true)) {
        root = root->GetParent();
    }
    if (isKnown()) {
        return;
    }
    // Neither a group above nor a controller on the element itself: there is nothing to arrange.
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
    // A handler may ask for measured sizes during a pass; a nested pass would take the requests
    // away from the running one.
    if (_isRebuilding) {
        return;
    }
    _isRebuilding = true;
    // Comes first because the sizes below a canvas derive from its own.
    std::ranges::for_each(_canvases, &Canvas::FitScreen);
    for (int round = 0; round < MaxRounds && !(_layouts.empty() && _elements.empty()); ++round) {
        // Both lists are taken out before anything is called. Requests made during the round go
        // into the empty lists and wait for the next one, instead of changing what is being
        // iterated.
        auto layouts = std::exchange(_layouts, {});
        const auto elements = std::exchange(_elements, {});
        // Outer roots first, so an inner one is arranged in a parent that already has its size.
        std::ranges::stable_sort(layouts, {}, GetDepth);
        for (const auto& root : layouts) {
            if (root && root->GetObject().IsActiveInHierarchy()) {
                Guard("Layout", [&] { LayOut(*root); });
            }
        }
        // All elements finish one stage before any begins the next.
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
        // The exchange stores the new generation and yields the old. If building raises it from 3
        // to 4, they differ and the canvases are built again; the next round compares 4 with 4 and
        // ends. Without fonts one round is enough.
        if (!fonts || std::exchange(_fontGeneration, fonts->GetGeneration()) == fonts->GetGeneration()) {
            return;
        }
        std::ranges::for_each(_canvases, &Canvas::NotifyFontTextureRebuilt);
    }
}

void RebuildRegistry::UpdateCanvases() {
    // Meshes depend on the sizes, so layout goes first. Called from within a layout pass, this
    // line does nothing and only the meshes are built.
    RebuildLayout();
    RebuildMeshes();
}

} // namespace engine
