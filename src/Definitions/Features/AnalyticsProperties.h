/*
 * Ties three on-off switches for reports to keys of one section; the key for ad impressions has a
 * prefix that its field name lacks.
 */
#pragma once

#include "Storage/Properties/PersistentProperty.h"

namespace vtl {

// Which reports are sent.
struct AnalyticsProperties {
    explicit AnalyticsProperties(const PropertyDictionary& section)
        : sessionLengthEnabled(section, "session_length"),
          adImpressionEnabled(section, "qv_ad_impression"),
          videoWatchedEnabled(section, "video_watched") {}

    PersistentProperty<bool> sessionLengthEnabled;
    PersistentProperty<bool> adImpressionEnabled;
    PersistentProperty<bool> videoWatchedEnabled;
};

} // namespace vtl
