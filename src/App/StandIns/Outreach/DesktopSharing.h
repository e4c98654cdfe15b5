#pragma once

#include "Model/Services/Outreach/InAppReview.h"
#include "Model/Services/Outreach/NativeSharing.h"

namespace vtl {

// Sends nothing, but keeps the picture in the folder "pictures" beside the save, and says so.
class DesktopSharing : public INativeSharingAdapter {
public:
    void ShareScreenshotAndText(const std::string& header, const std::string& body,
                                const std::string& filePath) override;
};

// Takes a rating that goes nowhere.
class DesktopReviews : public IReviewManager {
public:
    void RequestReviewFlow(engine::Callback<ReviewErrorCode> onDone) override { onDone(ReviewErrorCode::NoError); }
    void LaunchReviewFlow(engine::Callback<ReviewErrorCode> onDone) override;
};

} // namespace vtl
