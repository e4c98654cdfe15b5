/*
 * Finds a character within a dialog line, by who talks or by where they stand.
 */
#include "Model/Core/Dialogs/DialogSettings.h"

#include <algorithm>

namespace vtl {

// If several are marked as talking, the first in the list wins. The result points into the line's
// own list and is valid only as long as that list is unchanged.
const DialogCharacterData* DialogLineSettingsAsset::GetTalkingCharacter() const {
    if (characters.empty()) {
        return nullptr;
    }
    const auto found = std::ranges::find_if(characters, &DialogCharacterData::isTalking);
    return found == characters.end() ? &characters.front() : &*found;
}

const DialogCharacterData* DialogLineSettingsAsset::GetCharacter(DialogCharacterPositionType position) const {
    const auto found = std::ranges::find(characters, position, &DialogCharacterData::position);
    return found == characters.end() ? nullptr : &*found;
}

} // namespace vtl
