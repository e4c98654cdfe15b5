/*
 * Sets up the groups and kinds of an island from the balance and builds balloons on them. The
 * kinds refer to the groups, and the balloons to the kinds and to the dependencies kept here, so
 * the factory has to outlive its balloons. Balloons of one kind share its data, and a tap on one
 * delays the next.
 */
#include "Model/World/Balloons/WalkerBalloonFactory.h"

#include "Engine/Base/Log.h"
#include "Model/World/Balloons/WalkerBalloonKinds.h"

namespace vtl {

WalkerBalloonFactory::WalkerBalloonFactory(StorageDictionary storage, const WalkerBalloonDependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies) {
    // Groups come first because the kinds keep references to them; a std::map leaves its elements
    // in place as it grows.
    for (const auto& [type, maxVisible] : dependencies.properties.allWalkerBalloonGroupProperties) {
        _groups[type].maxVisible = maxVisible;
    }
    for (const WalkerBalloonProperties& kind : dependencies.properties.allWalkerBalloonProperties) {
        const std::string name = engine::ToText(kind.balloonType);
        if (const auto group = _groups.find(kind.groupType); group != _groups.end()) {
            // A later entry of the same kind replaces the earlier; try_emplace alone would keep
            // the first.
            _kinds.erase(kind.balloonType);
            _kinds.try_emplace(kind.balloonType, _storage.GetStorageDict(name), group->second, dependencies.state,
                               kind);
        } else {
            engine::Log::Error("Could not find walker balloon group type `{}` for balloon `{}`",
                               engine::ToText(kind.groupType), name);
        }
    }
}

StorageDictionary WalkerBalloonFactory::Serialize() {
    for (auto& [type, data] : _kinds) {
        data.Serialize();
    }
    return _storage;
}

std::shared_ptr<WalkerBalloon> WalkerBalloonFactory::CreateBalloon(WalkerBalloonType type, WalkerType walkerType) {
    const auto kind = _kinds.find(type);
    if (kind == _kinds.end()) {
        engine::Log::Error("Could not find `WalkerBalloonData` for `{}`", engine::ToText(type));
        return nullptr;
    }
    return CreateWalkerBalloon({kind->second, walkerType, _dependencies});
}

} // namespace vtl
