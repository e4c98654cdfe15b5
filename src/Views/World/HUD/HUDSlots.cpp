/*
 * Orders the buttons of a HUD and lays them out. A slot places a new button among its siblings by
 * the rank of its region. A tray arranges its active buttons in the order of its children, and in
 * pages once they outnumber the places. TurnPage and TurnTo only choose the page and request a
 * layout; ArrangeLayout then moves the buttons, one axis at a time.
 */
#include "Views/World/HUD/HUDSlots.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/HUD/HUDRegion.h"

#include <algorithm>

namespace vtl {
namespace {

// Whether a button is active is up to its region, so those of other pages wait far to the left of any screen.
constexpr float OffTheScreen = -4000;

} // namespace

std::size_t HUDSlot::GetRank(HUDRegionType type) const {
    // A type that isn't listed gets the size of the list as its rank, which Takes reads as a no.
    return std::size_t(std::ranges::find(_regions, type) - _regions.begin());
}

void HUDSlot::Insert(HUDRegion& child) {
    const auto comesBefore = [&](const auto& sibling) {
        const auto* other = sibling->template GetComponent<HUDRegion>();
        return other && other != &child && GetRank(other->GetHudRegionType()) <= GetRank(child.GetHudRegionType());
    };
    // The count of siblings that come before is the new index. Among ranks 0, 2 and 2, a new 1
    // goes to index 1 and a new 2 to index 3, behind its equals.
    child.GetObject().SetSiblingIndex(std::size_t(std::ranges::count_if(GetObject().GetChildren(), comesBefore)));
}

void HUDTray::VisitFields(engine::FieldBinder& binder) {
    LayoutGroup::VisitFields(binder);
    BIND_FIELDS(binder, _cellSize, _rows, _columns, _staying, _moreButton);
}

std::vector<engine::RectTransform*> HUDTray::GetButtons() const {
    std::vector<engine::RectTransform*> buttons;
    for (const auto& child : GetObject().GetChildren()) {
        if (child->IsActive() && child->GetComponent<HUDRegion>()) {
            buttons.push_back(child->GetComponent<engine::RectTransform>());
        }
    }
    return buttons;
}

void HUDTray::TurnPage() {
    const int paged = int(GetButtons().size()) - _staying;
    // With 10 places and 5 staying, a page holds 4. Of 14 buttons 9 are paged, so the pages run 0,
    // 1, 2 and back to 0, as 3 * 4 is not below 9.
    _page = (_page + 1) * GetPageSize() < paged ? _page + 1 : 0;
    RequestLayout();
}

void HUDTray::TurnTo(const engine::SceneObject& button) {
    const auto buttons = GetButtons();
    const auto found = std::ranges::find(buttons, button.GetComponent<engine::RectTransform>());
    // Buttons that stay are on every page, and inactive ones aren't in the list, so neither turns
    // it.
    if (const int index = int(found - buttons.begin()); found != buttons.end() && index >= _staying) {
        _page = (index - _staying) / GetPageSize();
        RequestLayout();
    }
}

void HUDTray::ArrangeLayout(engine::Axis axis) {
    const auto buttons = GetButtons();
    const int count = int(buttons.size());
    const bool hasPages = count > GetPlaceCount();
    // The last page reaches back into the one before, so that it leaves no gap.
    const int skipped = std::min(_page * GetPageSize(), count - _staying - GetPageSize());
    for (int i = 0; i < count; ++i) {
        const bool stays = !hasPages || i < _staying;
        const int place = stays ? i : i - skipped;
        // Take 12 buttons, 10 places, 5 staying and page 1: skipped is min(4, 3) = 3. Buttons 8 to
        // 11, counted from 0, get places 5 to 8. Button 7 would get place 4, which belongs to one
        // that stays, so it is put away. Place 9 is left for _moreButton.
        const bool isOnPage = stays || (place >= _staying && place < GetPlaceCount() - 1);
        Put(*buttons[std::size_t(i)], axis, isOnPage ? std::optional(place) : std::nullopt);
    }
    Put(*_moreButton, axis, hasPages ? std::optional(GetPlaceCount() - 1) : std::nullopt);
}

void HUDTray::Put(engine::RectTransform& button, engine::Axis axis, std::optional<int> place) const {
    // Places fill a column from top to bottom before the next begins: with 5 rows, place 7 is
    // column 1, row 2.
    const int cell = axis == engine::Axis::Horizontal ? place.value_or(0) / _rows : place.value_or(0) % _rows;
    const float size = At(button.GetSize(), axis);
    const float start = (float(cell) + 0.5f) * At(_cellSize, axis) - size / 2;
    Place(button, axis, !place && axis == engine::Axis::Horizontal ? OffTheScreen : start, size);
}

} // namespace vtl
