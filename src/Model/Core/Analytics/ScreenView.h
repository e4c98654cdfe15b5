#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

// Which screen the player looks at, and the last ones before it, for reports of errors and freezes. At the bottom lies
// a scene, an island or the map; popups, dialogs and ads pile up on it. Each screen brings its own name.
namespace vtl::ScreenView {

inline constexpr char ScreenNone[] = "none";
inline constexpr std::size_t MaxBreadcrumbTrail = 10;

void SetBottomScreenView(std::string screenView);
// Only if it is that one. The current screen stays until the next change.
void RemoveBottomScreenView(std::string_view screenView);
const std::string& GetBottomScreenView(); // empty if there is none

void PushScreenView(std::string screenName);
void UpdateScreenView(std::string_view oldScreenName, std::string newScreenName); // the old one may be empty
void PopScreenView(std::string_view screenName);

// A screen is entered whenever it becomes the current one. The oldest first.
const std::vector<std::string>& GetScreenBreadcrumbTrail();
std::string GetScreenBreadcrumbTrailText(std::string_view newLine); // "1. newest", and so on

} // namespace vtl::ScreenView
