#pragma once

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Lists/RecyclerLayout.h"
#include "Views/UI/Lists/ScrollAnimation.h"

#include <concepts>
#include <deque>
#include <functional>
#include <map>
#include <vector>

namespace vtl {

// An element of a list that has a size of its own instead of its template's.
template <class T>
concept IRecyclerElement = requires(const T& element) {
    { element.GetSize() } -> std::same_as<engine::Vector2>;
};

// A list or grid of any length that has views only for what can be seen, and uses them again while it scrolls.
//
//     <use template="ui/recycler" name="cards"><RecyclerScrollRect template="@shop/card" columns="4"/></use>
//
//     _cards->Initialize<CardView>(offers, [this](CardView& view, const Offer& offer) { view.Show(offer); });
//
// A view that is an IObjectPoolElement is deinitialized when it leaves. A template that is stretched across the list
// takes the room there is.
class RecyclerScrollRect : public engine::ScrollRect {
public:
    // How far from the viewport's upper left corner an element should come to rest.
    struct Offset {
        bool withPadding = false;
        engine::Vector2 inViewport;
    };

    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::ScrollRect, OnPreviousClicked, OnNextClicked)

    // Keeps the list, and calls `show` whenever one of its elements gets a view.
    template <class View, class Element, std::invocable<View&, const Element&> Show>
    void Initialize(std::vector<Element> elements, Show show) {
        std::vector<engine::Vector2> sizes(elements.size(), GetTemplateSize());
        if constexpr (IRecyclerElement<Element>) {
            for (std::size_t i = 0; i < sizes.size(); ++i) {
                sizes[i] = elements[i].GetSize();
            }
        }
        Initialize(std::move(sizes), [elements = std::move(elements), show](engine::SceneObject& view, int index) {
            show(*engine::Ref<View>(view.GetComponent<View>()), elements[std::size_t(index)]);
        });
    }
    void Deinitialize();
    bool IsInitialized() const { return _show != nullptr; }
    int GetCount() const { return _layout.GetCount(); }

    void SetColumns(int columns);
    void UpdateDynamicPadding(const engine::RectOffset& extra);
    void ToggleScrolling(bool active) { _userScrollingEnabled = active; }

    // An index outside the list means its nearer end.
    void ScrollToElement(int index) { ScrollToElement(index, Offset()); }
    void ScrollToElement(int index, const Offset& offset);
    void ScrollToElementOverTime(int index, float duration, engine::Callback<> callback = {}) {
        ScrollToElementOverTime(index, duration, std::move(callback), Offset());
    }
    void ScrollToElementOverTime(int index, float duration, engine::Callback<> callback, const Offset& offset);
    void ScrollToNormalizedPosition(engine::Vector2 position);
    void ScrollToNormalizedPositionOverTime(engine::Vector2 position, float duration, engine::Callback<> callback = {});

    // Null while the element can't be seen.
    template <class View>
    View* TryGetElementView(int index) const {
        const auto found = _visibleViews.find(index);
        return found == _visibleViews.end() ? nullptr : found->second->GetComponent<View>();
    }
    // Of the element's upper left corner, in shares of the viewport from its own.
    engine::Vector2 GetNormalizedPositionInViewport(int index) const;

    using ScrollRect::SetNormalizedPosition;
    void SetNormalizedPosition(engine::Axis axis, float position) override;
    void Rebuild(engine::RebuildStage stage) override;
    void OnRectResized() override;

protected:
    void SetContentPosition(engine::Vector2 position) override;

private:
    using ShowElement = std::function<void(engine::SceneObject& view, int index)>;

    void Initialize(std::vector<engine::Vector2> sizes, ShowElement show);
    engine::Vector2 GetTemplateSize() const;
    engine::Axis GetScrollAxis() const;
    void UpdateLayout();
    void CalculateLayout();
    void SetUpContent();
    engine::Rect GetVisibleArea() const;
    void UpdateVisibleElements();
    void TakeView(int index);
    void ReturnView(int index);
    void ReturnAllViews();
    bool CanScrollToElements(std::string_view operation) const;
    void OnPreviousClicked() { ScrollByScreens(-0.75f); } // by less than one, so that nothing is skipped
    void OnNextClicked() { ScrollByScreens(0.75f); }
    void ScrollByScreens(float count);
    void Play(ScrollAnimation animation);
    engine::Vector2 CalculateNormalizedScrollPosition(int index, const Offset& offset);

    engine::Ref<engine::RectTransform> _template;
    RecyclerLayoutSettings _settings;
    engine::RectOffset _extraPadding;
    bool _userScrollingEnabled = true;

    std::vector<engine::Vector2> _sizes;
    std::shared_ptr<const ShowElement> _show; // shared, since a view may start another list while it is being filled
    RecyclerLayout _layout;
    engine::Vector2 _viewportSize; // that the layout was made for
    std::map<int, engine::Ref<engine::SceneObject>> _visibleViews;
    std::deque<engine::Ref<engine::SceneObject>> _objectPool;
    engine::Routine _scrollRoutine;
};

} // namespace vtl
