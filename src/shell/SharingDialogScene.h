#pragma once

#include "services/VozudiService.h"
#include "shell/LinkedNetwork.h"
#include "shell/TemplateDialogScene.h"

namespace shell {

/// A dialog about an event that the player can share with friends in the social network. It closes after sharing.
class SharingDialogScene : public TemplateDialogScene {
protected:
    /// `shareType` is the kind of event, such as "level_up".
    void share(const std::string& shareType);

private:
    LinkedNetwork network{*this};
    const std::shared_ptr<VozudiService> shareService = make<VozudiService>();
    bool isSharing = false;
};

}  // namespace shell
