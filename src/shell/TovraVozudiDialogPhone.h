#pragma once

#include "shell/Dialog.h"
#include "widgets/MovieButton.h"

namespace shell {

/// The standard dialog on phones: a parchment frame in the centre of the stage, and a dimmed background that blocks all
/// touches. Derived classes add further controls.
class TovraVozudiDialogPhone : public Dialog {
public:
    using Dialog::Dialog;

    const double dialogWidth = look.width, dialogHeight = look.height;

protected:
    void build() override;
    /// Called when the confirming button was tapped.
    virtual void onConfirm() { complete(DLG_ACTION_YES); }

    /// Sets the texts of the header and the body, and places the body below the header.
    void show(const std::string& header, const std::string& message);
    void centerTexts();

    std::shared_ptr<TextField> lblHeader, lblBody;
    std::shared_ptr<LabelMovieButton> btnYes;

private:
    void addBackground();
    void addTexts();
    void addButtons();
    std::shared_ptr<LabelMovieButton> addButton(const char* textures, double position, const char* label,
                                                const DialogButton& own);
};

/// Centres the label of a dialog's button on its face, which is above the centre of the picture.
constexpr int DIALOG_LABEL_Y = -5;
SSFonts dialogHeaderFont();
SSFonts dialogBodyFont(Color color = 0x723C2C);

}  // namespace shell
