#include "app/TovraVozudi_Phone_Main.h"

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "platform/display/Quad.h"

namespace app {

void TovraVozudi_Phone_Main::build() {
    core::Logger::log("TovraVozudi_Phone_Main");
    add<Quad>(core::GlobalConfig::stageWidth, core::GlobalConfig::stageHeight, BLACK);
}

}  // namespace app
