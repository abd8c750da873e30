/*
 * Owns the named sounds, finds the one that a call means, lets its `SoundItem` do the work and
 * then reports it with an event. New sounds go through `add`, which also starts a request if there
 * is no sound data yet; the reply arrives later in `onLoaded` or `onLoadFailed`. Muting is
 * separate from pausing: it keeps a set of reasons, and changes volumes just when that set stops
 * or starts being empty. `removeAllSounds` moves sounds that still play to `removedItems`, which
 * keeps them alive until they end.
 */
#include "core/SoundManager.h"

#include "core/Logger.h"
#include "platform/device/Application.h"

namespace core {

SoundManager& SoundManager::getInstance() {
    // Never destroyed: games may still remove their sounds while the process exits.
    static SoundManager* manager = new SoundManager;
    return *manager;
}

std::shared_ptr<SoundItem> SoundManager::getSoundItem(std::string_view name) const {
    const auto item = std::ranges::find(items, name, [](const auto& item) { return std::string_view(item->name); });
    return item == items.end() ? nullptr : *item;
}

// ---------------------------------------------------------------- adding and removing

bool SoundManager::addLibrarySound(const std::filesystem::path& file, std::string_view name) {
    // Checks the name before loading, so that a name in use doesn't cost reading the file. `add`
    // checks it again for its other callers.
    if (getSoundItem(name)) return false;
    const auto sound = Sound::load(Application::instance().packagedFolder() / file);
    if (!sound) Logger::log("SoundManager.addLibrarySound " + sound.error().text, Logger::ERROR_LOG);
    return add(name, sound ? *sound : nullptr);
}

bool SoundManager::addPreloadedSound(std::shared_ptr<Sound> sound, std::string_view name) {
    return add(name, std::move(sound));
}

bool SoundManager::addExternalSound(const std::string& url, std::string_view name) { return add(name, nullptr, url); }

bool SoundManager::add(std::string_view name, std::shared_ptr<Sound> sound, const std::string& url) {
    if (getSoundItem(name)) return false;
    const auto item = make<SoundItem>(std::string(name));
    item->sound = std::move(sound);
    if (!item->sound) load(item, url);
    item->muted = areAllMuted();
    item->savedVolume = areAllMuted() ? 0 : 1;
    item->setVolume(item->savedVolume);
    item->on(SoundManagerEvent::SOUND_ITEM_PLAY_COMPLETE, this, &SoundManager::onPlayComplete);
    // The item is in the list before the event, so a listener can already find it by name.
    items.push_back(item);
    dispatch(SoundManagerEvent::SOUND_ITEM_ADDED, {item.get()});
    return true;
}

void SoundManager::removeSound(std::string_view name) {
    const auto item = getSoundItem(name);
    if (item) {
        if (item->loops > 0) item->stop();
        item->loader = nullptr;
        item->off(this);
        item->destroy();
        std::erase(items, item);
    }
    // This is also sent for an unknown name, with a null `soundItem`. After a removal, the local
    // pointer keeps the item alive until the listeners have run.
    dispatch(SoundManagerEvent::SOUND_ITEM_REMOVED, {item.get()});
}

void SoundManager::removeAllSounds() {
    for (const auto& item : items) {
        item->loader = nullptr;
        // It couldn't be stopped later.
        if (item->loops > 0) item->stop();
        // Looping sounds were just stopped and so count as paused; those kept here reach an end.
        // The manager stays subscribed to them, because `onPlayComplete` takes them out of this
        // list again.
        if (!item->paused) removedItems.push_back(item);
    }
    items.clear();
    dispatch(SoundManagerEvent::REMOVED_ALL, {});
}

// ---------------------------------------------------------------- loading from a URL

void SoundManager::load(const std::shared_ptr<SoundItem>& item, const std::string& url) {
    pendingExternal = item;
    item->loader = make<HttpRequest>(url);
    HttpRequest& loader = *item->loader;
    loader.on(HttpRequest::PROGRESS, this, &SoundManager::onLoadProgress);
    // The callback captures a plain reference, because the item owns the loader: a shared pointer
    // here would close a cycle of ownership.
    loader.on(HttpRequest::COMPLETE, this, [this, &item = *item](const HttpReply& reply) { onLoaded(item, reply); });
    loader.on(HttpRequest::FAILED, this,
              [this, &item = *item](const HttpFailure& failure) { onLoadFailed(item, failure.text); });
    loader.send();
}

void SoundManager::onLoadProgress(const HttpProgress& progress) {
    // An unknown total counts as 0 percent and avoids a division by zero. With 512 of 2048 bytes
    // the event carries 25.
    const double share = progress.bytesTotal ? double(progress.bytesLoaded) / double(progress.bytesTotal) : 0;
    // The duration is unknown until the whole sound is loaded.
    dispatch(SoundManagerEvent::SOUND_ITEM_LOAD_PROGRESS, {pendingExternal.lock().get(), 0, std::round(100 * share)});
}

void SoundManager::onLoaded(SoundItem& item, const HttpReply& reply) {
    const auto sound = Sound::decode(reply.body);
    // Data that can't be decoded takes the same path as a failed request, so listeners get the
    // load error for both.
    if (!sound) return onLoadFailed(item, sound.error().text);
    item.sound = *sound;
    item.loader = nullptr;
    const auto loadedItem = std::exchange(pendingExternal, {}).lock();
    // The length is in milliseconds, but the event carries seconds: 2500 becomes 2.5.
    dispatch(SoundManagerEvent::SOUND_ITEM_LOAD_COMPLETE, {loadedItem.get(), item.sound->length() / 1000});
}

void SoundManager::onLoadFailed(SoundItem& item, const std::string& reason) {
    // Logs first, while the loader that reported the failure still exists; the next line releases
    // it.
    Logger::log("SoundManager: " + item.name + " can't be loaded: " + reason, Logger::LOADER_LOG);
    item.loader = nullptr;
    pendingExternal.reset();
    dispatch(SoundManagerEvent::SOUND_ITEM_LOAD_ERROR, {});
}

// ---------------------------------------------------------------- single sounds

void SoundManager::playSound(std::string_view name, double volume, double startTime, int loops, bool resumeFade) {
    const auto item = getSoundItem(name);
    // Written as a negation so that NaN is turned away too, like 0 and negative volumes.
    if (!item || !(volume > 0)) return;
    // `play` ignores an item that isn't paused, so a sound that is still playing has to be stopped
    // before it can start again.
    item->stop();
    item->play(startTime, loops, item->muted ? 0 : volume, resumeFade);
    dispatch(SoundManagerEvent::SOUND_ITEM_PLAY_START, {item.get()});
}

void SoundManager::pauseSound(std::string_view name, bool pauseFade) {
    const auto item = getSoundItem(name);
    if (!item) return;
    item->pause(pauseFade);
    dispatch(SoundManagerEvent::SOUND_ITEM_PAUSE, {item.get()});
}

void SoundManager::stopSound(std::string_view name) {
    const auto item = getSoundItem(name);
    if (!item) return;
    item->stop();
    dispatch(SoundManagerEvent::SOUND_ITEM_STOP, {item.get()});
}

void SoundManager::fadeSound(std::string_view name, double volume, double seconds, bool stopAtEnd) {
    const auto item = getSoundItem(name);
    if (!item) return;
    if (item->muted) item->setVolume(0);
    item->on(SoundManagerEvent::SOUND_ITEM_FADE_COMPLETE, this, &SoundManager::onFadeComplete);
    // A muted item fades from 0 to 0: nothing is heard, but the time still passes, and `stopAtEnd`
    // and the completion event work as usual.
    item->fade(item->muted ? 0 : volume, seconds, stopAtEnd);
    dispatch(SoundManagerEvent::SOUND_ITEM_FADE, {item.get()});
}

void SoundManager::onPlayComplete(const SoundManagerEvent& event) {
    dispatch(SoundManagerEvent::SOUND_ITEM_PLAY_COMPLETE, event);
    // Dropped only after the event was passed on, since this list may hold the last pointer to the
    // item that the listeners receive.
    std::erase_if(removedItems, [&](const auto& item) { return item.get() == event.soundItem; });
}

void SoundManager::onFadeComplete(const SoundManagerEvent& event) {
    dispatch(SoundManagerEvent::SOUND_ITEM_FADE_COMPLETE, event);
    // `fadeSound` subscribes for each fade, so the subscription ends with the fade.
    event.soundItem->off(SoundManagerEvent::SOUND_ITEM_FADE_COMPLETE, this);
}

// ---------------------------------------------------------------- all sounds

// These functions iterate over a copy of the list, because listeners may add and remove sounds.

void SoundManager::playAllSounds(bool resumeFade, bool onlyPausedByAll) {
    for (const auto& item : std::vector(items)) {
        // Reads and clears the mark in one step, so that a sound is resumed once for each time it
        // was marked. Without `onlyPausedByAll` the exchange isn't reached and the mark stays.
        if (onlyPausedByAll && !std::exchange(item->pausedByAll, false)) continue;
        // The item's present volume is passed on, and `playSound` skips a sound whose volume is 0.
        // It also looks up the name again, so a sound that a listener has removed meanwhile is
        // passed over.
        playSound(item->name, item->volume(), 0, 0, resumeFade);
    }
    dispatch(SoundManagerEvent::PLAY_ALL, {});
}

void SoundManager::pauseAllSounds(bool pauseFade, bool onlyPlaying) {
    for (const auto& item : std::vector(items)) {
        if (onlyPlaying && item->paused) continue;
        if (onlyPlaying) item->pausedByAll = true;
        // With `onlyPlaying` false, sounds that are already paused get here too. Their state
        // doesn't change, but the pause event is sent for them as well.
        pauseSound(item->name, pauseFade);
    }
    dispatch(SoundManagerEvent::PAUSE_ALL, {});
}

void SoundManager::stopAllSounds(bool onlyPlaying) {
    for (const auto& item : std::vector(items)) {
        if (onlyPlaying && item->paused) continue;
        // Stopped sounds get the same mark as paused ones, so `playAllSounds` with
        // `onlyPausedByAll` starts them again.
        if (onlyPlaying) item->pausedByAll = true;
        stopSound(item->name);
    }
    dispatch(SoundManagerEvent::STOP_ALL, {});
}

void SoundManager::muteAllSounds(MuteReason reason) {
    const bool wasMuted = areAllMuted();
    muteReasons.insert(reason);
    // Only the first reason may save the volumes. A second pass would read the muted volume 0 and
    // overwrite the one to restore.
    if (wasMuted) return;
    for (const auto& item : items) {
        item->savedVolume = item->volume();
        item->muted = true;
        item->setVolume(0);
    }
    dispatch(SoundManagerEvent::MUTE_ALL, {});
}

void SoundManager::unmuteAllSounds(MuteReason reason) {
    // Does nothing if the reason wasn't set or another one remains. After muting for
    // PLAYER_SETTING and APP_INACTIVE, the first removal changes no volume and the second restores
    // them all.
    if (muteReasons.erase(reason) == 0 || areAllMuted()) return;
    for (const auto& item : items) {
        item->muted = false;
        item->setVolume(item->savedVolume);
    }
    dispatch(SoundManagerEvent::UNMUTE_ALL, {});
}

// ---------------------------------------------------------------- properties

void SoundManager::setSoundVolume(std::string_view name, double volume) {
    if (const auto item = getSoundItem(name)) item->setVolume(volume);
}

double SoundManager::getSoundVolume(std::string_view name) const {
    const auto item = getSoundItem(name);
    return item ? item->volume() : 0;
}

double SoundManager::getSoundPosition(std::string_view name) const {
    const auto item = getSoundItem(name);
    // Asks the channel, because the item's own `position` is just a saved point for continuing and
    // doesn't advance during playback.
    return item && item->channel ? item->channel->position() : 0;
}

double SoundManager::getSoundDuration(std::string_view name) const {
    const auto item = getSoundItem(name);
    return item && item->sound ? item->sound->length() : 0;
}

bool SoundManager::isSoundPaused(std::string_view name) const {
    const auto item = getSoundItem(name);
    // Also true for a sound that was stopped, has ended or was never played, since `paused` means
    // that nothing is playing.
    return item && item->paused;
}

bool SoundManager::isSoundPausedByAll(std::string_view name) const {
    const auto item = getSoundItem(name);
    return item && item->pausedByAll;
}

}  // namespace core
