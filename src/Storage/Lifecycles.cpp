/*
 * Maps each lifecycle to a folder below the persistent one, or to an empty path.
 */
#include "Storage/Lifecycles.h"

#include "Engine/Network/WebForm.h"
#include "Engine/Scene/Application.h"

namespace vtl {

std::string Lifecycles::GetPath(StorageLifecycle lifecycle, std::string_view player) {
    std::string root = engine::Application::Get().GetFiles().GetPersistentFolder() + "/Storage";
    switch (lifecycle) {
    case StorageLifecycle::Forever:
        return root;
    case StorageLifecycle::Player:
        return root + "/" + engine::EscapeForUrl(player);
    case StorageLifecycle::Game:
        // Lies inside the player's folder, so removing that folder takes the game along.
        return root + "/" + engine::EscapeForUrl(player) + "/Game";
    case StorageLifecycle::Purchases:
        // Does not depend on the player passed in.
        return root + "/P";
    case StorageLifecycle::Session:
        break;
    }
    return {};
}

} // namespace vtl
