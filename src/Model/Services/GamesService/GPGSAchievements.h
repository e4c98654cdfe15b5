#pragma once

#include <cstdint>
#include <string>

namespace vtl {

// The achievements of the platform's games service. A service of the application; without one there are none.
class IGPGSAchievements {
public:
    virtual ~IGPGSAchievements() = default;

    virtual bool IsEnabled() const = 0;
    // An incremental one gets at least so many steps; any other is unlocked by a progress above 0. Nothing is ever
    // taken back.
    virtual void SetProgress(const std::string& name, const std::string& achievementId, bool isIncremental,
                             std::int32_t progress) = 0;
};

} // namespace vtl
