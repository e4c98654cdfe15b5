#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Component.h"

#include <memory>

namespace vtl {

class CloudStorage;
class Model;
class PopupManager;
class PopupRequest;
class SceneLoader;
class StorageDictionary;

// Acts on how the city stands to the cloud's. By itself it only saves one that counts, so that the cloud gets it soon;
// what needs a word with the player waits for the game scene.
class SceneCloudSaveResolver : public engine::Component {
public:
    void Initialize(Model& model);

protected:
    Model& GetModel() const { return *_model; }
    CloudStorage& GetCloudStorage() const;
    virtual void OnStandingChanged();

private:
    Model* _model = nullptr;
};

// Asks the player, and opens the scene anew with the cloud's city if they want that one.
class GameSceneCloudSaveResolver : public SceneCloudSaveResolver {
public:
    void Initialize(Model& model, SceneLoader& sceneLoader);

private:
    using Completion = engine::Callback<>;

    void OnStandingChanged() override;
    void AskPlayer(bool atOnce = true); // or when the screen is free
    void WithdrawQuestion();
    void OnPopupClosed(const std::shared_ptr<PopupRequest>& request, bool instant);
    void TellOfNewerVersion();
    void PickLocal(const Completion& completion);
    void PickCloud(const Completion& completion);
    void OnPickCloudSuccess(const StorageDictionary& cloudSave);
    void OnPickCloudError(bool canRetry, const Completion& completion);
    void AskAnew();
    PopupManager& GetPopups() const;

    engine::Ref<SceneLoader> _sceneLoader;
    std::shared_ptr<PopupRequest> _question;
    bool _isAnswered = false;            // the question
    bool _hasJustFailed = false;         // to start the cloud's city, before this scene opened
    bool _hasToldOfNewerVersion = false; // once will do, though the cloud is asked after every absence
};

} // namespace vtl
