/*
 * Logs the app's version and shows it in a right-aligned text field that takes the size of its
 * content.
 */
#include "app/VersionDisplay.h"

#include "core/Logger.h"
#include "core/VersionUtil.h"

namespace app {

void VersionDisplay::build() {
    const std::string& version = VersionUtil::getVersion();
    Logger::log(">>>>>>> VERSION " + version);
    const auto label = add<TextField>(120, 20, version + " ", font);
    label->setAlign(HorizontalAlign::RIGHT);
    label->setAutoSize(AutoSize::BOTH);
}

}  // namespace app
