#pragma once

#include "shell/SharingDialogScene.h"

namespace progress {

/// Shown when the player reaches a level: its rewards, and the game that it unlocks.
class LevelUpNotification : public SharingDialogScene {
public:
    /// Uses `customField5` (level), 4 (chips) and 6 (reward points).
    void init(const boost::json::value& record) override;

protected:
    void build() override;
    void buildDialog() override;
    /// Also requests the balance, so that the lobby shows the new chips.
    void close() override;

private:
    /// The loyalty level that was reached, or null if the app has no record of it.
    const boost::json::value* findTier() const;
    std::shared_ptr<Sprite> addReward(double y, const char* icon, const char* field);
    void addGame(const std::string& imageName);
    void onLoadImageProgress(double ratio);

    std::shared_ptr<Sprite> game;
    /// Texture name of the unlocked game's picture.
    std::string gamePicture;
};

}  // namespace progress
