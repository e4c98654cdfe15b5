/*
 * Writes a date, day first, together with the time passed since then.
 */
#include "Foundation/Utilities/Extensions.h"

#include <fmt/format.h>

namespace vtl {

std::string ToAgoFormat(engine::DateTime date, engine::DateTime now) {
    // Maps 0 to 12 and 13 to 1, while 12 stays 12.
    const int hourOnTheClock = (date.GetHour() + 11) % 12 + 1;
    return fmt::format("{:02}-{:02}-{:04} {:02}:{:02}:{:02} ({} ago)", date.GetDay(), date.GetMonth(), date.GetYear(),
                       hourOnTheClock, date.GetMinute(), date.GetSecond(), ToText(now - date));
}

} // namespace vtl
