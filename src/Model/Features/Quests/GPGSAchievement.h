#pragma once

#include "Model/Features/Quests/QuestProgressor.h"

#include <memory>

namespace vtl {

class GPGSAchievements;
struct GPGSAchievementProperties;

// Tells the games service of a statistic: at every start, and whenever it changes.
class GPGSAchievement : public engine::Subscriber {
public:
    GPGSAchievement(const GPGSAchievementProperties& properties, std::unique_ptr<QuestProgressor> progressor,
                    GPGSAchievements& service);

private:
    void ReportProgress();
    void OnProgressChanged(std::int64_t, std::int64_t) { ReportProgress(); }

    const GPGSAchievementProperties& _properties;
    std::unique_ptr<QuestProgressor> _progressor;
    GPGSAchievements& _service;
};

} // namespace vtl
