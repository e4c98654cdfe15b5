#pragma once

#include "Engine/Base/OrderedMap.h"

#include <cstddef>
#include <exception>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace vtl {

// A call into the system or into somebody else's code, as reports of freezes and crashes show it.
struct PluginBreadcrumb {
    static constexpr double Open = -1;

    bool IsComplete() const { return completeTimeSinceStartup >= 0; }

    std::string name;
    double startTimeSinceStartup = 0; // in seconds
    double completeTimeSinceStartup = Open;
    engine::OrderedMap<std::string, std::string> metadata;
};

// The latest of these calls. Those that haven't returned, and may be hanging, are forgotten last. A service of the
// application; calls may begin and end on any thread once the main thread has used it.
class PluginBreadcrumbs {
public:
    static constexpr std::size_t MaxBreadcrumbs = 25;

    // A call that is under way. It is complete at the end of the scope at the latest, but not if an exception ends
    // that: then reports show the call that failed.
    class [[nodiscard]] Call;

    static Call AddBreadcrumb(std::string name);
    static std::vector<PluginBreadcrumb> GetBreadcrumbs(); // the oldest first

private:
    struct Trail;
    static std::shared_ptr<Trail> GetTrail();
};

class PluginBreadcrumbs::Call {
public:
    ~Call() {
        if (std::uncaught_exceptions() <= _exceptionCount) {
            Complete();
        }
    }
    Call(Call&&) = default;

    void AddMetadata(const std::string& key, const std::string& value);
    void Complete(); // the first time counts

private:
    friend class PluginBreadcrumbs;
    Call(std::shared_ptr<Trail> trail, std::shared_ptr<PluginBreadcrumb> breadcrumb)
        : _trail(std::move(trail)),
          _breadcrumb(std::move(breadcrumb)) {}

    std::shared_ptr<Trail> _trail;
    std::shared_ptr<PluginBreadcrumb> _breadcrumb;
    int _exceptionCount = std::uncaught_exceptions();
};

namespace PluginBreadcrumbKeys {

inline constexpr char AppToBackground[] = "app_to_background";
inline constexpr char AppFromBackground[] = "app_from_background";
inline constexpr char StorageLoad[] = "storage_load";
inline constexpr char StorageMigrate[] = "storage_migrate";
inline constexpr char StorageSerialize[] = "storage_serialize";
inline constexpr char StorageSave[] = "storage_save";
inline constexpr char AdMobInitialize[] = "admob_initialize";
inline constexpr char AdMobUpdateConsent[] = "admob_update_consent";
// The kind of the ad follows these.
inline constexpr char AdMobLoadAd[] = "admob_load_ad";
inline constexpr char AdMobShowAd[] = "admob_show_ad";
inline constexpr char AdMobReleaseAd[] = "admob_release_ad";

} // namespace PluginBreadcrumbKeys

} // namespace vtl
