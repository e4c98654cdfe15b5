#pragma once

#include "Engine/Scene/Component.h"

namespace vtl {

class Tweener;

// Dims what lies behind a popup. Its object is active only while any of it shows.
class ModalBackground : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Show();
    void Hide();
    void Toggle(bool show) { show ? Show() : Hide(); }

protected:
    void OnCreated() override;

private:
    void OnFinishedPlaying(Tweener& tweener);

    engine::Ref<Tweener> _showTweener;
    bool _isWanted = false;
};

} // namespace vtl
