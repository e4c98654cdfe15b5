/*
 * Describes the dialogs as data: a dialog has lines, and a line has its text and the characters
 * present. The collection at the end finds a dialog by its type, and DialogManager turns what it
 * finds into a running Dialog. The defaults matter, since they decide how a line behaves whose
 * fields were left alone.
 */
#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Localizations/SerializedLocalizationKey.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/Dialogs/CharacterMood.h"

#include <string>
#include <vector>

namespace vtl {

ENUM(DialogType, CatchingCrooks_Start, CatchingCrooks_Success, CatchingCrooks_Fail)
ENUM(DialogVisualisationType, Full)
ENUM(DialogCharacterPositionType, Right, Left, Center)

// Somebody who is there while a line is spoken.
struct DialogCharacterData {
    std::string sprite; // its name: the model loads no pictures
    // The same mood that SpokenMoods gives to a text it doesn't list.
    CharacterMood mood = CharacterMood::Glad;
    std::string localizationKey;
    // Two characters left at this default share a place, and GetCharacter then finds only the
    // first of them.
    DialogCharacterPositionType position = DialogCharacterPositionType::Right;
    // A line with a single character needs no mark, because GetTalkingCharacter falls back to the
    // first one.
    bool isTalking = false;

    RECORD_FIELDS(sprite, mood, localizationKey, position, isTalking)
};

struct DialogLineSettingsAsset {
    std::vector<DialogCharacterData> characters;
    DialogVisualisationType visualisationType = DialogVisualisationType::Full;
    SerializedLocalizationKey text;
    std::string buttonLocalizationKey;

    RECORD_FIELDS(characters, visualisationType, text, buttonLocalizationKey)

    // Both may be null. If nobody is marked as talking, the first one is.
    const DialogCharacterData* GetTalkingCharacter() const;
    // Null if nobody stands there.
    const DialogCharacterData* GetCharacter(DialogCharacterPositionType position) const;
};

struct DialogSettingsAsset {
    std::string bannerLocalizationKey; // empty: no banner
    TextStyleType bannerTextStyle = TextStyleType::None;
    // Spoken in this order. Without any line the dialog is not valid, and DialogManager drops it
    // instead of queueing it.
    std::vector<DialogLineSettingsAsset> lines;
    bool showCharacterName = true;
    engine::Color characterNameBackgroundColour;
    TextStyleType characterNameTextStyle = TextStyleType::None;

    RECORD_FIELDS(bannerLocalizationKey, bannerTextStyle, lines, showCharacterName, characterNameBackgroundColour,
                  characterNameTextStyle)

    bool IsValid() const { return !lines.empty(); }
};

struct DialogSettingsAssetCollection : AssetCollection<DialogSettingsAssetCollection, DialogType, DialogSettingsAsset> {
    static constexpr auto File = "dialogs";
};

} // namespace vtl
