#pragma once

#include "Engine/Base/Subscriber.h"
#include "Model/Core/Game/GameRows.h"
#include "Storage/SaveContext.h"

#include <memory>

namespace vtl {

class Model;
class PopupRequest;

// The player's game from the start of the program to its end.
class GameSession : public engine::Subscriber {
public:
    // Opens the city or founds a new one, and tells in the log what stands there. An error if the save can't be used;
    // it stays as it is.
    GameSession();
    ~GameSession();

    Model* GetModel() const { return _model.get(); }
    // Whether the save at the end of the game went well.
    bool IsSaved() const { return _isSaved; }

private:
    void OpenModel();
    void DescribeGame() const;
    void OnSaveFailed(SaveContext context);
    void OnPopupOpened(const std::shared_ptr<PopupRequest>& request);

    GameRows _rows;
    std::unique_ptr<Model> _model;
    bool _isSaved = true;
};

} // namespace vtl
