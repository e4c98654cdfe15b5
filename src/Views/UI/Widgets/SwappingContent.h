#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Component.h"

#include <vector>

namespace vtl {

class Tweener;

// Plays two tweeners in turn, for ever, and lets its owner change what is shown each time the first one has ended.
class SwappingContent : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Play(engine::Callback<> onSwapContent);
    void Stop();

protected:
    void OnCreated() override;

private:
    void OnInFinished(Tweener& tweener);
    void OnOutFinished(Tweener& tweener);

    engine::Ref<Tweener> _iconInTweener, _iconOutTweener;
    engine::Callback<> _onSwapContent;
};

// Shows its contents one after the other.
class ContentCarousel : public engine::Component {
public:
    FIELDS(engine::Component, _swappingContent, _contentRoots)

protected:
    void OnStart() override;

private:
    void SwapContent();

    engine::Ref<SwappingContent> _swappingContent;
    std::vector<engine::Ref<engine::SceneObject>> _contentRoots;
    int _carouselIndex = -1;
};

} // namespace vtl
