#pragma once

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Scene/Routine.h"
#include "Engine/Scene/SceneObject.h"

#include <set>
#include <vector>

namespace vtl {

// The milestones of a reward ladder side by side. Template: ladders/strip, with a `milestone` template of one's own.
class LadderStrip : public engine::ScrollRect {
public:
    FIELDS(engine::ScrollRect, _milestone)

    // One more at the right end: a copy of the template, or of another one.
    template <class View>
    View& Add() {
        return Add<View>(*_milestone);
    }
    template <class View>
    View& Add(engine::Component& original) {
        return *engine::Ref<View>(AddCopyOf(original.GetObject()).template GetComponent<View>());
    }
    void Clear(); // also of those who block it

    int GetCount() const { return int(_views.size()); }
    template <class View>
    View& Get(int index) const {
        return *engine::Ref<View>(_views.at(std::size_t(index))->template GetComponent<View>());
    }

    // Positions run from 0 at the first milestone to 1 at the last.
    float GetPositionOf(int index) const { return GetCount() > 1 ? float(index) / float(GetCount() - 1) : 0; }
    void JumpTo(float position);
    engine::Routine ScrollTo(float position, float seconds);
    // Turns the page to a milestone that isn't wholly in sight. All others stay where they are, so that no price comes
    // to where the player has just collected.
    engine::Routine Show(int index, float seconds);

    // The player can drag it while nobody blocks it.
    void SetBlocked(const void* owner, bool isBlocked);

private:
    engine::SceneObject& AddCopyOf(engine::SceneObject& original);

    engine::OptionalRef<engine::RectTransform> _milestone;
    std::vector<engine::Ref<engine::SceneObject>> _views;
    std::set<const void*> _blockers;
};

} // namespace vtl
