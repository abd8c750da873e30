#pragma once

#include "shell/PictureDialogScene.h"

namespace progress {

// Simple notifications from the server, which the player can only close.

/// A friend has sent chips.
class GiftReceivedNotification : public TemplateDialogScene {
public:
    /// Uses `customField1` (number of chips) and 2 (name of the sender).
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

/// The player has another free spin of the wheel.
class FreeSpinNotification : public PictureDialogScene {
public:
    void init(const boost::json::value& item) override;
};

}  // namespace progress
