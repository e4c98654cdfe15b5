/*
 * Caps stored times against the trusted clock when asked, and keeps the capped value, so that a
 * later jump forward does not bring the old one back.
 */
#include "Model/Core/Time/PastMoment.h"

#include "Model/Core/Time/AntiCheatDateTime.h"

#include <algorithm>

namespace vtl {

engine::DateTime PastMoment::Get() const {
    return _time = std::min(_time, AntiCheatDateTime::GetUtcNow());
}

double PastMoment::GetSecondsSince() const {
    return (AntiCheatDateTime::GetUtcNow() - Get()).GetTotalSeconds();
}

void LimitPause(engine::DateTime& end, double longestSeconds) {
    end = std::min(end, AntiCheatDateTime::GetUtcNow().AddSeconds(longestSeconds));
}

} // namespace vtl
