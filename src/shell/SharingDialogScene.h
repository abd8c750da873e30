#pragma once

#include "services/VozudiService.h"
#include "shell/LinkedNetwork.h"
#include "shell/TemplateDialogScene.h"

namespace shell {

/// A dialog that celebrates something which the player can tell friends in the social network. Once they are told, it
/// closes.
class SharingDialogScene : public TemplateDialogScene {
protected:
    /// What there is to tell: "level_up".
    void share(const std::string& shareType);

private:
    LinkedNetwork network{*this};
    const std::shared_ptr<services::VozudiService> shareService = make<services::VozudiService>();
};

}  // namespace shell
