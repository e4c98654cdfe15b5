/*
 * Creates and drops the one model, using a set of rows that is filled once and serves each new
 * model, and notes from the storage's event how the last save went.
 */
#include "App/Startup/ModelKeeper.h"

#include "Engine/Scene/Application.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Session/AllRows.h"
#include "Model/Session/Model.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {
namespace {

// Whichever scene is open, or opens, beneath them.
void MuteDuringAds(Game& game) {
    game.Get<Ads>().GetAdProviderPool().WatchingAdChangedEvent.Subscribe(
        [](bool isWatching) { isWatching ? AudioManager::Mute(AudioTypeFlags::All) : AudioManager::Unmute(); });
}

} // namespace

ModelKeeper& ModelKeeper::Get() {
    return engine::Application::Get().GetOrAddService<ModelKeeper>();
}

ModelKeeper::ModelKeeper() {
    AddAllRows(_rows);
    _rows.AddLastStep(MuteDuringAds);
}

// Defined here because the unique_ptr needs the complete Model, which the header only declares.
ModelKeeper::~ModelKeeper() = default;

void ModelKeeper::CreateModel() {
    _model = std::make_unique<Model>(_rows);
    _model->GetStorageController().SerializedEvent.Subscribe(this, &ModelKeeper::OnSerialized);
}

void ModelKeeper::ReleaseModel() {
    _model.reset();
}

} // namespace vtl
