#pragma once

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Session/AllRows.h"
#include "Model/Session/Model.h"
#include "Support/PopupAnswer.h"
#include "Support/TestApplication.h"
#include "Support/Tutorials.h"

#include <memory>
#include <string>

namespace tests {

// The real game without a screen, from its start to its end: one evening of a player.
class PlayedGame {
public:
    // What a new game begins with. Most tests count from nothing, and get no daily rewards either.
    enum class Wallet { Empty, AsForPlayers };

    explicit PlayedGame(const std::string& dataFolder = {}, engine::DateTime now = TestClock().utcNow,
                        Wallet wallet = Wallet::Empty, Tutorials tutorials = Tutorials::Off,
                        const std::string& content = VTL_CONTENT)
        : app({.data = dataFolder, .content = content, .utcNow = now}) {
        vtl::AddAllRows(rows);
        model = std::make_unique<vtl::Model>(rows);
        if (wallet == Wallet::Empty) {
            auto root = model->GetStorageController().GetGameRoot();
            root.GetStorageDict("StartingCurrenciesManager").Set("HasCollectedAllCurrencies", true);
            if (auto daily = root.GetStorageDict("DailyProgressManager"); !daily.Contains("Day")) {
                daily.SetDateTime("lastSeen", now);
                daily.Set("endTimeStampTicks", now.AddDays(100 * 365).GetTicks());
            }
        }
        if (tutorials == Tutorials::Off) {
            SwitchTutorialsOff(*model);
        }
        model->StartGame();
    }

    template <class T>
    T& Get() const {
        return model->GetGame()->Get<T>();
    }

    // The player earns what is missing, and takes the gift of every level.
    void ReachLevel(int level) const {
        auto& xpLevel = Get<vtl::XPLevel>();
        const auto missing = xpLevel.GetProperties().GetXpRequiredForLevel(level) - xpLevel.GetCurrentXP();
        Get<vtl::Balance>().EarnCurrencies(vtl::Currency::XPCurrency(missing), vtl::CurrenciesEarnedReason::Quest,
                                           vtl::GameContext::Default);
        while (xpLevel.GetLastRewardedLevel() < level) {
            xpLevel.EarnLevelUpReward(xpLevel.GetLastRewardedLevel() + 1);
        }
    }

    TestApplication app;
    vtl::GameRows rows;
    std::unique_ptr<vtl::Model> model;
};

} // namespace tests
