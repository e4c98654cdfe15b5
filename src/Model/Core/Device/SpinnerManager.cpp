/*
 * Keeps a set of those who want the system's spinner, and shows or hides it only when that set
 * stops or starts being empty.
 */
#include "Model/Core/Device/SpinnerManager.h"

#include "Engine/Scene/Application.h"
#include "Model/Core/Device/NativeBindings.h"

#include <set>

namespace vtl::SpinnerManager {
namespace {

struct SpinRequesters : std::set<const void*> {};

SpinRequesters& GetRequesters() {
    return engine::Application::Get().GetOrAddService<SpinRequesters>();
}

} // namespace

void PushSpinnerRequest(const void* requester) {
    if (GetRequesters().empty()) {
        NativeBindings::ShowSpinner();
    }
    GetRequesters().insert(requester);
}

void PopSpinnerRequest(const void* requester) {
    // A pop from somebody who isn't in the set erases nothing and so hides nothing. With A and B
    // waiting, A's pop leaves one and the spinner stays; B's hides it.
    if (GetRequesters().erase(requester) > 0 && GetRequesters().empty()) {
        NativeBindings::HideSpinner();
    }
}

} // namespace vtl::SpinnerManager
