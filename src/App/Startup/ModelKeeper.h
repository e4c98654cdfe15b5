#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Core/Game/GameRows.h"
#include "Storage/SaveContext.h"

#include <memory>

namespace vtl {

class Model;

// Owns the model, which scenes and their requests only borrow. A service of the application.
class ModelKeeper : public engine::Subscriber {
public:
    static ModelKeeper& Get();
    ModelKeeper();
    ~ModelKeeper();

    GameRows& GetRows() { return _rows; }
    Model* GetModel() const { return _model.get(); } // null before the start and after one that failed
    bool IsSaved() const { return _isSaved; }        // whether the last save, which has everything, went well

    void CreateModel();  // a failure reaches the caller
    void ReleaseModel(); // without saving; no scene may show it any more

private:
    void OnSerialized(SaveContext, bool isOnDisk) { _isSaved = isOnDisk; }

    GameRows _rows;
    std::unique_ptr<Model> _model;
    bool _isSaved = true;
};

} // namespace vtl
