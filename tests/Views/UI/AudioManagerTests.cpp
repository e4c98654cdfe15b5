/*
 * Drives the static AudioManager inside a played game and judges it by the sounds that the app's
 * audio has recorded. The fixture passes the game's settings to the manager, tests then request
 * clips or music and let app time run, and GetVolume adds up what can be heard. Time matters
 * throughout: fades, delays and the lowering of music advance only with RunSeconds, while mutes,
 * stops and loop switches are checked without any time passing.
 */
#include "Model/Core/Device/Settings.h"
#include "Support/PlayedGame.h"
#include "Views/UI/Audio/AudioManager.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace vtl {
namespace {

class AudioManagerTest : public testing::Test, public tests::PlayedGame {
protected:
    // Base classes and members are set up before this body runs, so settings already refers to the
    // game's own settings although it is declared further down.
    AudioManagerTest() { AudioManager::Initialize(&settings); }

    // Sums the playing sounds of one clip: 0 means stopped, silent or absent, and two overlapping
    // sounds at volume 1 give 2.
    float GetVolume(std::string_view clip) const {
        float volume = 0;
        for (const auto& sound : app.audio.sounds) {
            volume += sound.clip == clip && sound.isPlaying ? sound.volume : 0;
        }
        return volume;
    }
    float PlayGameMusic() {
        AudioManager::RequestPlayMusic(MusicScene::Game);
        // A fade takes about 1.5 s, so after 2 s the returned volume is the full one that other
        // tests compare with.
        app.RunSeconds(2);
        return GetVolume("music-game");
    }

    Settings& settings = model->GetDevice().GetSettings();
};

TEST_F(AudioManagerTest, EveryClipAndEveryMusicHasItsFile) {
    for (const Clip clip : engine::EnumValues<Clip>()) {
        AudioManager::PlayClip(clip);
    }
    for (const MusicScene scene : engine::EnumValues<MusicScene>()) {
        AudioManager::RequestPlayMusic(scene);
    }
    // One clip value makes no sound of its own, and the requests for the music scenes add 4 sounds
    // between them.
    EXPECT_EQ(app.audio.sounds.size(), engine::EnumValues<Clip>().size() - 1 + 4);
    for (const auto& sound : app.audio.sounds) {
        EXPECT_TRUE(std::filesystem::exists(VTL_CONTENT "/sounds/" + sound.clip + ".ogg")) << sound.clip;
    }
}

TEST_F(AudioManagerTest, TheHighestRequestFadesInWhileTheOtherFadesOut) {
    const float full = PlayGameMusic();
    AudioManager::RequestPlayMusic(MusicScene::EventIsland);
    app.RunSeconds(0.5);
    // After 0.5 s of a 1.5 s fade, a third is done: the old piece is down to 2/3 and the new one
    // is up to 1/3.
    EXPECT_NEAR(GetVolume("music-game"), full * 2 / 3, 0.01);
    EXPECT_NEAR(GetVolume("music-event-island"), full / 3, 0.01);

    // Even with both requests gone, the game's music is what comes back, in its existing sound
    // instead of a third one.
    AudioManager::RemoveRequestMusic(MusicScene::EventIsland);
    AudioManager::RemoveRequestMusic(MusicScene::Game);
    app.RunSeconds(2);
    EXPECT_EQ(GetVolume("music-game"), full);
    EXPECT_EQ(app.audio.sounds.size(), 2u); // it went on from where it was
    EXPECT_FALSE(app.audio.sounds[1].isPlaying);
}

TEST_F(AudioManagerTest, SoundsAndMusicObeyTheSettings) {
    settings.ToggleMusic(false);
    settings.ToggleSoundEffects(false);
    AudioManager::PlayClip(Clip::Click);
    AudioManager::PlayLoopingClip(Clip::FogHorn);
    PlayGameMusic();
    EXPECT_TRUE(app.audio.sounds.empty());

    // No new request is made here: the one made while music was off must have been kept.
    settings.ToggleMusic(true);
    app.RunSeconds(2);
    EXPECT_GT(GetVolume("music-game"), 0);
    settings.ToggleMusic(false);
    app.RunSeconds(2);
    EXPECT_FALSE(app.audio.sounds.at(0).isPlaying);
}

TEST_F(AudioManagerTest, MusicMakesWayForAClipAndStaysMutedAcrossPieces) {
    const float full = PlayGameMusic();
    AudioManager::PlayClipWithLowerMusicVolume(Clip::LevelUp);
    app.RunSeconds(0.8);
    EXPECT_NEAR(GetVolume("music-game"), full * 0.2, 0.001);
    app.RunSeconds(2);
    EXPECT_EQ(GetVolume("music-game"), full);

    AudioManager::Mute(AudioTypeFlags::All);
    AudioManager::RequestPlayMusic(MusicScene::CatchingCrooks);
    // The fade runs on while muted, so these 2 s complete it and the piece is at full volume 0.2 s
    // after Unmute, not just at the start of a fade.
    app.RunSeconds(2);
    EXPECT_EQ(GetVolume("music-catching-crooks"), 0);
    AudioManager::Unmute();
    app.RunSeconds(0.2);
    EXPECT_EQ(GetVolume("music-catching-crooks"), full);
}

TEST_F(AudioManagerTest, ClipsWaitTheirDelayAndDoNotPileUp) {
    // The last two arguments are volume and delay. At 1.1 s the first two calls amount to 1, not
    // 2; the third is due at 1.2 s and adds 0.25, which gives 1.25 at 1.3 s.
    AudioManager::PlayClip(Clip::Woosh, true);
    AudioManager::PlayClip(Clip::Woosh, true, 1, 0.5f);
    AudioManager::PlayClip(Clip::Woosh, true, 0.25f, 1.2f);
    AudioManager::PlayLoopingClip(Clip::FogHorn, 0.5f);
    // A loop that is already running keeps its volume of 0.5 and gets no second sound, so a single
    // stop silences it.
    AudioManager::PlayLoopingClip(Clip::FogHorn);
    app.RunSeconds(1.1);
    EXPECT_EQ(GetVolume("woosh"), 1);
    app.RunSeconds(0.2);
    EXPECT_EQ(GetVolume("woosh"), 1.25f);
    EXPECT_EQ(GetVolume("fog-horn"), 0.5f);
    AudioManager::StopLoopingClip(Clip::FogHorn);
    EXPECT_EQ(GetVolume("fog-horn"), 0);
}

TEST_F(AudioManagerTest, WhatBeginsSeveralTimesAtOneMomentSoundsOnce) {
    for (int building = 0; building < 5; ++building) {
        AudioManager::PlayClip(Clip::CollectCoinsCash);
    }
    EXPECT_EQ(GetVolume("collect-coins-cash"), 1);
    // A tenth of a second is enough to count as another moment, so this clip overlaps the first
    // and the sum is 2.
    app.RunSeconds(0.1);
    AudioManager::PlayClip(Clip::CollectCoinsCash);
    EXPECT_EQ(GetVolume("collect-coins-cash"), 2);
}

TEST_F(AudioManagerTest, ALoopFallsSilentDuringAnAdAndEndsWithTheSwitch) {
    AudioManager::PlayLoopingClip(Clip::CatchingCrooksSiren, 0.5f);
    AudioManager::Mute(AudioTypeFlags::All);
    EXPECT_EQ(GetVolume("catching-crooks-siren"), 0);
    AudioManager::Unmute();
    EXPECT_EQ(GetVolume("catching-crooks-siren"), 0.5f);
    // The siren counts as a sound effect: the music switch leaves it alone and the other switch
    // stops it.
    settings.ToggleMusic(false);
    EXPECT_EQ(GetVolume("catching-crooks-siren"), 0.5f);
    settings.ToggleSoundEffects(false);
    EXPECT_FALSE(app.audio.sounds.front().isPlaying);
}

} // namespace
} // namespace vtl
