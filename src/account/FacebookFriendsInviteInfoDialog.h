#pragma once

#include "shell/TemplateDialogScene.h"

namespace account {

/// Tells what an invitation is worth. The inviting itself happens on a page of the server's.
class FacebookFriendsInviteInfoDialog : public TemplateDialogScene {
protected:
    void build() override;
    void buildDialog() override;

private:
    void openInvitePage();
};

}  // namespace account
