#pragma once

#include "Foundation/Assets/RemoteAssets.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/Sales/ConfiguredEvents.h"

#include <concepts>

namespace vtl {

// What the record in the bundle of every gameplay event derives from. Its RECORD_FIELDS name these too.
struct GameplayEventAssets {
    RemoteLocalizationAsset title;
    std::shared_ptr<const engine::Sprite> backgroundImage; // may be missing
};

// The live side of a gameplay event, whatever its kind.
class IGameplayLiveOpsEvent : public ILiveOpsEventWithBuildingReward {
public:
    virtual const GameplayEventAssets* GetGameplayAssets() const = 0; // null as long as they aren't there
    virtual engine::Event<>& GetAssetsChangedEvent() = 0;
    LocalizedString GetNotificationText(const BuildingProperties& building) const final;
    void TrackEventPopupShown(); // reported once a day

protected:
    engine::DateTime _eventPopupLastShownTime;
};

// An error unless this version of the game may play the event that the lines define.
struct GameVersionCheck {
    explicit GameVersionCheck(const PropertyDictionary& root);
};

template <class Settings>
struct Supported : GameVersionCheck, Settings {
    Supported(const PropertyDictionary& root, const Properties& main) : GameVersionCheck(root), Settings(root, main) {}
};

// The live side of one kind, for its line in LiveOpsRows.cpp. The settings are built from the root of the event's lines
// and the game's balance, and have GetBuildingRewards(); their constructor refuses what can't work by throwing.
template <LiveOpsEventType EventType, std::derived_from<GameplayEventAssets> TAssets, class TSettings>
class GameplayLiveOpsEvent final
    : public ConfiguredEventWithContent<GameplayLiveOpsEvent<EventType, TAssets, TSettings>, EventType, TAssets,
                                        Supported<TSettings>>,
      public IGameplayLiveOpsEvent {
    using Base = ConfiguredEventWithContent<GameplayLiveOpsEvent, EventType, TAssets, Supported<TSettings>>;

public:
    using Assets = TAssets;
    using Settings = TSettings;

    using Base::Base;
    GameplayLiveOpsEvent(const StorageDictionary& storage, const LiveOpsEventDependencies& dependencies)
        : Base(storage, dependencies) {
        _eventPopupLastShownTime = storage.GetDateTime("EventPopupLastShownTime", {});
    }

    const GameplayEventAssets* GetGameplayAssets() const override { return this->GetAssets().get(); }
    engine::Event<>& GetAssetsChangedEvent() override { return this->AssetsChangedEvent; }
    BuildingKinds GetBuildingRewards() const override {
        return this->GetProperties() ? this->GetProperties()->GetBuildingRewards() : BuildingKinds();
    }

private:
    void SerializeTo(StorageDictionary& storage) const override {
        Base::SerializeTo(storage);
        storage.SetDateTime("EventPopupLastShownTime", _eventPopupLastShownTime);
    }
};

} // namespace vtl
