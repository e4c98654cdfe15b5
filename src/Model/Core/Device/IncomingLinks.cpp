/*
 * Checks each incoming link against the game's domains and queues it, then raises an event so that
 * a listener can fetch the queue with TakeAll.
 */
#include "Model/Core/Device/IncomingLinks.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

bool IsOwnLink(std::string_view url) {
    constexpr std::size_t LongestLink = 2000;
    constexpr std::string_view Scheme = "https://";
    // Lets through visible ASCII only; bytes of other alphabets fail whether char is signed or
    // not.
    const auto isPlain = [](char letter) { return letter > ' ' && letter <= '~'; };
    if (!url.starts_with(Scheme) || url.size() > LongestLink || !std::ranges::all_of(url, isPlain)) {
        return false;
    }
    url.remove_prefix(Scheme.size());
    // Without "/" or "?" the whole rest is the host. It must match exactly, so a port or user name
    // gets the link refused.
    const std::string host = engine::ToLowerAscii(url.substr(0, url.find_first_of("/?")));
    return host == VTLGameConstants::DeepLinkingDomain || host == VTLGameConstants::DeepLinkingDevDomain;
}

} // namespace

IncomingLinks& IncomingLinks::Get() {
    return engine::Application::Get().GetOrAddService<IncomingLinks>();
}

void IncomingLinks::Add(const std::string& url) {
    if (!IsOwnLink(url)) {
        engine::Log::Warning("[IncomingLinks] Ignored a link that is not one of the game's.");
    } else if (std::ranges::find(_waiting, url) == _waiting.end()) {
        _waiting.push_back(url);
        LinkAddedEvent.Raise();
    }
}

std::vector<std::string> IncomingLinks::TakeAll() {
    // Leaves the queue empty, so a link already taken can be added again.
    return std::exchange(_waiting, {});
}

} // namespace vtl
