#pragma once

#include "Model/World/Balloons/WalkerBalloon.h"

#include <map>
#include <memory>

namespace vtl {

// Makes the balloons of one island, and keeps for each kind when it may come again.
class WalkerBalloonFactory : public IStorable {
public:
    WalkerBalloonFactory(StorageDictionary storage, const WalkerBalloonDependencies& dependencies);
    WalkerBalloonFactory(const WalkerBalloonFactory&) = delete;
    WalkerBalloonFactory& operator=(const WalkerBalloonFactory&) = delete;
    StorageDictionary Serialize() override;

    // Whether it is available or not. Null and logged if the balance doesn't have the kind or its group.
    std::shared_ptr<WalkerBalloon> CreateBalloon(WalkerBalloonType type, WalkerType walkerType);

private:
    StorageDictionary _storage;
    WalkerBalloonDependencies _dependencies;
    std::map<WalkerBalloonType, WalkerBalloonGroupData> _groups;
    std::map<WalkerBalloonType, WalkerBalloonData> _kinds;
};

} // namespace vtl
