#pragma once

#include "shell/DialogScene.h"
#include "widgets/FormAsset.h"

namespace app {

/// Lets a tester choose the servers before anything talks to one.
class SelectEnvironment : public shell::DialogScene {
public:
    /// It bubbles.
    static constexpr EventType<> ENVIRONMENT_SELECTED{"ENVIRONMENT_SELECTED"};


protected:
    void build() override;

private:
    double addEnvironment(int number, double y);
    std::shared_ptr<TextField> addText(const std::string& text, int size, double y);
    void choose(int number);

    std::map<int, std::shared_ptr<CheckBox>> checkBoxes;
    std::shared_ptr<TextureButton> btnOk;
};

}  // namespace app
