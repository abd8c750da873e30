#pragma once

#include "shell/TemplateDialogScene.h"

namespace account {

/// Shows the reward for an invitation. The player invites friends on a web page of the server.
class FacebookFriendsInviteInfoDialog : public TemplateDialogScene {
protected:
    void build() override;
    void buildDialog() override;

private:
    void openInvitePage();
};

}  // namespace account
