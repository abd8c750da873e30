/*
 * Opens phone dialogs on a simulated screen and checks their labels, button positions and text
 * layout by looking up what is displayed. The open helper places each dialog around the same
 * point, so expected positions can be given relative to the dialog's left edge. Pictures are taken
 * along the way.
 */
#include "shell/TovraVozudiDialogPhone.h"
#include "tests/player/SingleScreen.h"

namespace shell {

namespace {

struct DialogFrame : SingleScreen {
    std::shared_ptr<TovraVozudiDialogPhone> open(Dialog::Type type, const MessageDialog& message) {
        const auto dialog = show<TovraVozudiDialogPhone>(type, message);
        // The point becomes the middle of the dialog, so its left edge is at 568 minus half its
        // width.
        dialog->moveTo(568, 320);
        pass(0.1);
        return dialog;
    }
    static double middleOf(std::string_view label) {
        const DisplayObject* text = Screen::findText(label);
        // A missing label gives -1, which is far from all expected positions and so fails the
        // comparison.
        return text ? text->bounds(nullptr).center().x : -1;
    }
};

TEST_F(DialogFrame, LabelsTheButtonsByDialogType) {
    const struct {
        Dialog::Type type;
        const char *yes, *no;
        double yesX, noX;
    } KINDS[] = {{Dialog::DLG_TYPE_FORFEIT, "FORFEIT", "CLOSE", 640, 160},
                 {Dialog::DLG_TYPE_VALIDATE, "YES", "NO", 240, 560},
                 {Dialog::DLG_TYPE_UNKNOWN, "YES", "NO", 240, 560}};
    for (const auto& [type, yes, no, yesX, noX] : KINDS) {
        const auto dialog = open(type, {.text = "Well?", .timeout = 0});
        // 168 is the left edge of a dialog with the default width, so FORFEIT is expected at 168 +
        // 640 = 808.
        EXPECT_NEAR(middleOf(yes), 168 + yesX, 1);
        EXPECT_NEAR(middleOf(no), 168 + noX, 1);
        takePicture(yes);
        // YES and NO occur in two of the cases, so the old dialog must be gone before the next
        // search.
        dialog->removeFromParent(true);
    }
}

TEST_F(DialogFrame, UsesTheRequestedLook) {
    int answer = 0;
    open(Dialog::DLG_TYPE_QUESTON, {.text = "More chips?",
                                    .onComplete = {this, [&](int action) { answer = action; }},
                                    .look = {.yes = {.label = "BUY", .position = Point{100, 200}},
                                             .no = {.label = "NO THANKS", .font = SSFonts(TTFonts::LATO, 14)},
                                             .width = 600,
                                             .height = 300,
                                             .isModal = false}});
    takePicture("own look");
    // With a width of 600, the left edge is at 568 - 300 = 268. The requested position is the
    // middle of the button, so the label is centered at 368.
    EXPECT_NEAR(middleOf("BUY"), 268 + 100, 1);
    tap(waitForText("NO THANKS"));
    EXPECT_EQ(answer, Dialog::DLG_ACTION_NO);
}

TEST_F(DialogFrame, FitsALongText) {
    std::string text = "Dear players";
    // Makes a text of about 700 characters, which has to fit above the button.
    for (int i = 0; i < 14; ++i) text += ", the house tells you a great many things in one go";
    open(Dialog::DLG_TYPE_MESSAGE, {.text = text});
    takePicture("long");
    const Rectangle body = Screen::findText("Dear players")->bounds(nullptr),
                    button = Screen::findPicture("redivavizaz_dialog_yes_btn_001")->bounds(nullptr);
    // The text may touch the upper edge of the button but not overlap it.
    EXPECT_LE(body.y + body.height, button.y);
}

}  // namespace

}  // namespace shell
