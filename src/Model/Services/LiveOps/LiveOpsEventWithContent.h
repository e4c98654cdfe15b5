/*
 * Ties an event to the bundle that its content key names. Both constructors and UpdateEventConfig
 * go through RequestContent, which stores the key and asks for the bundle. The answer arrives in
 * OnContentDownloaded, which takes the settings out of the bundle and raises AssetsChangedEvent,
 * so a listener reads GetAssets again at that moment. The request is held in _request until the
 * key changes, a newer request takes its place or Release drops it.
 */
#pragma once

#include "Engine/Graphics/AssetBundle.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Downloads/RequestableAssets.h"
#include "Model/Services/LiveOps/LiveOpsEvent.h"
#include "Model/Services/LiveOps/LiveOpsEventErrorLogger.h"

#include <algorithm>
#include <memory>
#include <string>

namespace vtl {

// An event that brings pictures and texts in a downloaded bundle: the settings of type T that are named like the
// bundle. They are kept from its announcement until a week after its end.
template <engine::FieldRecord T>
class LiveOpsEventWithContent : public LiveOpsEvent {
public:
    engine::Event<> AssetsChangedEvent;

    const std::shared_ptr<const T>& GetAssets() const { return _assets; } // null as long as they aren't there
    const std::string& GetContentAssetKey() const { return _contentKey; }

    LiveOpsEventType GetLiveOpsEventType() const final { return _type; }
    bool IsValid() const override { return !_contentKey.empty(); }
    bool Equals(const LiveOpsEvent& other) const override {
        return LiveOpsEvent::Equals(other) && _contentKey == KeyOf(other);
    }
    void Release() override {
        LiveOpsEvent::Release();
        _request = nullptr;
    }

protected:
    // The type is that of the derived class, which can't be asked yet.
    LiveOpsEventWithContent(LiveOpsEventType type, const LiveOpsEventSchedule& schedule,
                            const LiveOpsEventDependencies& dependencies, std::string contentKey)
        : LiveOpsEvent(schedule, dependencies),
          _type(type) {
        RequestContent(std::move(contentKey));
    }
    LiveOpsEventWithContent(LiveOpsEventType type, const StorageDictionary& storage,
                            const LiveOpsEventDependencies& dependencies)
        : LiveOpsEvent(storage, dependencies),
          _type(type) {
        RequestContent(storage.Get("ContentRequestableAssetKey", "Unknown"));
    }

    void SerializeTo(StorageDictionary& storage) const override {
        storage.Set("ContentRequestableAssetKey", _contentKey);
    }

    // The two ends are compared before the base takes over the newer settings, since afterwards
    // they might no longer differ. A later end needs a new request because the old one was made
    // with the earlier date. An earlier end with the same key leaves the request as it is.
    void UpdateEventConfig(const LiveOpsEvent& newer) override {
        const bool lastsLonger = newer.GetEndDateTime() > GetEndDateTime();
        LiveOpsEvent::UpdateEventConfig(newer);
        if (!HasEnded() && (lastsLonger || _contentKey != KeyOf(newer))) {
            RequestContent(KeyOf(newer));
        }
    }

private:
    // The cast is unchecked, so the other event must be of this very class. Equals therefore asks
    // the base first and reads the key only if that agrees.
    static const std::string& KeyOf(const LiveOpsEvent& sameClass) {
        return static_cast<const LiveOpsEventWithContent&>(sameClass)._contentKey;
    }

    void RequestContent(std::string key) {
        constexpr double DaysKept = 7;
        if (key != _contentKey) {
            _request = nullptr; // first, since two bundles may hold files of one name
            _contentKey = std::move(key);
        }
        if (!_contentKey.empty()) {
            // An event that ends on the 10th asks on the 4th for a bundle until the 17th. If it is
            // already over, the week counts from now: asked on the 12th, it is the 19th.
            const auto until = std::max(AntiCheatDateTime::GetUtcNow(), GetEndDateTime()).AddDays(DaysKept);
            // With an unchanged key the old request is still held while the new one is made, and
            // goes only on assignment.
            _request = GetDependencies().requestableAssets.RequestAsset(
                _contentKey, GetPreStartDateTime(), until, {this, &LiveOpsEventWithContent::OnContentDownloaded});
        }
    }

    void OnContentDownloaded(const engine::AssetBundle* bundle) {
        // Without a bundle the settings become null and no error is logged. A bundle that lacks
        // them is an error. Listeners are told in both cases, so they must expect null.
        _assets = bundle ? bundle->LoadAsset<T>(bundle->GetName()) : nullptr;
        if (bundle && !_assets) {
            LiveOpsEventErrorLogger::LogError(_type, GetId(),
                                              fmt::format("Failed to load asset bundle asset of type '{}' at key '{}'",
                                                          GetFriendlyName<T>(), bundle->GetName()));
        }
        AssetsChangedEvent.Raise();
    }

    LiveOpsEventType _type;
    std::string _contentKey;
    std::shared_ptr<const T> _assets;
    // Null while the key is empty and after Release. As the last member it is destroyed first,
    // before the fields that its callback writes to.
    std::unique_ptr<AssetBundleRequest> _request;
};

} // namespace vtl
