#pragma once

#include "Views/Screens/Quests/QuestItemView.h"

#include <vector>

namespace vtl {

// One of the day's stars: pale until its quest is collected.
class QuestItemStar : public engine::Component {
public:
    FIELDS(engine::Component, _filledRoot, _fillTweener, _fillEffect)

    void Initialize(bool isFilled);
    void UpdateLook(bool isFilled); // with a jump and a sound
    Tweener& GetFillTweener() const { return *_fillTweener; }

private:
    engine::Ref<engine::SceneObject> _filledRoot, _fillEffect;
    engine::Ref<Tweener> _fillTweener;
};

// The bonus for all of a day's quests. It shows what stars have landed, and is achieved only after the last one.
class AllDailyQuestsQuestItemView : public QuestItemBaseView {
public:
    FIELDS(QuestItemBaseView, _stars, _questIconStars)

    void Initialize(std::shared_ptr<Quest> quest, PopupManager& popups) override;

    QuestItemStar& GetNextTarget(); // each call aims one further
    void OnFlyingQuestObjectCompleted();

private:
    void OnCreated() override;
    void UpdateProgress() override;
    bool LeadsSomewhere() const override { return false; } // only to the popup in which it lies
    void OnStateChanged(QuestState before, QuestState now) override;
    void OnLastStarFilled(Tweener&) { UpdateLook(); }

    std::vector<engine::Ref<QuestItemStar>> _stars;
    std::vector<engine::Ref<engine::SceneObject>> _questIconStars;
    std::int64_t _aimedAt = 0;
    std::int64_t _showingProgress = 0;
};

} // namespace vtl
