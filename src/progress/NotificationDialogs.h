#pragma once

#include "shell/PictureDialogScene.h"

namespace progress {

// The simplest of what the server lets the player know: each is read, and closed.

/// Chips from a friend.
class GiftReceivedNotification : public TemplateDialogScene {
public:
    /// `customField1` are the chips, `customField2` is who sent them.
    void init(const boost::json::value& item) override;

protected:
    void buildDialog() override;
};

class MessageNotification : public PictureDialogScene {
public:
    void init(const boost::json::value& item) override;
};

class MarketingMessageNotification : public PictureDialogScene {
public:
    void init(const boost::json::value& item) override;
};

/// The wheel can be spun once more.
class FreeSpinNotification : public PictureDialogScene {
public:
    void init(const boost::json::value& item) override;
};

}  // namespace progress
