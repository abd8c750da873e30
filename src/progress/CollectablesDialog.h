#pragma once

#include "shell/TemplateDialogScene.h"

namespace progress {

/// Common base of the dialogs with current and past puzzles. They share a frame with a tab for each.
class CollectablesDialog : public TemplateDialogScene {
protected:
    struct Head {
        const char *title, *subtitle;
        /// The folder of the pictures in the dialogs' content package.
        std::string folder;
        /// The dialog's own scene name. Its tab is disabled.
        std::string scene;
        std::vector<std::string> pictures;
    };
    explicit CollectablesDialog(Head head) : head(std::move(head)) {}

    void build() override;
    void onLoadComplete() override { buildDialog(); }
    void buildDialog() override;
    /// Creates the content below the tabs.
    virtual std::shared_ptr<Sprite> makeView() = 0;

private:
    void addTab(const char* picture, double x, const std::string& scene);

    const Head head;
};

}  // namespace progress
