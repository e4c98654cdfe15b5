#pragma once

#include <cstddef>
#include <memory>
#include <vector>

namespace vtl {

class PopupRequest;

// How many popups the player has met in a row. After five, whatever nobody has asked for and is as good later leaves
// them alone until they have had the screen for a while, or until the next start.
class PopupRow {
public:
    static PopupRow& Get();

    bool IsCalm() const;                           // the player has had the screen for a while
    bool HasRoom(std::ptrdiff_t popups = 1) const; // on a free screen

    // From now on this request opens only while there is room.
    void LetWait(const std::shared_ptr<PopupRequest>& request);
    bool CanWait(const PopupRequest& request) const;

    // For the PopupManager. What opens on top of others doesn't count.
    void Begin(); // with the game
    void OnScreenTaken();
    void OnScreenFree();

private:
    std::vector<std::weak_ptr<PopupRequest>> _patient;
    std::ptrdiff_t _length = 0;
    double _freeSince = 0;
    bool _isFree = true;
};

} // namespace vtl
