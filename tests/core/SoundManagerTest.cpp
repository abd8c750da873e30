/*
 * Drives `SoundManager` with silent one-second sounds while the tests move time forward through
 * `time.pass`. The fixture is the owner of the listeners, and it stores what they report as text
 * such as "stop.all" or "sound.item.stop music". A test calls `listen` for the types it cares
 * about, acts, lets time pass and compares `takeEvents`, which also empties the record, so each
 * comparison covers what happened since the previous one. Delays and fades are given in seconds,
 * but start offsets, positions and `getSoundDuration` are in milliseconds.
 */
#include "core/SoundManager.h"

#include <gmock/gmock.h>
#include <sndfile.h>

#include "platform/device/AudioOutput.h"
#include "tests/TestFolder.h"
#include "tests/TestTime.h"

namespace core {

namespace {

using testing::ElementsAre;
using Told = SoundManagerEvent;

// At 1000 samples per second each sample lasts a millisecond, so 1000 of them make one second.
// Every call makes a new object, so two names never share a sound.
std::shared_ptr<Sound> aSecondOfSilence() {
    return std::make_shared<Sound>(std::make_shared<SoundSamples>(1, 1000, std::vector<int16_t>(1000)));
}

struct SoundManagerTest : testing::Test, Owner {
    /// Records these events, with the name of the sound.
    void listen(std::initializer_list<Told::Type> types) {
        // The text is copied into the listener because `type` refers to an element of the
        // initializer list, which no longer exists when an event arrives.
        for (const auto& type : types)
            sounds.on(type, this, [this, text = type.text](const Told& event) {
                // Events without a sound item, such as "stop.all" or a load error, are recorded by
                // their type alone.
                events.push_back(std::string(text) + (event.soundItem ? " " + event.soundItem->name : ""));
            });
    }
    std::vector<std::string> takeEvents() { return std::exchange(events, {}); }

    double volume(const char* name) { return sounds.getSoundVolume(name); }

    // Must stay above `sounds`: members are initialized in this order, so the test's time is in
    // place before the fixture asks for the manager.
    TestTime time;
    SoundManager& sounds = SoundManager::getInstance();
    std::vector<std::string> events;
};

TEST_F(SoundManagerTest, AddsASoundInAListener) {
    // Names are taken from the back, so the two equal ones come first.
    std::vector<std::string> toLoad = {"background", "deal", "click", "click"};
    // Adding a sound calls this listener again before `addPreloadedSound` returns. The name is
    // therefore copied and removed from the list first, or the nested call would pick the same
    // one.
    sounds.on(Told::SOUND_ITEM_ADDED, this, [&] {
        const std::string next = toLoad.back();
        toLoad.pop_back();
        if (!sounds.addPreloadedSound(aSecondOfSilence(), next)) events.push_back(next + " refused");
    });
    // "spin" triggers the first "click", whose event triggers the second. That one is refused as a
    // duplicate and sends no event, which ends the chain with two sounds added and two names left
    // over.
    EXPECT_TRUE(sounds.addPreloadedSound(aSecondOfSilence(), "spin"));
    EXPECT_EQ(sounds.sounds().size(), 2);
    EXPECT_THAT(takeEvents(), ElementsAre("click refused"));
    EXPECT_THAT(toLoad, ElementsAre("background", "deal"));
}

TEST_F(SoundManagerTest, PlaysFromTheStartAndReportsTheEnd) {
    listen({Told::SOUND_ITEM_PLAY_START, Told::SOUND_ITEM_PLAY_COMPLETE});
    sounds.addPreloadedSound(aSecondOfSilence(), "click");
    // Volume 0 and an unknown name both start nothing, so neither may report a start.
    sounds.playSound("click", 0);
    sounds.playSound("nothing");
    EXPECT_TRUE(takeEvents().empty());

    // Starting at 400 ms and playing for 0.5 s gives position 900, still short of the end.
    sounds.playSound("click", 0.5, 400);
    time.pass(0.5);
    EXPECT_DOUBLE_EQ(sounds.getSoundPosition("click"), 900);
    // The first press interrupts the sound at 900 ms and must begin again from 0; the second
    // follows a finished run. The interrupted run reports no completion, hence three starts but
    // two completions.
    for (int press = 0; press < 2; ++press) {
        sounds.playSound("click", 0.5);
        time.pass(0.5);
        EXPECT_DOUBLE_EQ(sounds.getSoundPosition("click"), 500);
        time.pass(0.5);
    }
    EXPECT_THAT(takeEvents(), ElementsAre("sound.item.play.start click", "sound.item.play.start click",
                                          "sound.item.play.complete click", "sound.item.play.start click",
                                          "sound.item.play.complete click"));
    EXPECT_TRUE(sounds.isSoundPaused("click"));
}

TEST_F(SoundManagerTest, ResumesAPausedSound) {
    sounds.addPreloadedSound(aSecondOfSilence(), "music");
    // With repetitions, 1.25 s of a one-second sound is 250 ms into the second run. The second
    // pause must not disturb the kept position, and the second spent paused doesn't count, so 0.5
    // s after resuming the position is 750. A restart would give 500.
    sounds.playSound("music", 1, 0, 5);
    time.pass(1.25);
    sounds.pauseSound("music");
    sounds.pauseSound("music");
    time.pass(1);
    sounds.getSoundItem("music")->play();
    time.pass(0.5);
    EXPECT_DOUBLE_EQ(sounds.getSoundPosition("music"), 750);
}

TEST_F(SoundManagerTest, RestoresTheVolumeAfterMuting) {
    sounds.addPreloadedSound(aSecondOfSilence(), "music");
    sounds.playSound("music", 0.6, 0, 100);
    sounds.muteAllSounds();
    // Added while everything is muted, to check that muting also covers sounds that come later.
    sounds.addPreloadedSound(aSecondOfSilence(), "late");
    EXPECT_EQ(volume("music"), 0);
    sounds.playSound("late", 0.5);
    EXPECT_EQ(volume("late"), 0);

    sounds.unmuteAllSounds();
    EXPECT_EQ(volume("music"), 0.6);
    EXPECT_EQ(volume("late"), 0) << "a sound that was started while muted stays silent";
    sounds.playSound("late", 0.5);
    EXPECT_EQ(volume("late"), 0.5);

    // Each reason to mute is kept separately. Ending the inactive state lifts only its own reason,
    // so the sound returns once the default reason is lifted as well.
    sounds.muteAllSounds();
    sounds.muteAllSounds(SoundManager::MuteReason::APP_INACTIVE);
    sounds.unmuteAllSounds(SoundManager::MuteReason::APP_INACTIVE);
    EXPECT_EQ(volume("music"), 0) << "still muted by the player";
    sounds.unmuteAllSounds();
    EXPECT_EQ(volume("music"), 0.6);
}

TEST_F(SoundManagerTest, FadesAndStops) {
    listen({Told::SOUND_ITEM_FADE, Told::SOUND_ITEM_FADE_COMPLETE, Told::SOUND_ITEM_PLAY_COMPLETE});
    sounds.addPreloadedSound(aSecondOfSilence(), "music");
    sounds.playSound("music", 1, 0, 100);
    sounds.fadeSound("music", 0.5, 2);
    // Halfway through the fade only the bounds are checked, so the test doesn't depend on the
    // exact curve.
    time.pass(1);
    EXPECT_LT(volume("music"), 1);
    EXPECT_GT(volume("music"), 0.5);
    // Replaces the unfinished fade, which therefore never reports its completion. The last
    // argument stops the sound when the fade ends, at 1 s and not yet at 0.9 s.
    sounds.fadeSound("music", 0, 1, true);
    time.pass(0.9);
    EXPECT_FALSE(sounds.isSoundPaused("music"));
    time.pass(0.1);
    EXPECT_TRUE(sounds.isSoundPaused("music"));
    // Long enough for the replaced fade or a further repetition to show up in the events, if
    // either were still active.
    time.pass(5);
    EXPECT_THAT(takeEvents(),
                ElementsAre("sound.item.fade music", "sound.item.fade music", "sound.item.fade.complete music"));
}

TEST_F(SoundManagerTest, StaysSilentWhenAMutedSoundFades) {
    sounds.addPreloadedSound(aSecondOfSilence(), "music");
    sounds.playSound("music", 0.2, 0, 100);
    sounds.fadeSound("music", 0.8, 1);
    time.pass(0.5);
    sounds.muteAllSounds();
    // The fade to 0.8 would end during this time, at 1.1 s, but must not make the muted sound
    // audible.
    time.pass(0.6);
    EXPECT_EQ(volume("music"), 0);
    sounds.fadeSound("music", 0.3, 1);
    time.pass(0.5);
    sounds.unmuteAllSounds();
    time.pass(0.6);
    // 0.8 is the target of the fade that was running when the mute began. The fade to 0.3
    // requested during the mute has no effect on the restored volume.
    EXPECT_EQ(volume("music"), 0.8);
}

TEST_F(SoundManagerTest, RestartsStoppedSounds) {
    for (const char* name : {"music", "wheel", "click"}) sounds.addPreloadedSound(aSecondOfSilence(), name);
    sounds.playSound("music", 0.4);
    sounds.playSound("wheel");
    // Listens only now, so the two starts above aren't recorded.
    listen({Told::SOUND_ITEM_STOP, Told::STOP_ALL, Told::SOUND_ITEM_PLAY_START, Told::PLAY_ALL});
    sounds.stopAllSounds();
    EXPECT_THAT(takeEvents(), ElementsAre("sound.item.stop music", "sound.item.stop wheel", "stop.all"));
    // Restarts what `stopAllSounds` stopped, at the earlier volume. "click" was never played and
    // stays silent, and a second call finds nothing left to restart.
    sounds.playAllSounds(true, true);
    EXPECT_THAT(takeEvents(), ElementsAre("sound.item.play.start music", "sound.item.play.start wheel", "play.all"));
    EXPECT_EQ(volume("music"), 0.4);
    sounds.playAllSounds(true, true);
    EXPECT_THAT(takeEvents(), ElementsAre("play.all"));
}

TEST_F(SoundManagerTest, StopsRepeatingSoundsWhenRemoved) {
    for (const char* name : {"music", "click"}) sounds.addPreloadedSound(aSecondOfSilence(), name);
    listen({Told::SOUND_ITEM_REMOVED, Told::REMOVED_ALL, Told::SOUND_ITEM_PLAY_COMPLETE});
    sounds.playSound("music", 1, 0, 100);
    sounds.playSound("click");
    // Fetched while the items can still be looked up by name, to read the positions after the
    // removal.
    const auto music = sounds.getSoundItem("music")->channel, click = sounds.getSoundItem("click")->channel;
    // Removing an unknown name is reported too, but without a sound item.
    for (const char* name : {"music", "click", "nothing"}) sounds.removeSound(name);
    EXPECT_THAT(takeEvents(),
                ElementsAre("sound.item.removed music", "sound.item.removed click", "sound.item.removed"));
    // The repeating sound is stopped by its removal, while the one that plays once runs on to 500
    // ms.
    time.pass(0.5);
    EXPECT_EQ(music->position(), 0);
    EXPECT_EQ(click->position(), 500);

    // The name is free again at once, although the removed "click" is still playing.
    EXPECT_TRUE(sounds.addPreloadedSound(aSecondOfSilence(), "click"));
    sounds.addPreloadedSound(aSecondOfSilence(), "music");
    sounds.playSound("click");
    sounds.playSound("music", 1, 0, 100);
    const auto next = sounds.getSoundItem("music")->channel;
    // Sends one event for all sounds instead of one for each. As above, the repeating sound stops
    // and "click" plays to its end.
    sounds.removeAllSounds();
    time.pass(0.5);
    EXPECT_EQ(next->position(), 0);
    time.pass(0.5);
    EXPECT_THAT(takeEvents(), ElementsAre("removed.all", "sound.item.play.complete click"));
}

TEST_F(SoundManagerTest, AcceptsAMissingSound) {
    listen({Told::SOUND_ITEM_ADDED, Told::SOUND_ITEM_PLAY_START, Told::SOUND_ITEM_LOAD_ERROR});
    // True means that the name was registered, not that there is something to hear. The missing
    // file is accepted as well, and its name then counts as taken.
    EXPECT_TRUE(sounds.addPreloadedSound(nullptr, "sign1"));
    EXPECT_TRUE(sounds.addLibrarySound("no/such/file.wav", "sign2"));
    EXPECT_FALSE(sounds.addLibrarySound("no/such/file.wav", "sign2"));
    // A sound without samples still reports its start, but remains paused.
    sounds.playSound("sign1");
    EXPECT_TRUE(sounds.isSoundPaused("sign1"));
    // Two seconds in small steps, within which the load error is expected twice.
    for (int i = 0; i < 20; ++i) time.pass(0.1);
    EXPECT_THAT(takeEvents(),
                ElementsAre("sound.item.added sign1", "sound.item.added sign2", "sound.item.play.start sign1",
                            "sound.item.load.error", "sound.item.load.error"));
}

TEST_F(SoundManagerTest, LoadsASoundFromAnAddress) {
    const TestFolder folder;
    // One channel at 1000 samples per second, so the 2500 samples written below last 2.5 s.
    SF_INFO info{0, 1000, 1, SF_FORMAT_WAV | SF_FORMAT_PCM_16};
    SNDFILE* const file = sf_open((folder / "jingle.wav").c_str(), SFM_WRITE, &info);
    sf_write_short(file, std::vector<short>(2500).data(), 2500);
    // Closing completes the file, so this must come before the manager reads it.
    sf_close(file);

    Told loaded;
    sounds.on(Told::SOUND_ITEM_LOAD_COMPLETE, this, [&](const Told& event) { loaded = event; });
    sounds.addExternalSound("file://" + (folder / "jingle.wav").string(), "jingle");
    // Stops as soon as the listener has stored an event with a sound item, and gives up after 1000
    // steps instead of waiting forever.
    for (int i = 0; i < 1000 && !loaded.soundItem; ++i) time.pass(0.001);
    EXPECT_EQ(loaded.soundItem, sounds.getSoundItem("jingle").get());
    // The event gives the duration in seconds, the manager in milliseconds.
    EXPECT_DOUBLE_EQ(loaded.duration, 2.5);
    EXPECT_DOUBLE_EQ(sounds.getSoundDuration("jingle"), 2500);
}

}  // namespace

}  // namespace core
