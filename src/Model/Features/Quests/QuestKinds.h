#pragma once

#include "Model/Features/Quests/Quest.h"

#include <functional>
#include <map>
#include <memory>

namespace vtl {

class BuildingsManager;
class GameState;
class XPLevel;

// All that a type of quest decides: what it counts, how it reads, and where its button leads.
struct QuestKind {
    std::function<std::unique_ptr<QuestProgressor>(const StorageDictionary&, QuestProgressOriginType)> createProgressor;
    QuestDescription description;
    AnimationBuilder actions; // empty where only time helps
};

using QuestKinds = std::map<QuestType, QuestKind>;

// All but Unknown.
QuestKinds CreateQuestKinds(GameStats& stats, GameState& state, XPLevel& xpLevel, BuildingsManager& buildings);

} // namespace vtl
