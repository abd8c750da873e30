#pragma once

#include "shell/TemplateDialogScene.h"

namespace progress {

/// The frame of the two lists of puzzles, with a tab for each.
class CollectablesDialog : public TemplateDialogScene {
protected:
    struct Head {
        const char *title, *subtitle;
        /// Where its pictures lie, in the package of the dialogs.
        std::string folder;
        /// The tab that is open.
        std::string scene;
        std::vector<std::string> pictures;
    };
    explicit CollectablesDialog(Head head) : head(std::move(head)) {}

    void build() override;
    void onLoadComplete() override { buildDialog(); }
    void buildDialog() override;
    /// Below the tabs.
    virtual std::shared_ptr<Sprite> makeView() = 0;

private:
    void addTab(const char* picture, double x, const std::string& scene);

    const Head head;
};

}  // namespace progress
