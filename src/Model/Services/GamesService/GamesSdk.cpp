/*
 * Looks the phone's games service up anew on each call.
 */
#include "Model/Services/GamesService/GamesSdk.h"

#include "Engine/Scene/Application.h"

namespace vtl {

IGamesSdk* IGamesSdk::Find() {
    return engine::Application::Get().FindService<IGamesSdk>();
}

} // namespace vtl
