/*
 * Makes quests for a played city from a few lines of text. The lines are parsed like a properties
 * file, the part under "q" becomes the properties of a daily or an ongoing quest, and the game's
 * own factory builds the quest from them.
 */
#pragma once

#include "Model/Features/Quests/QuestFactory.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Storage/Properties/PropertyDictionary.h"
#include "Support/CityTest.h"

#include <deque>
#include <memory>
#include <string>

// A rich city, and quests beside those of the balance.
class QuestTest : public tests::CityTest {
protected:
    using Type = vtl::QuestType;
    using State = vtl::QuestState;

    // The reward is fixed at 10 gold, and more takes further lines that begin with "q." as well.
    // The factory may return null for a type.
    std::shared_ptr<vtl::Quest> MakeDaily(Type type, const std::string& target, const std::string& more = {}) {
        const auto root =
            Read(type, "q.randomTargets = " + target + "\nq.randomRewards = Gold,10\nq.shovelRewards = 0\n" + more);
        return Get<vtl::QuestFactory>().CreateDailyQuest({}, _dailies.emplace_back(root->GetNested("q")),
                                                         vtl::QuestProgressOriginType::Current);
    }
    std::shared_ptr<vtl::Quest> MakeLadder(Type type, const std::string& lines,
                                           const vtl::StorageDictionary& saved = {}) {
        return Get<vtl::QuestFactory>().CreateOngoingQuest(saved,
                                                           _ladders.emplace_back(Read(type, lines)->GetNested("q")));
    }

private:
    static std::unique_ptr<vtl::PropertyDictionary> Read(Type type, const std::string& lines) {
        return vtl::PropertiesFileParser::ParsePropertyFileFormat("q.questType = " + engine::ToText(type) + "\n" +
                                                                  lines);
    }

    // Deques, because adding to them leaves earlier elements where they are. Quests made before
    // can go on referring to their properties.
    std::deque<vtl::DailyQuestProperties> _dailies;
    std::deque<vtl::OngoingQuestProperties> _ladders;
};
