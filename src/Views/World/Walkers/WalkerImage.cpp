/*
 * Draws a road agent in the interface, turning on the spot and changing between its behaviour
 * states. Initialize looks up the settings, dresses and colours the image and enters a random
 * state; from then on OnUpdate advances the angle and the state, and UpdateSprites turns the two
 * into an animation. FitFrame follows in the late update and sizes whichever frame is showing.
 * While _state is null, neither update does anything.
 */
#include "Views/World/Walkers/WalkerImage.h"

#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/Roads/RoadRenderer.h"
#include "Views/World/Walkers/RoadAgentAssetSettings.h"

#include <algorithm>
#include <cmath>

namespace vtl {

void WalkerImage::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _figure, _startRotation, _rotationSpeed);
    BIND_FIELDS(binder, _nameText, _road, _roadTypeIcon, _floor, _frameView);
    // Looked up rather than bound: it sits on the figure's object, so _figure has to be bound
    // first.
    _animation = _figure->GetObject().GetComponent<AnimatedSpriteImage>();
}

void WalkerImage::Initialize(const RoadAgentProperties& kind) {
    // Clears what an earlier kind left, so a key without settings ends with a hidden figure and a
    // null state.
    Deinitialize();
    _settings = RoadAgentAssetCollection::GetAsset(kind.baseKey);
    if (!_settings) {
        return;
    }
    _rotation = _startRotation;
    _figure->GetObject().SetActive(true);
    Decorate(kind);
    Paint();
    EnterState(_settings->GetRandomState());
}

void WalkerImage::Deinitialize() {
    _settings = nullptr;
    _state = nullptr;
    _directionalSprite = nullptr;
    _figure->GetObject().SetActive(false);
}

void WalkerImage::Decorate(const RoadAgentProperties& kind) {
    const RoadType road = ToRoadType(kind.walkerType);
    if (_nameText) {
        _nameText->SetLocalizedString(_settings->GetLocalizedName());
    }
    if (_road) {
        _road->SetSprite(RoadTileAssetCollection::GetAsset(road)->GetRoadSprite({.nw = road, .se = road}).sprite);
    }
    if (_roadTypeIcon) {
        _roadTypeIcon->SetSprite(RoadSettingsAssetCollection::GetAsset(road)->iconSprite);
    }
    if (_floor) {
        _floor->SetSprite(SurfaceTypeStyleSettingsAssetCollection::GetAsset(_settings->GetPreviewSurfaceType())->floor);
    }
    if (_frameView) {
        _frameView->ApplyStyle(GradientFrameStyleType::Surface_Any);
    }
}

void WalkerImage::Paint() {
    std::shared_ptr<engine::Material> material;
    if (const auto scheme = _settings->GetRandomColorScheme()) {
        // A copy, since the channels set next would otherwise recolour whatever shares this
        // material. Without a scheme the pointer stays null and replaces the material of an
        // earlier kind.
        material = std::make_shared<engine::Material>(*engine::Material::Get(engine::Shading::Colorable));
        material->channels = {scheme->one, scheme->two, scheme->three};
    }
    _figure->SetMaterial(material);
}

void WalkerImage::EnterState(const RoadAgentBehaviourState& state) {
    _state = &state;
    _secondsInState = state.duration.PickRandom();
    _extent = 1;
    // One extent for all directions keeps the scale steady while the figure turns. It is measured
    // on the first frame of each, so none may be empty; starting at 1 keeps FitFrame from dividing
    // by zero.
    for (const DirectionalSprite& direction : state.GetCardSprites().directions) {
        const engine::Vector2 size = direction.animation.sprites.front()->GetSize();
        _extent = std::max({_extent, size.x, size.y});
    }
    UpdateSprites();
}

void WalkerImage::OnUpdate() {
    if (!_state) {
        return;
    }
    const float seconds = engine::Application::Get().GetTime().unscaledDelta;
    _secondsInState -= seconds;
    if (_settings->HasMultipleStates() && _secondsInState < 0) {
        EnterState(_settings->GetNextState(*_state));
    } else {
        // Wraps at a full turn: 350 degrees plus 0.2 seconds at 90 a second is 368, which becomes
        // 8.
        _rotation = std::fmod(_rotation + _rotationSpeed * seconds, 360.0f);
        UpdateSprites();
    }
}

void WalkerImage::UpdateSprites() {
    const DirectionalSprite& sprite = _state->GetCardSprites().GetDirectionalSprite(_rotation);
    // Compares addresses, so the animation gets new sprites when the direction changes and not on
    // each frame.
    if (std::exchange(_directionalSprite, &sprite) != &sprite) {
        _animation->ReplaceSprites(sprite.animation.sprites, sprite.animation.framesPerSecond);
        _figure->GetTransform().SetLocalScale({sprite.isFlipped ? -1.0f : 1.0f, 1, 1});
    }
}

// Frames differ in size. All get the same scale and stand on the same spot.
void WalkerImage::FitFrame() {
    if (const auto& sprite = _figure->GetSprite(); sprite && _state) {
        const float room = engine::RectTransform::GetOrAdd(GetObject()).GetSize().y;
        _figure->GetRectTransform().SetPivot(sprite->pivot);
        // With 90 units of room and an extent of 60, a frame of 40 by 60 becomes 60 by 90.
        _figure->GetRectTransform().SetSize(sprite->GetSize() * (room / _extent));
    }
}

} // namespace vtl
