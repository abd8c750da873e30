#pragma once

#include "shell/SharingDialogScene.h"

namespace progress {

/// A new level: what came with it, and the game that it opens.
class LevelUpNotification : public SharingDialogScene {
public:
    /// `customField5` is the level; 4 are its chips, and 6 its reward points.
    void init(const boost::json::value& record) override;

protected:
    void build() override;
    void buildDialog() override;
    /// The new chips show in the lobby.
    void close() override;

private:
    /// Null when the app doesn't know the level.
    const boost::json::value* findTier() const;
    std::shared_ptr<Sprite> addReward(double y, const char* icon, const char* field);
    void addGame(const std::string& imageName);
    void onLoadImageProgress(double ratio);

    std::shared_ptr<Sprite> game;
    /// Under which the game's picture is found.
    std::string gamePicture;
};

}  // namespace progress
