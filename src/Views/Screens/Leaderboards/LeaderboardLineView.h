#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

struct BaseLeaderboardEntry;

// The ground of a row, in three pieces. The player's own row stands out.
class LeaderboardItemBackground : public engine::Component {
public:
    struct Assets {
        std::shared_ptr<const engine::Sprite> leftSprite, centerSprite, rightSprite;

        RECORD_FIELDS(leftSprite, centerSprite, rightSprite)
    };

    FIELDS(engine::Component, _leftBackground, _centerBackground, _rightBackground, _meAssets, _otherAssets)

    void Initialize(bool isMe);
    void SetRightSprite(std::shared_ptr<const engine::Sprite> sprite) {
        _rightBackground->SetSprite(std::move(sprite));
    }

private:
    engine::Ref<engine::UIImage> _leftBackground, _centerBackground, _rightBackground;
    Assets _meAssets, _otherAssets;
};

// What the rows of all leaderboards show: rank, level and name. They begin with leaderboard/line and add their scores.
class LeaderboardLineView : public engine::Component {
public:
    FIELDS(engine::Component, _background, _rankLabel, _laurel, _laurelSprites, _levelLabel, _displayNameLabel)

    void Show(const BaseLeaderboardEntry& entry, bool isMe);
    LeaderboardItemBackground& GetBackground() const { return *_background; }

private:
    engine::Ref<LeaderboardItemBackground> _background;
    engine::Ref<VTLText> _rankLabel, _levelLabel, _displayNameLabel;
    engine::Ref<engine::UIImage> _laurel;
    std::vector<std::shared_ptr<const engine::Sprite>> _laurelSprites; // behind the first ranks
};

} // namespace vtl
