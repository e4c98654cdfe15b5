#include "App/Startup/ModelKeeper.h"

#include "Engine/Scene/Application.h"
#include "Model/Session/AllRows.h"
#include "Model/Session/Model.h"

namespace vtl {

ModelKeeper& ModelKeeper::Get() {
    return engine::Application::Get().GetOrAddService<ModelKeeper>();
}

ModelKeeper::ModelKeeper() {
    AddAllRows(_rows);
}

ModelKeeper::~ModelKeeper() = default;

void ModelKeeper::CreateModel() {
    _model = std::make_unique<Model>(_rows);
    _model->GetStorageController().SaveFailedEvent.Subscribe(this, &ModelKeeper::OnSaveFailed);
}

void ModelKeeper::ReleaseModel() {
    _model.reset();
}

} // namespace vtl
