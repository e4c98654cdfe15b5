#pragma once

#include "Model/Features/Citydex/CitydexRewards.h"

#include <deque>
#include <string>
#include <vector>

namespace vtl {

class BuildingPack;

// The kinds of buildings that are collected together. Which they are is settled when the game starts.
class CitydexCategory : public engine::Subscriber, public IStorable {
public:
    struct Setup {
        std::string name; // in the save
        CitydexCategoryType type;
        LocalizedString title;
        const CitydexCategoryProperties& properties;
        std::vector<const BuildingProperties*> kinds;
        BuildingPack* pack = nullptr;
    };

    CitydexCategory(StorageDictionary storage, const Setup& setup, const CitydexDependencies& dependencies,
                    CitydexViewedHistory& history);
    StorageDictionary Serialize() override;

    const std::string& GetName() const { return _name; }
    CitydexCategoryType GetCategoryType() const { return _type; }
    const LocalizedString& GetLocalizedTitle() const { return _title; }
    std::deque<CitydexBuilding>& GetBuildings() { return _buildings; } // the rarest and largest first
    CitydexRewards& GetRewards() { return _rewards; }
    bool ContainsEventReward() const;

    BuildingPack* GetBuildingPack() const { return _pack; } // null unless it is the page of one, and so has these:
    void ShowBuildingPack() const;
    bool AreNotificationsEnabled() const; // of its sales
    void RequestToggleNotifications();    // asks the player
    engine::Event<> NotificationToggleChangedEvent;

private:
    StorageDictionary _storage;
    const CitydexDependencies& _dependencies;
    BuildingPack* _pack;
    std::string _name;
    CitydexCategoryType _type;
    LocalizedString _title;
    std::deque<CitydexBuilding> _buildings;
    CitydexRewards _rewards;
};

} // namespace vtl
