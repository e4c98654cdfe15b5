/*
 * Gives a scene object the look of a moving agent: a random colour scheme first, then the offset,
 * scale and particles of its state, then the picture for its heading. A deriving view calls
 * Initialize, then EnterState, then ShowAt, which reads the state without a check. State and
 * picture are plain pointers into the settings, which the shared pointer keeps alive. Removal ends
 * with the destruction of the object.
 */
#include "Views/World/Traffic/AgentView.h"

#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Styles/StyleTypes.h"

#include <algorithm>
#include <utility>

namespace vtl {

void AgentView::Initialize(std::string name, std::shared_ptr<const RoadAgentAssetSettings> settings) {
    _settings = std::move(settings);
    GridObjectBaseView::Initialize();
    GetObject().SetName(std::move(name));
    Paint();
}

void AgentView::Paint() {
    const auto scheme = _settings->GetRandomColorScheme();
    _spriteRoot->SetMaterial(scheme ? MaterialType::Sprite_TransparentColorable : MaterialType::Sprite_Transparent);
    if (scheme) {
        _spriteRoot->SetColorScheme(*scheme);
    }
}

void AgentView::EnterState(const RoadAgentBehaviourState& state) {
    // Compares addresses, so entering the current state again leaves its effects running.
    if (std::exchange(_state, &state) == &state) {
        return;
    }
    _directionalSprite = nullptr;
    _sortingOrder.reset();
    _spriteRoot->GetTransform().SetLocalPosition(state.offset);
    _spriteRoot->GetTransform().SetLocalScale(state.scale);

    // PlaceEffects pairs systems and places by index, so leftovers of the last state would shift
    // the pairs.
    _spriteRoot->ClearParticleSystems();
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    for (const RoadAgentEffect& effect : state.effects) {
        _spriteRoot->AddParticleSystem(templates.Instantiate<ParticleSystemView>(effect.particles, GetObject()));
    }
}

bool AgentView::ShowAt(GridPoint position, float angle) {
    UpdatePosition(position, {1, 1});

    const DirectionalSprite& sprite = _state->directionalSprites.GetDirectionalSprite(angle);
    // The position is new on each call, the picture only when the angle picks another entry.
    if (std::exchange(_directionalSprite, &sprite) == &sprite) {
        return false;
    }
    sprite.ApplyTo(*_spriteRoot);
    PlaceEffects();
    return true;
}

void AgentView::PlaceEffects() {
    const auto& effects = _spriteRoot->GetParticleSystemViews();
    const auto& places = _directionalSprite->particleSystemAttachmentOffsets;
    // The shorter list sets the limit. The state's offset is added because the sprite root is
    // shifted by it too.
    for (std::size_t i = 0; i < std::min(effects.size(), places.size()); ++i) {
        effects[i]->GetTransform().SetLocalPosition(_state->offset + engine::Vector3(places[i].offset));
    }
}

// In most frames it stays what it was.
void AgentView::OnSortingOrderChanged(int sortingOrder) {
    // An empty optional differs from every number, so the first order after EnterState gets
    // through.
    if (std::exchange(_sortingOrder, sortingOrder) != sortingOrder) {
        GridObjectBaseView::OnSortingOrderChanged(sortingOrder);
    }
}

void AgentView::Remove(bool withAnimation) {
    // An inactive object goes at once, without a fade. Otherwise the flag lets only the first call
    // start the routine.
    if (!GetObject().IsActiveInHierarchy()) {
        _isBeingRemoved = true;
        GetObject().Destroy();
    } else if (!std::exchange(_isBeingRemoved, true)) {
        StartRoutine(FadeAway(withAnimation));
    }
}

engine::Routine AgentView::FadeAway(bool withAnimation) {
    const AnimatedSpriteDefinition& animation = _settings->GetRemoveAnimation();
    if (withAnimation && !animation.sprites.empty()) {
        _spriteRoot->GetMainRenderer().SetSprites(animation);
        co_yield engine::Seconds(animation.GetAnimationDuration());
    }

    // The opacity falls in a straight line over scaled time: 0.75 after half a second, 0.5 after
    // one.
    float seconds = 0;
    while (seconds < RemoveAnimationTime) {
        GetSpriteRenderer().SetColor({1, 1, 1, 1 - seconds / RemoveAnimationTime});
        co_yield engine::NextFrame();
        seconds += engine::Application::Get().GetTime().scaledDelta;
    }
    GetObject().Destroy();
}

} // namespace vtl
