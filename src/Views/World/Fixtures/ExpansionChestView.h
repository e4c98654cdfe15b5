/*
 * Declares a grid tile view that works as a small state machine. The phase, the routine that plays
 * it and the lid frame are its shared state; the model's events and the ends of routines move it
 * on through Begin.
 */
#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Views/UI/AnimatedSprites/AnimatedSpriteDefinition.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/Tiles/GridTileView.h"

#include <memory>

namespace vtl {

class ExpansionChest;
class Reward;

// Drops onto its land, waits in chains until that is bought, opens at a tap, and stays until it has closed again.
class ExpansionChestView : public GridTileView {
public:
    FIELDS(GridTileView, _lockedSprite, _openingSprites, _raft, _enterTweener, _idleTweener, _exitTweener,
           _unlockedIdleObject, _openedParticles, _fountainParticlesParent)

    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;
    void OnGridObjectViewRemoved() override;

private:
    // The order matters, as phases are compared with < and >=: everything from Opening on counts
    // as unlocked.
    enum class Phase { Entering, Idle, Opening, Collected };

    ExpansionChest& GetChest() const;
    // Without a routine it just stops the current one.
    void Begin(Phase phase, engine::Routine routine = {});
    void UpdateIdleState();
    void OnOpened();
    void OnCollected(const Reward& reward, const engine::Decimal& multiplier);

    engine::Routine Enter();
    engine::Routine Open();
    engine::Routine Leave();
    engine::Routine TurnLid(int frame);
    // Cleans up chests that leave the grid without being collected.
    engine::Routine DestroyUnlessCollected();
    void SpawnFountain();

    std::shared_ptr<const engine::Sprite> _lockedSprite;
    SpriteFrames _openingSprites;
    engine::Ref<engine::SceneObject> _raft; // on water
    engine::Ref<Tweener> _enterTweener, _idleTweener, _exitTweener;
    engine::Ref<engine::SceneObject> _unlockedIdleObject, _fountainParticlesParent;
    engine::Ref<engine::ParticleSystem> _openedParticles;

    Phase _phase = Phase::Idle;
    engine::Routine _routine;
    // Index into _openingSprites, 0 being closed. It outlives a stopped routine, so the lid turns
    // on from where it was.
    int _lidFrame = 0;
};

} // namespace vtl
