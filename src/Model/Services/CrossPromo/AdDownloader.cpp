/*
 * Fetches the pictures of ads into the cache folder, one after another, in a single routine. New
 * rules and newly allowed types both raise a flag and start that routine, which makes another pass
 * whenever the flag was raised during the last one. A pass clears out pictures that the rules no
 * longer mention, fetches what is missing among the allowed types and then raises the completion
 * event.
 */
#include "Model/Services/CrossPromo/AdDownloader.h"

#include "Engine/Base/Log.h"
#include "Engine/Network/WebRequest.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Servers/WebRequestExtensions.h"

#include <utility>

namespace vtl::promo {

AdDownloader::AdDownloader(RoutineRunner& runner) : _routine(runner, [this] { return DownloadRoutine(); }) {}

void AdDownloader::SetAds(AdBuckets ads) {
    _ads = std::move(ads);
    _failedFiles.clear();
    _isRunRequested = true;
    _routine.StartRoutine(true);
}

void AdDownloader::SetDownloadingAllowed(AdType type) {
    // A type that is allowed already asks for a new pass only while no routine plays; the
    // completion event is then raised for it again.
    if (_allowedToDownload.insert(type).second || !_routine.IsPlaying()) {
        _isRunRequested = true;
    }
    if (_ads) {
        _routine.StartRoutine(false);
    }
}

engine::Routine AdDownloader::DownloadRoutine() {
    while (_isRunRequested) {
        co_yield engine::NextFrame();
        // Lowered after the wait and before the work: calls made during the wait join this pass,
        // while those made during the downloads cause another.
        _isRunRequested = false;
        const auto types = QuorLinq::ToList(_allowedToDownload);
        engine::Guard("CrossPromoSDK", [this] { CleanCache(); });
        for (const auto& ad : GetAdsToDownload(types)) {
            co_yield Download(ad);
        }
        DownloadRoutineCompletedEvent.Raise(types);
    }
}

void AdDownloader::CleanCache() const {
    auto& files = engine::Application::Get().GetFiles();
    // Taken from the buckets of all types, so that pictures of types not allowed yet are kept too.
    // The save file lies in the same folder and survives because only .png and .jpg files are
    // considered.
    const AdBucket all = QuorLinq::SelectMany(*_ads, std::identity());
    for (const std::string& name : files.List(GetCacheDir())) {
        const bool isPicture = name.ends_with(".png") || name.ends_with(".jpg");
        if (isPicture && QuorLinq::None(all, [&](const auto& ad) { return ad->assetFile == name; })) {
            files.Delete(GetCacheDir() + "/" + name);
        }
    }
}

// The types take turns, so that each soon has something to show.
AdBucket AdDownloader::GetAdsToDownload(const std::vector<AdType>& types) const {
    std::vector<std::pair<int, std::shared_ptr<const Ad>>> turns;
    for (const AdType type : types) {
        // Counts within one type. Two icons and one banner get the turns 0, 1 and 0, so the second
        // icon comes after the banner.
        int turn = 0;
        for (const auto& ad : QuorLinq::Shuffle(_ads->at(std::size_t(type)))) {
            if (!ad->IsDownloaded() && ad->IsWanted()) {
                turns.emplace_back(turn++, ad);
            }
        }
    }
    QuorLinq::OrderByNonAlloc(turns, [](const auto& turn) { return turn.first; });
    return QuorLinq::Select(turns, [](const auto& turn) { return turn.second; });
}

engine::Routine AdDownloader::Download(std::shared_ptr<const Ad> ad) {
    // Looked up again because ads can share a file, which an earlier download of this pass may
    // have fetched or failed to get.
    if (ad->IsDownloaded() || _failedFiles.contains(ad->assetFile)) {
        co_return;
    }
    engine::WebRequest request({.url = ad->assetUrl, .maxBytes = 8 << 20});
    co_yield request;
    try {
        if (IsError(request)) {
            throw engine::Error(request.GetError());
        }
        auto& files = engine::Application::Get().GetFiles();
        files.CreateFolder(GetCacheDir());
        files.WriteSafely(ad->GetAssetPath(), request.GetText());
    } catch (const std::exception& error) {
        _failedFiles.insert(ad->assetFile);
        engine::Log::Warning("[CrossPromoSDK] {}", engine::Describe(error));
    }
}

} // namespace vtl::promo
