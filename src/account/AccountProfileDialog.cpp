#include "account/AccountProfileDialog.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "account/AccountForm.h"
#include "core/ApplicationConfig.h"
#include "core/ChipType.h"
#include "core/Readers.h"
#include "core/StringUtil.h"
#include "platform/device/Application.h"
#include "services/UserInfo.h"
#include "widgets/QuadButton.h"

namespace account {

using boost::json::value;

namespace {

constexpr double NAME_TOP = 92, AVATAR_MIDDLE = 190, BUTTONS_MIDDLE = 296, CARD_MIDDLE = 530;
constexpr double STATISTICS_TOP = 346, STATISTIC_WIDTH = 310, STATISTIC_HEIGHT = 35, COLUMN_SPACING = 30;

/// The first half is in the left column, the second half in the right one.
constexpr const char* LABELS[] = {"Level:", "Play Chips:", "Badges:", "Biggest Win:", "Most Chips:", "Wins:"};

}  // namespace

void AccountProfileDialog::build() { loadDialogBackground(GlobalAssets::getTexture("bg_profile")); }

/// Places the panel at the upper edge of the stage.
void AccountProfileDialog::buildDialog() {
    spriteBG->moveTo(CENTER_X, imgBG->height() / 2);
    updateEdges();
    addCloseButton();
    addName();
    addAvatar();
    addButton("connect_fb_button_small", CENTER_X - 150, BUTTONS_MIDDLE)
        ->on(BaseAsset::CLICKED, this, &AccountProfileDialog::connectNetwork);
    addButton("all_avatars_button", CENTER_X + 150, BUTTONS_MIDDLE)
        ->on(BaseAsset::CLICKED, this, &AccountProfileDialog::openAvatars);
    addStatistics();
    if (UserInfo::getInstance().rewardsAccountId.empty())
        addButton("connect_card_profile", CENTER_X, CARD_MIDDLE)->on(BaseAsset::CLICKED, this, [] {
            Application::instance().openUrl(ApplicationConfig::instance().value("privilegesSignupURL"));
        });

    statsService->on(VozudiService::SUCCESSFUL, this, &AccountProfileDialog::onStatistics);
    statsService->callGetUserStats();
}

std::shared_ptr<TextureButton> AccountProfileDialog::addButton(const char* texture, double x, double y) {
    const auto button = add<TextureButton>(texture);
    button->moveTo(x, TOP + y);
    return button;
}

void AccountProfileDialog::addName() {
    const std::string& nickname = UserInfo::getInstance().nickName;
    const auto name =
        add<TextField>(RIGHT - LEFT, 36, nickname.empty() ? "CHOOSE A NICKNAME" : boost::to_upper_copy(nickname),
                       SSFonts(TTFonts::LATO, 26, ACCOUNT_BROWN));
    name->moveTo(LEFT, TOP + NAME_TOP);
    name->setTouchable(false);

    constexpr double WIDTH = 300;
    const auto area = add<QuadButton>(WIDTH, name->height());
    area->button->setAlpha(0);
    area->moveTo(CENTER_X - WIDTH / 2, name->y());
    area->on(BaseAsset::CLICKED, this, &AccountProfileDialog::openAvatars);
}

void AccountProfileDialog::addAvatar() {
    const auto avatar = add<MovieButton>("avatar_");
    avatar->setScale(0.8, 0.75);
    avatar->moveTo(CENTER_X, TOP + AVATAR_MIDDLE);
    showAvatar(*avatar, UserInfo::getInstance().avatarID);
    avatar->on(BaseAsset::CLICKED, this, &AccountProfileDialog::openAvatars);
    addAvatarFrame(*avatar, 2, ACCOUNT_BROWN);
}

void AccountProfileDialog::addStatistics() {
    const auto addText = [this](const char* text, const SSFonts& font, HorizontalAlign align, int number) {
        const auto field = add<TextField>(STATISTIC_WIDTH, STATISTIC_HEIGHT, text, font);
        const bool isLeft = number < STATISTICS / 2;
        field->setAlign(align);
        field->moveTo(isLeft ? CENTER_X - COLUMN_SPACING / 2 - STATISTIC_WIDTH : CENTER_X + COLUMN_SPACING / 2,
                      TOP + STATISTICS_TOP + number % (STATISTICS / 2) * STATISTIC_HEIGHT);
        field->setTouchable(false);
        return field;
    };
    for (int number = 0; number < STATISTICS; ++number) {
        addText(LABELS[number], SSFonts(TTFonts::LATO, 20, ACCOUNT_BROWN), HorizontalAlign::LEFT, number);
        values[number] = addText("", SSFonts(TTFonts::LUCKIESTGUY, 22, ACCOUNT_BROWN), HorizontalAlign::RIGHT, number);
    }
    values[BADGES]->setText("0");
}

void AccountProfileDialog::connectNetwork() {
    network.require(nullptr, LinkedNetwork::WRONG_ACCOUNT, &LinkedNetwork::showAlreadyLinked);
}

void AccountProfileDialog::onStatistics(const std::string& text) {
    const value reply = parsed(text);
    const value& payload = at(reply, "payload");
    if (payload.is_null()) return;

    const auto& user = UserInfo::getInstance();
    const auto chips = [&](const value& units) {
        return ChipType(numberOf(units) * 100, user.activeCurrency).clientString();
    };
    const value& mostChips = at(payload, "most_chips");
    values[MOST_CHIPS]->setText(mostChips.is_null() ? "N/A" : chips(mostChips));
    for (const auto& [key, statistic] : {std::pair("biggest_win", BIGGEST_WIN), std::pair("wins", WINS)})
        if (const value& count = at(payload, key); !count.is_null())
            values[statistic]->setText(StringUtil::injectCommas(numberOf(count)));
    if (const value& badges = at(payload, "my_badges_count"); !badges.is_null())
        values[BADGES]->setText(textOf(badges));

    const value& balance = at(user.balances, "PLAY", "availableBalance");
    values[PLAY_CHIPS]->setText(user.activeCurrency == "PLAY" && !balance.is_null() ? chips(balance) : "0");
    values[LEVEL]->setText(textOf(at(user.loyaltyVozudiXP, "current_loyalty_level")));
}

}  // namespace account
