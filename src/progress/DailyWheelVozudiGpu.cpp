#include "progress/DailyWheelVozudiGpu.h"

#include "core/GlobalConfig.h"
#include "platform/display/Quad.h"
#include "widgets/TextureButton.h"

namespace progress {

using core::GlobalConfig;

void DailyWheelVozudiGpu::build() {
    add<Quad>(GlobalConfig::stageWidth, GlobalConfig::stageHeight, BLACK)->setAlpha(0.5);
    const auto close = add<TextureButton>("close_orange");
    close->moveTo(GlobalConfig::stageWidth - 45, 45);
    close->on(BaseAsset::CLICKED, this, [this] { dispatch(CLOSE_DAILY_WHEEL_VOZUDI); });
}

}  // namespace progress
