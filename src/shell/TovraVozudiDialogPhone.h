#pragma once

#include "shell/Dialog.h"
#include "widgets/MovieButton.h"

namespace shell {

/// How standard dialogs look on a phone: a frame of parchment in the stage's middle, over a dim layer that takes
/// all touches. Dialogs that ask for more than an answer add a panel to it.
class TovraVozudiDialogPhone : public Dialog {
public:
    using Dialog::Dialog;

    const double dialogWidth = look.width, dialogHeight = look.height;

protected:
    void build() override;
    /// The button that agrees was tapped.
    virtual void onConfirm() { complete(DLG_ACTION_YES); }

    /// Puts a text in the place of the header or the body, and the body below the header.
    void show(const std::string& header, const std::string& message);
    void centerTexts();

    std::shared_ptr<TextField> lblHeader, lblBody;
    std::shared_ptr<LabelMovieButton> btnYes, btnNo;

private:
    void addBackground();
    void addTexts();
    void addButtons();
    std::shared_ptr<LabelMovieButton> addButton(const char* textures, double place, const char* label,
                                                const DialogButton& own);
};

/// What dialogs are written in.
SSFonts dialogHeaderFont();
SSFonts dialogBodyFont(Color color = 0x723C2C);

}  // namespace shell
