#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Event.h"
#include "Views/UI/Widgets/ActivatableBehaviour.h"

#include <memory>
#include <optional>

namespace vtl {

class Game;
class LiveOpsEvent;
class PopupViewModel;

// What one tab of a shop shows. It follows the model only while it is visible.
class ShopPopupContentBase : public ActivatableBehaviour {
public:
    engine::Event<> TimerChangedEvent;
    engine::Event<> SaleChangedEvent;

    void Initialize(Game& game, const PopupViewModel& views);
    void SetVisible(bool visible);

    virtual std::shared_ptr<LiveOpsEvent> GetActiveSaleEvent() const { return nullptr; }
    virtual std::optional<engine::DateTime> GetTimerDateTime() const { return std::nullopt; } // in UTC

protected:
    Game& GetGame() const { return *_game; }
    const PopupViewModel& GetViews() const { return *_views; }

    virtual void OnInitialized() = 0;

private:
    Game* _game = nullptr;
    const PopupViewModel* _views = nullptr;
};

} // namespace vtl
