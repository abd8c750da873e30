/*
 * Builds a dialog from a backdrop, a frame, two texts and one or two buttons, and turns taps into
 * the dialog's result. `build` adds the parts from back to front, with coordinates that count from
 * the frame's top left corner. The dialog's type selects a row of `BUTTONS` for labels and
 * positions, and `look` can replace parts of it. The confirming button goes through the virtual
 * `onConfirm`, while the other button and the close button complete the dialog with
 * `DLG_ACTION_NO` directly.
 */
#include "shell/TovraVozudiDialogPhone.h"

#include "core/GlobalConfig.h"
#include "platform/display/Quad.h"
#include "platform/event/FindIn.h"
#include "shell/DialogAssets.h"
#include "widgets/TextureButton.h"

namespace shell {

namespace {

constexpr double BACKDROP_ALPHA = 0.5;
constexpr double BUTTONS_MARGIN = 70, HALF_BUTTON_HEIGHT = 34;
constexpr int MIN_FONT_SIZE = 14;

/// The labels of the buttons, and their positions as fractions of the dialog's width. A message has only the first
/// button. Types that aren't listed use YES and NO.
struct Buttons {
    Dialog::Type type;
    const char *yes, *no;
    double yesX, noX;
};

constexpr Buttons BUTTONS[] = {
    {Dialog::DLG_TYPE_QUESTON, "YES", "NO", 0.3, 0.7},
    {Dialog::DLG_TYPE_MESSAGE, "OK", nullptr, 0.5, 0},
    {Dialog::DLG_TYPE_FORFEIT, "FORFEIT", "CLOSE", 0.8, 0.2},
    {Dialog::DLG_TYPE_BUYIN, "BUY-IN", "CANCEL", 0.3, 0.7},
    {Dialog::DLG_TYPE_REGISTRATION, "REGISTER", "CANCEL", 0.3, 0.7},
    {Dialog::DLG_TYPE_REBUY_ADDON, "REBUY", "CANCEL", 0.3, 0.7},
};

}  // namespace

SSFonts dialogHeaderFont() { return {"DialogHeaderFont", 36, 0x723C2C}; }
SSFonts dialogBodyFont(Color color) { return {"DialogBodyFont", 24, color}; }

void TovraVozudiDialogPhone::build() {
    // With the pivot in the middle, the dialog's own position is that of its centre. The children
    // still count from the corner.
    setPivot(dialogWidth / 2, dialogHeight / 2);
    addBackground();
    addTexts();
    addButtons();
}

void TovraVozudiDialogPhone::addBackground() {
    // Twice the size of the stage, to cover it wherever the dialog's layer is.
    if (look.isModal) {
        const auto backdrop = add<Quad>(2 * GlobalConfig::stageWidth, 2 * GlobalConfig::stageHeight, BLACK);
        // Puts the backdrop's centre on the dialog's. With a stage 1000 wide and a dialog 600
        // wide, it starts at 300 - 1000 = -700 and ends at 1300, so its middle is at 300.
        backdrop->moveTo(dialogWidth / 2 - GlobalConfig::stageWidth, dialogHeight / 2 - GlobalConfig::stageHeight);
        backdrop->setAlpha(BACKDROP_ALPHA);
    }
    addChild(TovraVozudiDialogAssets::getGpuBG(dialogWidth, dialogHeight));

    const auto btnClose = add<TextureButton>("redivavizaz_dialog_close");
    btnClose->moveTo(dialogWidth - 10 - btnClose->width() / 2, 10 + btnClose->height() / 2);
    // Gives the same answer as the second button, and is the only way to answer no in a message,
    // which lacks that button.
    btnClose->on(BaseAsset::CLICKED, this, [this] { complete(DLG_ACTION_NO); });
}

void TovraVozudiDialogPhone::addTexts() {
    const auto addText = [&](double margin, double y, const SSFonts& font) {
        const auto text = add<TextField>(dialogWidth - 2 * margin, font.size, "", font);
        text->setAlign(HorizontalAlign::LEFT);
        text->setAlign(VerticalAlign::TOP);
        text->setAutoSize(AutoSize::VERTICAL);
        text->moveTo(margin, y);
        text->setTouchable(false);
        return text;
    };
    lblHeader = addText(30, 20, dialogHeaderFont());
    // The 0 is provisional: `show` sets the body's position when it knows the header's height.
    lblBody = addText(40, 0, dialogBodyFont());
    show(header(), message());
}

void TovraVozudiDialogPhone::show(const std::string& newHeader, const std::string& newMessage) {
    lblHeader->setText(newHeader);
    lblBody->setText(newMessage);
    // The header's height follows its text, so the text must be set before this line.
    lblBody->setY(lblHeader->y() + lblHeader->height() + 10);

    // A text from the server may be too long for the dialog.
    const double availableHeight = dialogHeight - BUTTONS_MARGIN - HALF_BUTTON_HEIGHT - lblBody->y();
    SSFonts font = dialogBodyFont();
    // Each call starts again at size 24, so a short text after a long one is large again. The size
    // drops by one until the text fits or reaches 14, where a very long text may still not fit. In
    // a dialog 400 high with the body at 80, 400 - 70 - 34 - 80 = 216 is available.
    for (lblBody->setFont(font); lblBody->height() > availableHeight && font.size > MIN_FONT_SIZE;
         lblBody->setFont(font))
        --font.size;
}

void TovraVozudiDialogPhone::centerTexts() {
    for (const auto& text : {lblHeader, lblBody}) text->setAlign(HorizontalAlign::CENTER);
}

void TovraVozudiDialogPhone::addButtons() {
    const Buttons* known = findIn(BUTTONS, type, &Buttons::type);
    // The first row doubles as the default, so the question must stay at the top of the table.
    const Buttons& buttons = known ? *known : BUTTONS[0];
    btnYes = addButton("redivavizaz_dialog_yes_btn_", buttons.yesX, buttons.yes, look.yes);
    btnYes->on(BaseAsset::CLICKED, this, &TovraVozudiDialogPhone::onConfirm);
    if (!buttons.no) return;
    const auto btnNo = addButton("redivavizaz_dialog_no_btn_", buttons.noX, buttons.no, look.no);
    btnNo->on(BaseAsset::CLICKED, this, [this] { complete(DLG_ACTION_NO); });
}

std::shared_ptr<LabelMovieButton> TovraVozudiDialogPhone::addButton(const char* textures, double position,
                                                                    const char* label, const DialogButton& own) {
    // Textures, font, label and position are replaced independently of each other; what `own`
    // leaves empty comes from the arguments.
    const auto button = add<LabelMovieButton>(own.textures.empty() ? textures : own.textures.c_str(),
                                              own.font.value_or(dialogBodyFont(WHITE)));
    button->labelYOffset = DIALOG_LABEL_Y;
    button->setText(own.label.empty() ? label : own.label);
    // An own position is a point in the dialog, but `position` is a fraction: 0.3 in a dialog 600
    // wide gives x = 180.
    const Point middle = own.position.value_or(Point{position * dialogWidth, dialogHeight - BUTTONS_MARGIN});
    button->moveTo(middle.x, middle.y);
    return button;
}

}  // namespace shell
