#pragma once

#include "Engine/Base/Callback.h"
#include "Model/Core/Popups/GenericPopupRequest.h"

#include <memory>
#include <string>

// What a popup asks before the player closes it on something that won't come again.
namespace vtl {

std::shared_ptr<GenericPopupRequest> MakeIgnoreOfferQuestion(engine::Callback<> onYes, engine::Callback<> onNo = {});
std::shared_ptr<GenericPopupRequest> MakeLastChanceQuestion(std::string screenName, GameContext context,
                                                            engine::Callback<> onGiveUp);

} // namespace vtl
