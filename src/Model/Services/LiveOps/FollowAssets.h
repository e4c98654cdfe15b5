#pragma once

#include "Model/Services/LiveOps/LiveOpsEventWithContent.h"

#include <memory>

namespace vtl {

// Puts the next event in the place of the followed one, and hears from now on only of its bundle. The next one may be
// null; one of another class counts as that.
template <class Event>
void FollowAssets(std::shared_ptr<Event>& followed, const std::shared_ptr<LiveOpsEvent>& next,
                  const engine::Callback<>& onAssetsChanged) {
    if (followed) {
        followed->AssetsChangedEvent.Unsubscribe(onAssetsChanged);
    }
    followed = std::dynamic_pointer_cast<Event>(next);
    if (followed) {
        followed->AssetsChangedEvent.Subscribe(onAssetsChanged);
    }
}

} // namespace vtl
