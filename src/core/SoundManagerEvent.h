#pragma once

#include "platform/event/EventDispatcher.h"

namespace core {

class SoundItem;

/// A change of one sound, or of all.
struct SoundManagerEvent {
    SoundItem* soundItem = nullptr;
    /// In seconds; set when a sound has been loaded.
    double duration = 0;
    /// The loaded share, while a sound is loading.
    double percent = 0;

    using Type = EventType<SoundManagerEvent>;
    static constexpr Type SOUND_ITEM_ADDED{"sound.item.added"};
    static constexpr Type SOUND_ITEM_REMOVED{"sound.item.removed"};
    static constexpr Type SOUND_ITEM_PLAY_START{"sound.item.play.start"};
    static constexpr Type SOUND_ITEM_PAUSE{"sound.item.pause"};
    static constexpr Type SOUND_ITEM_STOP{"sound.item.stop"};
    static constexpr Type SOUND_ITEM_PLAY_COMPLETE{"sound.item.play.complete"};
    static constexpr Type SOUND_ITEM_FADE{"sound.item.fade"};
    static constexpr Type SOUND_ITEM_FADE_COMPLETE{"sound.item.fade.complete"};
    static constexpr Type SOUND_ITEM_LOAD_ERROR{"sound.item.load.error"};
    static constexpr Type SOUND_ITEM_LOAD_PROGRESS{"sound.item.load.progress"};
    static constexpr Type SOUND_ITEM_LOAD_COMPLETE{"sound.item.load.complete"};
    static constexpr Type REMOVED_ALL{"removed.all"};
    static constexpr Type PLAY_ALL{"play.all"};
    static constexpr Type STOP_ALL{"stop.all"};
    static constexpr Type PAUSE_ALL{"pause.all"};
    static constexpr Type MUTE_ALL{"mute.all"};
    static constexpr Type UNMUTE_ALL{"unmute.all"};
};

}  // namespace core
