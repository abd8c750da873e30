#include "app/SelectEnvironment.h"

#include "core/ApplicationConfig.h"
#include "core/TovraVozudiColors.h"
#include "core/VersionUtil.h"

namespace app {

namespace {

constexpr double TEXT_WIDTH = 800;
constexpr double LINE = 40;
constexpr int MAX_ENVIRONMENTS = 4;

std::optional<std::string> setting(const std::string& key, int number) {
    return ApplicationConfig::instance().getValue(key + std::to_string(number));
}

}  // namespace

void SelectEnvironment::build() {
    addDialogBG(900, 500, TovraVozudiDialogAssets::getGpuBG);
    addText("SELECT ENVIRONMENT " + VersionUtil::getVersion() + ":", 36, TOP + 40);

    double y = TOP + 100;
    for (int number = 1; number <= MAX_ENVIRONMENTS; ++number)
        if (!setting("selectURL", number).value_or("").empty()) y = addEnvironment(number, y);

    btnOk = add<TextureButton>("okay_button");
    btnOk->moveTo(CENTER_X, BOTTOM - 60);
    btnOk->setEnabled(false);
    btnOk->on(BaseAsset::CLICKED, this, [this] { dispatchBubbling(SceneEvents::ENVIRONMENT_SELECTED); });
}

double SelectEnvironment::addEnvironment(int number, double y) {
    // Place a heading nearer to its own check box than to the one above.
    constexpr double HEADING_OFFSET = 4;
    if (const std::string label = setting("lbl", number).value_or(""); !label.empty()) {
        addText(label + ":", 24, y + HEADING_OFFSET);
        y += LINE;
    }
    const SSFonts font(TTFonts::OPENSANSBOLD, 24, TovraVozudiColors::BROWN);
    const auto box = add<CheckBox>("checkbox_off", "checkbox_on", font);
    box->setText(*setting("selectURL", number));
    box->moveTo(CENTER_X - std::trunc(box->width() / 2), y + LINE / 2 - HEADING_OFFSET);
    box->on(BaseAsset::CLICKED, this, [this, number] { choose(number); });
    checkBoxes[number] = box;
    return y + LINE;
}

void SelectEnvironment::addText(const std::string& text, int size, double y) {
    const SSFonts font(TTFonts::LUCKIESTGUY, size, TovraVozudiColors::BROWN);
    const auto field = add<TextField>(TEXT_WIDTH, LINE, text, font);
    field->moveTo(CENTER_X - TEXT_WIDTH / 2, y);
    field->setTouchable(false);
}

void SelectEnvironment::choose(int number) {
    for (const auto& [other, box] : checkBoxes) box->setChecked(other == number);

    auto& config = ApplicationConfig::instance();
    config.setValue("appBaseURL", setting("selectURL", number));
    config.setValue("siteURL", setting("siteURL", number));
    config.setValue("cdnURL", setting("cdnURL", number));
    btnOk->setEnabled(true);
}

}  // namespace app
