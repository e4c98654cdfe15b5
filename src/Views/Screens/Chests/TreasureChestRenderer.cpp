/*
 * Keeps at most one chest in front of its own camera and renders it to a texture that listeners
 * put on screen. Show() makes the chest and the texture, OnUpdate() replaces the texture when the
 * screen changes size, and Remove() drops both.
 */
#include "Views/Screens/Chests/TreasureChestRenderer.h"

#include "Engine/Platform/Device.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Economy/Chests/TreasureChestRewards.h"
#include "Views/Screens/Chests/TreasureChestAssetSettings.h"

#include <algorithm>
#include <utility>

namespace vtl {

TreasureChestView& TreasureChestRenderer::Show(const TreasureChestRewards& rewards,
                                               const RewardDistributorView& distributor) {
    if (!_chestInstance) {
        auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
        const auto looks = GetLooks(rewards.GetTreasureChestType());
        _chestInstance = &templates.Instantiate<TreasureChestView>(looks->treasureChestTemplate, *_chestParent);
        _chestInstance->Initialize(rewards, distributor, *_cameraTweener);
        // Comes before the activation, because OnUpdate() reads the picture's size without
        // checking for null.
        UpdateTexture();
        GetObject().SetActive(true);
    }
    return *_chestInstance;
}

void TreasureChestRenderer::Remove() {
    // Goes to rest first, so that no update meets the missing target.
    GetObject().SetActive(false);
    if (const auto chest = std::exchange(_chestInstance, nullptr)) {
        chest->GetObject().Destroy();
    }
    _camera->SetTarget(nullptr);
}

void TreasureChestRenderer::OnUpdate() {
    const auto& screen = engine::Application::Get().GetDevice().GetFacts();
    const Picture& picture = GetChestRenderTexture();
    if (screen.screenWidth != picture->GetWidth() || screen.screenHeight != picture->GetHeight()) {
        UpdateTexture();
    }
}

void TreasureChestRenderer::UpdateTexture() {
    const auto& screen = engine::Application::Get().GetDevice().GetFacts();
    // At least 1 by 1, even if the device reports a size of 0.
    _camera->SetTarget(std::make_shared<engine::RenderTexture>("treasure chest", std::max(screen.screenWidth, 1),
                                                               std::max(screen.screenHeight, 1)));
    RenderTextureChangedEvent.Raise(GetChestRenderTexture());
}

engine::Vector3 TreasureChestRenderer::GetPlaceAt(engine::Vector2 screenPoint) const {
    // The chest's depth as the camera sees it; a screen point alone would fix only a direction.
    const float distance = _camera->GetTransform().ToLocal(_chestParent->GetTransform().GetPosition()).z;
    return _camera->ScreenToWorld({screenPoint.x, screenPoint.y, distance});
}

} // namespace vtl
