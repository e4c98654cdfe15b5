#pragma once

#include "Engine/Base/Ref.h"
#include "Views/UI/Popups/PopupViewModel.h"

#include <map>
#include <typeindex>

namespace engine {
class SceneObject;
}

namespace vtl {

class Game;
class Popup;
class PopupRequest;

// The views of popups, each made from its template when it is first asked for.
class PopupCache {
public:
    PopupCache(Game& game, PopupViewModel popupViewModel, engine::SceneObject& parent)
        : _game(game),
          _popupViewModel(std::move(popupViewModel)),
          _parent(parent) {}

    // Null, after an error in the log, if there is no such popup or it can't be made.
    Popup* GetPopup(const PopupRequest& request);
    Popup* GetPopup(const std::type_info& view);
    // Null unless it was made already.
    Popup* FindPopup(const PopupRequest& request) const;

private:
    Popup* FindPopup(const std::type_info& view) const;

    Game& _game;
    PopupViewModel _popupViewModel;
    engine::SceneObject& _parent;
    std::map<std::type_index, engine::Ref<Popup>> _popups;
};

} // namespace vtl
