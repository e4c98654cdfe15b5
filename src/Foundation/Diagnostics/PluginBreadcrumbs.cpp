/*
 * Records calls in a short shared list, from which copies can be taken at any time while the
 * application runs. AddBreadcrumb enters a call and hands out a Call object, which shares both the
 * list and its entry and later adds metadata or the time of completion. One mutex in the list
 * guards the entries as well.
 */
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"

#include "Engine/Scene/Application.h"

#include <algorithm>
#include <mutex>

namespace vtl {

struct PluginBreadcrumbs::Trail {
    static double GetNow() {
        // A call may end after the application is gone. The 0 given then still marks it as
        // complete, since only negative times mean open.
        return engine::Application::IsRunning() ? engine::Application::Get().GetClock().GetSecondsSinceStart() : 0;
    }

    std::mutex mutex;
    std::vector<std::shared_ptr<PluginBreadcrumb>> breadcrumbs;
};

// Shared, since a routine that is in the middle of a call may outlast the application's services.
std::shared_ptr<PluginBreadcrumbs::Trail> PluginBreadcrumbs::GetTrail() {
    struct Service {
        std::shared_ptr<Trail> trail = std::make_shared<Trail>();
    };
    return engine::Application::Get().GetOrAddService<Service>().trail;
}

PluginBreadcrumbs::Call PluginBreadcrumbs::AddBreadcrumb(std::string name) {
    const auto trail = GetTrail();
    const auto added = std::make_shared<PluginBreadcrumb>(
        PluginBreadcrumb{.name = std::move(name), .startTimeSinceStartup = Trail::GetNow()});
    const std::scoped_lock lock(trail->mutex);
    auto& breadcrumbs = trail->breadcrumbs;
    breadcrumbs.push_back(added);
    if (breadcrumbs.size() > MaxBreadcrumbs) {
        // The oldest completed call goes first; with 26 open ones the oldest of all goes. The new
        // entry is still open, so it isn't the one removed. A removed entry lives on in its Call,
        // which can still write to it.
        const auto complete = std::ranges::find_if(breadcrumbs, &PluginBreadcrumb::IsComplete);
        breadcrumbs.erase(complete == breadcrumbs.end() ? breadcrumbs.begin() : complete);
    }
    return {trail, added};
}

std::vector<PluginBreadcrumb> PluginBreadcrumbs::GetBreadcrumbs() {
    const auto trail = GetTrail();
    const std::scoped_lock lock(trail->mutex);
    std::vector<PluginBreadcrumb> copies;
    for (const auto& breadcrumb : trail->breadcrumbs) {
        // Copied under the lock, because other threads may still be changing the entries.
        copies.push_back(*breadcrumb);
    }
    return copies;
}

void PluginBreadcrumbs::Call::AddMetadata(const std::string& key, const std::string& value) {
    const std::scoped_lock lock(_trail->mutex);
    _breadcrumb->metadata.Set(key, value);
}

void PluginBreadcrumbs::Call::Complete() {
    if (!_trail) { // moved away
        return;
    }
    const std::scoped_lock lock(_trail->mutex);
    // The destructor calls this again after an explicit completion, and the earlier time has to
    // stand.
    if (!_breadcrumb->IsComplete()) {
        _breadcrumb->completeTimeSinceStartup = Trail::GetNow();
    }
}

} // namespace vtl
