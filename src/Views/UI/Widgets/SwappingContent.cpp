/*
 * Loops two tweeners by letting the end of each start the other, and runs the owner's callback
 * between them. The carousel uses that moment to switch to its next content.
 */
#include "Views/UI/Widgets/SwappingContent.h"

#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Views/UI/Tweens/Tweener.h"

namespace vtl {

void SwappingContent::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _iconInTweener, _iconOutTweener);
}

void SwappingContent::OnCreated() {
    _iconInTweener->FinishedPlayingEvent.Subscribe(this, &SwappingContent::OnInFinished);
    _iconOutTweener->FinishedPlayingEvent.Subscribe(this, &SwappingContent::OnOutFinished);
}

void SwappingContent::Play(engine::Callback<> onSwapContent) {
    _onSwapContent = std::move(onSwapContent);
    _iconInTweener->PlayFromStart();
}

void SwappingContent::Stop() {
    _iconOutTweener->StopAndReset();
    _iconInTweener->StopAndReset();
}

void SwappingContent::OnInFinished(Tweener&) {
    _iconOutTweener->PlayFromStart(); // first, so that the owner can stop it
    // Runs a copy, because the callback may call Play() and so replace the member while it is
    // being executed.
    engine::Callback<>{_onSwapContent}();
}

void SwappingContent::OnOutFinished(Tweener&) {
    _iconInTweener->PlayFromStart();
}

void ContentCarousel::OnStart() {
    if (!_contentRoots.empty()) {
        SwapContent();
        _swappingContent->Play({this, &ContentCarousel::SwapContent});
    }
}

void ContentCarousel::SwapContent() {
    // From -1 the first call gives 0; three contents then go 0, 1, 2, 0. An empty list would mean
    // a modulo by zero, so OnStart() checks for it.
    _carouselIndex = (_carouselIndex + 1) % int(_contentRoots.size());
    SetAllActive(_contentRoots, false);
    _contentRoots[std::size_t(_carouselIndex)]->SetActive(true);
}

} // namespace vtl
