#pragma once

#include "Model/Features/Quests/Quest.h"
#include "Model/Features/Quests/QuestKinds.h"

#include <memory>
#include <optional>

namespace vtl {

class IslandsManager;

// Makes quests of their definitions: as they were saved, or with a target that fits the player's city now. Definitions
// must outlive their quests.
class QuestFactory {
public:
    struct Dependencies : QuestDependencies {
        Balance& balance;
        XPLevel& xpLevel;
        GameState& state;
        RewardedAdsManager& rewardedAds;
        IslandsManager& islands;
        BuildingsManager& buildings;
    };

    // One of a definition's options.
    struct DrawnTarget {
        std::size_t index;
        std::int64_t amount;
    };

    explicit QuestFactory(const Dependencies& dependencies);

    // Null if none of its options can be reached any more.
    std::shared_ptr<Quest> CreateDailyQuest(const StorageDictionary& storage, const DailyQuestProperties& properties,
                                            QuestProgressOriginType origin) const;
    std::shared_ptr<Quest> CreateOngoingQuest(StorageDictionary storage,
                                              const OngoingQuestProperties& properties) const;

    // For quests of other classes, such as the challenges of events.
    const QuestDependencies& GetQuestDependencies() const { return _dependencies; }
    VideoMultipliedRewardSettings GetRewardSettings(VideoSource source) const;
    std::optional<DrawnTarget> DrawTarget(const SingleQuestProperties& properties) const;
    QuestParts CreateParts(const StorageDictionary& storage, const QuestProperties& properties,
                           std::unique_ptr<QuestTarget> target, QuestProgressOriginType origin) const;
    std::unique_ptr<QuestProgressor> GetQuestProgressor(StorageDictionary storage, const QuestProperties& properties,
                                                        QuestProgressOriginType origin) const;

private:
    std::optional<std::int64_t> GetTargetValue(const SingleQuestProperties& properties, std::size_t index) const;
    // Each is empty for types that have no such thing.
    std::optional<std::int64_t> GetBaseOfShares(QuestType type) const;
    std::optional<std::int64_t> GetAmountLeft(QuestType type) const;
    std::optional<std::int64_t> GetMaxTargetValue(QuestType type) const;

    Dependencies _dependencies;
    QuestKinds _kinds;
};

} // namespace vtl
