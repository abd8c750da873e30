#pragma once

#include "core/SoundItem.h"

namespace core {

/// The app's sounds by name. Games add their sounds when they load, and remove them when they close. Dispatches all
/// types of `SoundManagerEvent`.
class SoundManager : public EventDispatcher {
public:
    static SoundManager& getInstance();

    /// Adds a sound that was installed with the app; `file` is relative to the packaged folder. This and the next two
    /// functions return false if the name is already used.
    bool addLibrarySound(const std::filesystem::path& file, std::string_view name);
    /// A null sound reserves the name, but plays nothing.
    bool addPreloadedSound(std::shared_ptr<Sound> sound, std::string_view name);
    bool addExternalSound(const std::string& url, std::string_view name);
    /// A looping sound is stopped, because that wouldn't be possible later. Other sounds play to their end.
    void removeSound(std::string_view name);
    void removeAllSounds();

    /// Plays the sound from its start. Has no effect if the volume is 0 or there is no such sound.
    void playSound(std::string_view name, double volume = 1, double startTime = 0, int loops = 0,
                   bool resumeFade = true);
    void pauseSound(std::string_view name, bool pauseFade = true);
    void stopSound(std::string_view name);
    void fadeSound(std::string_view name, double volume = 0, double seconds = 1, bool stopAtEnd = false);

    void playAllSounds(bool resumeFade = true, bool onlyPausedByAll = false);
    void pauseAllSounds(bool pauseFade = true, bool onlyPlaying = true);
    void stopAllSounds(bool onlyPlaying = true);
    /// The reasons for muting. Sounds are audible again when no reason is left.
    enum class MuteReason { PLAYER_SETTING, GAME_HIDDEN, APP_INACTIVE };
    void muteAllSounds(MuteReason reason = MuteReason::PLAYER_SETTING);
    void unmuteAllSounds(MuteReason reason = MuteReason::PLAYER_SETTING);
    bool areAllMuted() const { return !muteReasons.empty(); }
    bool isMuted(MuteReason reason) const { return muteReasons.contains(reason); }

    /// In the order in which they were added.
    const std::vector<std::shared_ptr<SoundItem>>& sounds() const { return items; }
    /// Null if there is no such sound.
    std::shared_ptr<SoundItem> getSoundItem(std::string_view name) const;

    // These return 0 or false if there is no such sound. Times are in milliseconds.
    double getSoundVolume(std::string_view name) const;
    void setSoundVolume(std::string_view name, double volume);
    double getSoundPosition(std::string_view name) const;
    double getSoundDuration(std::string_view name) const;
    bool isSoundPaused(std::string_view name) const;
    bool isSoundPausedByAll(std::string_view name) const;

private:
    SoundManager() = default;

    bool add(std::string_view name, std::shared_ptr<Sound> sound, const std::string& url = "");
    void load(const std::shared_ptr<SoundItem>& item, const std::string& url);
    void onLoadProgress(const HttpProgress& progress);
    void onLoaded(SoundItem& item, const HttpReply& reply);
    void onLoadFailed(SoundItem& item, const std::string& reason);
    void onPlayComplete(const SoundManagerEvent& event);
    void onFadeComplete(const SoundManagerEvent& event);

    std::vector<std::shared_ptr<SoundItem>> items;
    /// Removed sounds that are still playing.
    std::vector<std::shared_ptr<SoundItem>> removedItems;
    /// The last sound that was requested from a URL. All loading events refer to this one.
    std::weak_ptr<SoundItem> pendingExternal;
    std::set<MuteReason> muteReasons;
};

/// Plays a sound of the current game if it exists: `playSound("spin_click")`.
inline void playSound(std::string_view name) { SoundManager::getInstance().playSound(name); }

}  // namespace core
