/*
 * Builds the frame that the dialogs share from the texts, folder and pictures in head. The assets
 * are loaded first, then buildDialog adds background, titles and tabs, and last the view that the
 * subclass makes. Tabs switch dialogs by an event that names the other scene.
 */
#include "progress/CollectablesDialog.h"

#include "shell/DialogParts.h"

namespace progress {

void CollectablesDialog::build() {
    Locations own;
    std::vector<std::string> names = head.pictures;
    // These three are used by the frame itself; head.pictures adds those for the subclass's view.
    names.insert(names.end(), {"history_button", "current_button", "close_orange"});
    for (const std::string& name : names) own.emplace_back(name, packagePicture(head.folder + name + ".png"));
    loadDialogAssets(own);
}

void CollectablesDialog::buildDialog() {
    constexpr double TEXT_WIDTH = 600, TAB_SPACING = 190, VIEW_WIDTH = 730, VIEW_TOP = 158;
    addDialogBG(800, 600, TovraVozudiDialogAssets::getGpuBG);
    addCloseButton(assetManager->texture("close_orange"));
    addText(*this, {CENTER_X - TEXT_WIDTH / 2, TOP + 28.0, TEXT_WIDTH}, head.title, titleFont(36));
    addText(*this, {CENTER_X - TEXT_WIDTH / 2, TOP + 72.0, TEXT_WIDTH}, head.subtitle, plainFont(18));
    // The tabs are centred 95 to the left and right of the middle.
    addTab("current_button", CENTER_X - TAB_SPACING / 2, "CollectablesGamesDialog");
    addTab("history_button", CENTER_X + TAB_SPACING / 2, "CollectablesHistoryDialog");
    const auto view = makeView();
    view->moveTo(CENTER_X - VIEW_WIDTH / 2, TOP + VIEW_TOP);
    addChild(view);
}

void CollectablesDialog::addTab(const char* picture, double x, const std::string& scene) {
    const auto tab = addButton(*this, assetManager->texture(picture), {x, TOP + 124.0}, this,
                               [this, scene] { dispatchBubbling(SceneEvents::LAUNCH_DIALOG_SCENE, {.scene = scene}); });
    tab->setScale(1);
    const bool isOpen = scene == head.scene;
    tab->setTouchable(!isOpen);
    tab->setAlpha(isOpen ? 1 : 0.6);
}

}  // namespace progress
