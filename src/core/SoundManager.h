#pragma once

#include <filesystem>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "core/SoundItem.h"

namespace core {

/// The app's sounds by name. Games add theirs when they load and remove them when they close. It raises
/// every `SoundManagerEvent`.
class SoundManager : public EventDispatcher {
public:
    static SoundManager& getInstance();

    /// A sound that is packaged with the app, by its path in the packaged folder. This and the next two
    /// answer false when the name is taken.
    bool addLibrarySound(const std::filesystem::path& file, std::string_view name);
    /// Without a sound the name is taken all the same, and plays nothing.
    bool addPreloadedSound(std::shared_ptr<Sound> sound, std::string_view name);
    bool addExternalSound(const std::string& address, std::string_view name);
    /// A sound that repeats is stopped, since nobody can stop it later; another plays to its end.
    void removeSound(std::string_view name);
    void removeAllSounds();

    /// Plays it anew. Nothing happens at a volume of 0, or without such a sound.
    void playSound(std::string_view name, double volume = 1, double startTime = 0, int loops = 0,
                   bool resumeFade = true);
    void pauseSound(std::string_view name, bool pauseFade = true);
    void stopSound(std::string_view name);
    void fadeSound(std::string_view name, double volume = 0, double seconds = 1, bool stopAtEnd = false);

    void playAllSounds(bool resumeFade = true, bool onlyPausedByAll = false);
    void pauseAllSounds(bool pauseFade = true, bool onlyPlaying = true);
    void stopAllSounds(bool onlyPlaying = true);
    /// Why nothing is heard. Sound returns when no reason is left.
    enum class Silence { PLAYERS_SWITCH, GAME_HIDDEN, APP_AWAY };
    void muteAllSounds(Silence reason = Silence::PLAYERS_SWITCH);
    void unmuteAllSounds(Silence reason = Silence::PLAYERS_SWITCH);
    bool areAllMuted() const { return !silence.empty(); }
    bool isMuted(Silence reason) const { return silence.contains(reason); }

    /// In the order in which they were added.
    const std::vector<std::shared_ptr<SoundItem>>& sounds() const { return items; }
    /// Null without such a sound.
    std::shared_ptr<SoundItem> getSoundItem(std::string_view name) const;

    // Of a registered sound; 0 or false for any other name. Times are in milliseconds.
    double getSoundVolume(std::string_view name) const;
    void setSoundVolume(std::string_view name, double volume);
    double getSoundPosition(std::string_view name) const;
    double getSoundDuration(std::string_view name) const;
    bool isSoundPaused(std::string_view name) const;
    bool isSoundPausedByAll(std::string_view name) const;

private:
    SoundManager() = default;

    bool add(std::string_view name, std::shared_ptr<Sound> sound, const std::string& address = "");
    void load(const std::shared_ptr<SoundItem>& item, const std::string& address);
    void onLoadProgress(const HttpProgress& progress);
    void onLoaded(SoundItem& item, const HttpReply& reply);
    void onLoadFailed(SoundItem& item, const std::string& reason);
    void onPlayComplete(const SoundManagerEvent& event);
    void onFadeComplete(const SoundManagerEvent& event);

    std::vector<std::shared_ptr<SoundItem>> items;
    /// No longer registered, and still playing.
    std::vector<std::shared_ptr<SoundItem>> leaving;
    /// The latest that is loaded from an address; whatever is told of loading is told of this one.
    std::weak_ptr<SoundItem> pendingExternal;
    std::set<Silence> silence;
};

/// Plays one of a game's sounds, if it has that one: `playSound("spin_click")`.
inline void playSound(std::string_view name) { SoundManager::getInstance().playSound(name); }

}  // namespace core
