/*
 * Tracks the screen in view and writes a short history of it to the user details cache. Setting
 * the bottom or changing the stack leads to UpdateCurrentScreenView, which works out the current
 * screen and extends the trail only if it is a different one. All state lies in a single Screens
 * service of the application.
 */
#include "Model/Core/Analytics/ScreenView.h"

#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Device/ProcessRecords.h"
#include "Model/Core/Device/UserDetailsCache.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

namespace vtl::ScreenView {
namespace {

struct Screens {
    std::string bottom;
    std::vector<std::string> stack;
    std::vector<std::string> trail;
};

Screens& GetScreens() {
    return engine::Application::Get().GetOrAddService<Screens>();
}

void UpdateCurrentScreenView() {
    auto& [bottom, stack, trail] = GetScreens();
    // The top of the stack hides the bottom, and "none" stands in when both are empty.
    const std::string current = !stack.empty() ? stack.back() : bottom.empty() ? ScreenNone : bottom;
    if (!trail.empty() && trail.back() == current) {
        return;
    }
    trail.push_back(current);
    if (trail.size() > MaxBreadcrumbTrail) {
        trail.erase(trail.begin());
    }
    UserDetailsCache::SetBreadCrumbs(trail);
}

bool RemoveFromStack(std::string_view screenName) {
    auto& stack = GetScreens().stack;
    // With the same name on the stack twice, the lower one goes first.
    const auto found = std::ranges::find(stack, screenName);
    if (found == stack.end()) {
        return false;
    }
    stack.erase(found);
    return true;
}

} // namespace

void SetBottomScreenView(std::string screenView) {
    ProcessStateSummary::Record(screenView);
    GetScreens().bottom = std::move(screenView);
    UpdateCurrentScreenView();
}

void RemoveBottomScreenView(std::string_view screenView) {
    // A new scene may have set its name before the old one leaves; that name must survive.
    if (GetScreens().bottom == screenView) {
        GetScreens().bottom.clear();
        ProcessStateSummary::Record(ScreenNone);
    }
}

const std::string& GetBottomScreenView() {
    return GetScreens().bottom;
}

void PushScreenView(std::string screenName) {
    GetScreens().stack.push_back(std::move(screenName));
    UpdateCurrentScreenView();
}

void UpdateScreenView(std::string_view oldScreenName, std::string newScreenName) {
    // No update between removal and push, or the screen underneath would enter the trail for a
    // moment.
    RemoveFromStack(oldScreenName);
    PushScreenView(std::move(newScreenName));
}

void PopScreenView(std::string_view screenName) {
    if (RemoveFromStack(screenName)) {
        UpdateCurrentScreenView();
    }
}

const std::vector<std::string>& GetScreenBreadcrumbTrail() {
    return GetScreens().trail;
}

std::string GetScreenBreadcrumbTrailText(std::string_view newLine) {
    std::vector<std::string> lines;
    for (const auto& screen : std::views::reverse(GetScreens().trail)) {
        // The size before the push gives the number, so the newest is 1.
        lines.push_back(fmt::format("{}. {}", lines.size() + 1, screen));
    }
    return engine::Join(lines, newLine);
}

} // namespace vtl::ScreenView
