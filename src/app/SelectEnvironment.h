#pragma once

#include "shell/DialogScene.h"
#include "widgets/FormAsset.h"

namespace app {

/// Lets a tester choose the servers before the first request. Then dispatches `ENVIRONMENT_SELECTED`.
class SelectEnvironment : public DialogScene {
protected:
    void build() override;

private:
    double addEnvironment(int number, double y);
    void addText(const std::string& text, int size, double y);
    void choose(int number);

    std::map<int, std::shared_ptr<CheckBox>> checkBoxes;
    std::shared_ptr<TextureButton> btnOk;
};

}  // namespace app
