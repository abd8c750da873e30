/*
 * Shows one server picture as a dialog: showPicture() loads it under the asset name "imgBG", and
 * buildDialog() lays an invisible button over the area to close it.
 */
#include "shell/PictureDialogScene.h"

#include "core/Logger.h"
#include "core/Readers.h"
#include "widgets/QuadButton.h"

namespace shell {

void PictureDialogScene::showPicture(const std::string& scene, const std::string& folder,
                                     const boost::json::value& file) {
    const std::string name = textOf(file);
    // The name is tested before the folder is added, because the joined path would hide a missing
    // name.
    if (!name.empty()) return loadDialogAssets({{"imgBG", serverPicture(folder + name)}});
    Logger::log(scene + " BOOM!");
    Logger::log("It names no picture");
    close();
}

void PictureDialogScene::buildDialog() {
    const auto area = add<QuadButton>(RIGHT - LEFT, BOTTOM - TOP);
    area->button->setAlpha(0);
    area->moveTo(LEFT, TOP);
    area->on(BaseAsset::CLICKED, this, [this] { close(); });
}

}  // namespace shell
