/*
 * Shows a prize wheel that turns to a result already fixed in the reply, then counts up the spin
 * prize, the bonuses and their total. The constructor reads the amounts, `build` loads the
 * pictures, and `show` assembles the screen. A tap on the spin button starts a chain of timers and
 * tweens: acceleration, slowing down to `finalDegree`, the win panel, then the counting. Two steps
 * turn the wheel through the shared `angle`, and `isAccelerating` decides whether the frame
 * handler may move it. Closing fades the screen and then sends a bubbling event.
 */
#include "progress/DailyWheelVozudiGpu.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <random>

#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/SoundManager.h"
#include "core/StringUtil.h"
#include "platform/device/Application.h"
#include "progress/DailyWheelSegment.h"
#include "progress/WinPanel.h"
#include "services/UserInfo.h"

namespace progress {

using boost::json::value;

namespace {

constexpr double HUB_Y = 350, PANEL_Y = 380;
// Full turns during the slowing down, 360 * 8 = 2880 degrees. Turns made before it don't count,
// because `onSpinSlowDown` first removes them from the angle.
constexpr int FULL_SPINS = 8;
constexpr double FIELD_DEGREES = 360.0 / WHEEL_FIELDS;
/// The speed is in degrees per frame of 1/60 second, independent of the real frame rate.
constexpr double MAX_SPEED = 11, FRAMES = 60;
/// Seconds after the tap on the spin button.
constexpr double CLICKING_STARTS = 0.4, SLOW_DOWN_STARTS = 4;
// The win panel appears 4 + 8 + 2 = 14 seconds after the tap. A quadratic ease-out starts at twice
// its average speed: 2880 degrees in 8 seconds start at 720 per second, close to the 11 * 60 = 660
// before it. Changing one of these values alone can make the speed jump.
constexpr double SLOW_TIME = 8, WIN_DELAY = 2;

// Each name is both the sound's key and its file name under `sounds/`. A sound that the wheel
// plays has to be listed here, or `show` doesn't load it and `dispose` doesn't stop it.
constexpr const char* SOUNDS[] = {"lobbyMusic",      "wheelAppearing",  "spinClick",    "spinningClick",
                                  "bonusChips",      "winWindowEnter",  "friendsBonus", "consecutiveBonus",
                                  "privilegesBonus", "grandTotalBonus", "closeClick"};
constexpr double MUSIC_VOLUME = 0.35, CHIPS_VOLUME = 0.15, EFFECT_VOLUME = 0.2;

void playSound(const char* name, double volume = EFFECT_VOLUME) { SoundManager::getInstance().playSound(name, volume); }

value sampleOptions() {
    return {{"winningIndex", 0},     {"winningOptions", {1000, 1250, 2075, 2300, 2700, 3200, 3850, 4020, 4680, 5000}},
            {"friendsBonus", 10000}, {"daysBonus", 5000},
            {"levelBonus", 0},       {"tovraBonus", 10000}};
}

// Returns a copy, so that the wheel doesn't depend on how long the caller keeps `reply`.
value optionsIn(const value& reply) {
    if (reply.is_null()) {
        value sample = sampleOptions();
        Logger::log("Vozudi Daily Wheel FAKE Options: " + serialize(sample));
        return sample;
    }
    const value& payload = at(reply, "payload");
    const value& options = payload.is_null() ? reply : payload;
    Logger::log("Vozudi Daily Wheel Options: " + serialize(options));
    return options;
}

// The static null value lets the function return a valid reference even if the list is missing or
// too short for `index`.
const value& fieldOf(const value& options, size_t index) {
    static const value nothing;
    const auto* fields = at(options, "winningOptions").if_array();
    return fields && index < fields->size() ? (*fields)[index] : nothing;
}

int64_t chipsOf(const value& number) { return integerOf<int64_t>(number); }

// While a figure is counting, its amount has a fraction. Cutting it off, 1234.9 to 1234, keeps the
// next whole number from appearing too early.
std::string grouped(double amount) { return StringUtil::injectCommas(std::trunc(amount)); }

}  // namespace

struct DailyWheelVozudiGpu::Edition {
    const char* font;
    Color figures, total;
    double labelDistance;
    Point wordBubble;
    bool hasLogo;

    static const Edition& current() {
        static const Edition standard{DAILY_WHEEL_FONT_TOVRA, 0xFFE9A0, WHITE, 160, {216, 150}, false};
        static const Edition quellan{DAILY_WHEEL_FONT_QUELLAN, 0x9AF4E4, WHITE, 165, {900, 150}, true};
        return boost::to_lower_copy(GlobalConfig::clientApp) == "quellan" ? quellan : standard;
    }
};

// Members are initialised in the order of their declaration in the class. `options` must stay
// declared before `winningIndex`, and both before `spinValue`, which is looked up with them.
DailyWheelVozudiGpu::DailyWheelVozudiGpu(const value& reply)
    : edition(Edition::current()),
      options(optionsIn(reply)),
      winningIndex(integerOf<size_t>(at(options, "winningIndex"))),
      spinValue(chipsOf(fieldOf(options, winningIndex))),
      friendsBonus(chipsOf(at(options, "friendsBonus"))),
      daysBonus(chipsOf(at(options, "daysBonus"))),
      tovraBonus(chipsOf(at(options, "tovraBonus"))) {}

/// Stops and removes the wheel's sounds, so that none of them continues in the lobby.
void DailyWheelVozudiGpu::dispose() {
    for (const char* name : SOUNDS) {
        SoundManager::getInstance().stopSound(name);
        SoundManager::getInstance().removeSound(name);
    }
    Sprite::dispose();
    assets->purge();
}

// ---------------------------------------------------------------- layout

void DailyWheelVozudiGpu::build() {
    // The dimming lies outside `screen`, so it is there while the pictures load and doesn't fade
    // in `onClose`.
    add<Quad>(GlobalConfig::stageWidth, GlobalConfig::stageHeight, BLACK)->setAlpha(0.5);
    assets->enqueue(Application::instance().packagedFolder() / "lobby/daily");
    assets->loadQueue(this, &DailyWheelVozudiGpu::onLoadProgress);
}

void DailyWheelVozudiGpu::onLoadProgress(double ratio) {
    if (ratio == 1) delayedCall(0.75, this, &DailyWheelVozudiGpu::show);
}

void DailyWheelVozudiGpu::show() {
    // If the player has switched the sounds off, don't add them. `playSound` then has no effect.
    const auto& settings = UserInfo::getInstance().gameSettings;
    if (!settings || isFlagSet(at(*settings, "play_sounds")))
        for (const char* name : SOUNDS)
            SoundManager::getInstance().addLibrarySound("sounds/" + std::string(name) + ".wav", name);
    SoundManager::getInstance().playSound("lobbyMusic", MUSIC_VOLUME, 0, 100);
    playSound("wheelAppearing");

    screen = add<Sprite>();
    const auto background = screen->add<Image>(assets->texture("DailyWheel_Background"));
    background->setSize(GlobalConfig::stageWidth, GlobalConfig::stageHeight);
    background->setTouchable(false);
    if (edition.hasLogo) addPicture(*screen, "DailyWheel_Logo", 130, 44);
    addWheel();
    const auto banner = addPicture(*screen, "DailyWheel_Banner", GlobalConfig::stageWidth / 2, 0);
    banner->setY(banner->height() / 2);
    addWinPanel();
    addButton(*screen, "DailyWheel_ButtonClose", GlobalConfig::stageWidth - 45, 45)
        ->on(BaseAsset::CLICKED, this, &DailyWheelVozudiGpu::onClose);
    screen->setAlpha(0);
    tween(*screen, 1).alpha(1);
}

void DailyWheelVozudiGpu::addWheel() {
    // `wheel` stands still at the hub and `turning` rotates inside it. Overlay, pointer and spin
    // button are children of `wheel`, so they stay in place while the labels turn.
    const auto wheel = screen->add<Sprite>();
    wheel->moveTo(GlobalConfig::stageWidth / 2, HUB_Y);
    turning = wheel->add<Sprite>();
    turning->setTouchable(false);
    addPicture(*turning, "DailyWheel_Wheel", 0, 0);
    for (int field = 0; field < WHEEL_FIELDS; ++field) {
        const std::string label = textOf(fieldOf(options, size_t(field)));
        // Fields are laid out counter-clockwise, so a clockwise turn by `field * FIELD_DEGREES`
        // brings that field to the pointer at the top. With ten fields, field 3 sits at -108
        // degrees and needs a turn of 108.
        turning->add<DailyWheelSegment>(label, edition.font, edition.labelDistance)
            ->setRotation(-field * FIELD_DEGREES * DEGREE);
    }
    addPicture(*wheel, "DailyWheel_Overlay", 0, 0);
    addPicture(*wheel, "DailyWheel_Pointer", 0, -266);
    btnSpin = addButton(*wheel, "DailyWheel_ButtonSpin", 0, 0);
    btnSpin->disabledAlpha = 1;
    btnSpin->on(BaseAsset::CLICKED, this, &DailyWheelVozudiGpu::onSpin);
}

void DailyWheelVozudiGpu::addWinPanel() {
    winPanel = screen->add<Sprite>();
    winPanel->moveTo(GlobalConfig::stageWidth / 2, PANEL_Y);
    addPicture(*winPanel, "DailyWheel_WinScreen", 0, 0);
    spinChip = addPicture(*winPanel, "DailyWheel_Chip", 0, WinPanel::SPIN_Y);
    spinChip->setScale(0.7);
    runningSpinValue = addFigure(38, edition.figures);
    // Places the chip next to the figure, so both must exist by now. The same holds for
    // `alignTotal` below.
    alignSpinValue();
    size_t column = 0;
    for (auto* figure : {&runningFriendsBonus, &runningDaysBonus, &runningTovraBonus}) {
        *figure = addFigure(30, edition.figures);
        (*figure)->moveTo(WinPanel::COLUMNS[column++] - (*figure)->width() / 2,
                          WinPanel::BONUS_Y - (*figure)->height() / 2);
    }
    totalChip = addPicture(*winPanel, "DailyWheel_Chip", 0, WinPanel::TOTAL_Y);
    runningTotal = addFigure(52, edition.total);
    runningTotal->setGlows({{.color = 0x6A2406, .blur = 2, .strength = 3},
                            {.color = 0x3A1002, .blur = 3, .strength = 1.5, .offset = {2, 4}}});
    alignTotal();
    // Collecting runs the same code as closing and sends no request of its own.
    addButton(*winPanel, "DailyWheel_ButtonCollect", 0, WinPanel::COLLECT_Y)
        ->on(BaseAsset::CLICKED, this, &DailyWheelVozudiGpu::onClose);
    winPanel->setVisible(false);

    wordBubble = addPicture(*screen, "DailyWheel_WordBubble", edition.wordBubble.x, edition.wordBubble.y);
    wordBubble->setVisible(false);
    coinShower = screen->add<MovieClip>(assets->textures("DailyWheel_CoinShower_"), 28);
    coinShower->setScale(2);
    coinShower->setY(GlobalConfig::stageHeight - coinShower->height());
    coinShower->setTouchable(false);
    coinShower->setVisible(false);
}

std::shared_ptr<CountingText> DailyWheelVozudiGpu::addFigure(int size, Color color) {
    const auto figure = winPanel->add<CountingText>(WinPanel::COLUMN_WIDTH, size * 1.4,
                                                    FontDescriptor{edition.font, size, color}, grouped);
    figure->setTouchable(false);
    return figure;
}

/// Centres the picture on the given point.
std::shared_ptr<Image> DailyWheelVozudiGpu::addPicture(Sprite& to, const std::string& name, double x, double y) {
    const auto picture = to.add<Image>(assets->texture(name));
    picture->centerPivot();
    picture->moveTo(x, y);
    picture->setTouchable(false);
    return picture;
}

std::shared_ptr<TextureButton> DailyWheelVozudiGpu::addButton(Sprite& to, const std::string& name, double x, double y) {
    const auto button = to.add<TextureButton>(assets->texture(name));
    button->moveTo(x, y);
    return button;
}

void DailyWheelVozudiGpu::alignSpinValue() {
    runningSpinValue->setAlign(HorizontalAlign::RIGHT);
    runningSpinValue->moveTo(WinPanel::SPIN_RIGHT - runningSpinValue->width(),
                             WinPanel::SPIN_Y - runningSpinValue->height() / 2);
    // The chip is placed by the width of the text, not of its box, and moves left as digits are
    // added. Text 120 wide and a chip 50 wide put the chip's centre 120 + 10 + 25 = 155 left of
    // `SPIN_RIGHT`.
    spinChip->setX(WinPanel::SPIN_RIGHT - runningSpinValue->textBounds().width - 10 - spinChip->width() / 2);
}

void DailyWheelVozudiGpu::alignTotal() {
    // The wide box gives the text room while it is measured, and is then cut down to it. Chip and
    // box are centred together: a chip of 60 and text of 190 give a box of 200 and `left` = -130,
    // so the chip's centre is at -100 and the box starts at -65.
    runningTotal->setWidth(1000);
    runningTotal->setWidth(runningTotal->textBounds().width + 10);
    const double left = -(totalChip->width() + runningTotal->width()) / 2;
    totalChip->setX(left + totalChip->width() / 2);
    runningTotal->moveTo(left + totalChip->width() + 5, WinPanel::TOTAL_Y - runningTotal->height() / 2);
}

// ---------------------------------------------------------------- spin

void DailyWheelVozudiGpu::setDegrees(double value) {
    // `angle` keeps full turns, so that a tween can run through several of them. The picture needs
    // just the rest, between -180 and 180: 2983 is drawn as 103.
    angle = value;
    turning->setRotation(std::remainder(angle, 360) * DEGREE);
}

void DailyWheelVozudiGpu::onSpin() {
    // Nothing enables the button again, so one object plays one spin.
    btnSpin->setEnabled(false);
    playSound("spinClick");
    // Less than half a field, so that the pointer never stops on a border.
    static std::mt19937 chance{std::random_device()()};
    constexpr double MAX_OFFSET = FIELD_DEGREES / 2 - 1;
    const int offset = int(std::uniform_real_distribution(-MAX_OFFSET, MAX_OFFSET)(chance));
    // With ten fields, index 3 and an offset of -5 give 108 + 2880 - 5 = 2983.
    finalDegree = int(FIELD_DEGREES * int(winningIndex)) + 360 * FULL_SPINS + offset;
    Logger::log("onSpinStart");
    Logger::log("Spinning Wheel to " + std::to_string(finalDegree) + " degrees!");
    Logger::log("   index " + std::to_string(winningIndex));
    Logger::log("   for   " + std::to_string(spinValue) + " points!");

    setDegrees(0);
    setSpeed(0);
    // Stays true after the first second too, so that `onFrame` keeps turning the wheel at full
    // speed until the slowing down starts.
    isAccelerating = true;
    tween(*this, 1).to<&DailyWheelVozudiGpu::speed, &DailyWheelVozudiGpu::setSpeed>(MAX_SPEED).ease(circularIn);
    on(ENTER_FRAME, this, &DailyWheelVozudiGpu::onFrame);
    delayedCall(CLICKING_STARTS, this, [this] {
        // If the player closes the wheel before this call, `onClose` has already stopped the
        // sound, and starting it now would undo that.
        if (!isClosing) playSound("spinningClick");
    });
    delayedCall(SLOW_DOWN_STARTS, this, &DailyWheelVozudiGpu::onSpinSlowDown);
}

void DailyWheelVozudiGpu::onFrame(double seconds) {
    if (isAccelerating) setDegrees(angle + turnSpeed * FRAMES * seconds);
}

void DailyWheelVozudiGpu::onSpinSlowDown() {
    Logger::log("onSpinSlowDown");
    // From here on, the tween sets the angle. If `onFrame` went on adding to it, the two would
    // work against each other.
    isAccelerating = false;
    // Removing full turns leaves the picture unchanged but bounds the distance still to go. From
    // 2000 the angle becomes -160, and a tween to 2983 covers 3143 degrees.
    setDegrees(std::remainder(angle, 360));
    tween(*this, SLOW_TIME)
        .to<&DailyWheelVozudiGpu::degrees, &DailyWheelVozudiGpu::setDegrees>(finalDegree)
        .ease(quadOut)
        .then(this, &DailyWheelVozudiGpu::onSpinComplete);
}

void DailyWheelVozudiGpu::onSpinComplete() {
    Logger::log("onSpinComplete");
    setSpeed(0);
    off(ENTER_FRAME, this);
    delayedCall(WIN_DELAY, this, &DailyWheelVozudiGpu::showWin);
}

// ---------------------------------------------------------------- win

void DailyWheelVozudiGpu::showWin() {
    const std::shared_ptr<DisplayObject> parts[]{winPanel, wordBubble};
    // Both become visible at size 0. The panel grows at once, the word bubble later in
    // `onTotalCounted`.
    for (const auto& part : parts) {
        part->setScale(0);
        part->setVisible(true);
    }
    coinShower->play();
    tween(*winPanel, 1).scale(1).ease(circularOut);

    // Seconds until the next figure starts; a bonus of 0 takes no slot. If `daysBonus` alone is 0,
    // the figures start at 1, 2 and 3, and the total at 4.
    double start = 1;
    count(*runningSpinValue, spinValue, start++, "winWindowEnter");
    if (friendsBonus > 0) count(*runningFriendsBonus, friendsBonus, start++, "friendsBonus");
    if (daysBonus > 0) count(*runningDaysBonus, daysBonus, start++, "consecutiveBonus");
    if (tovraBonus > 0) count(*runningTovraBonus, tovraBonus, start++, "privilegesBonus");
    delayedCall(start, this, &DailyWheelVozudiGpu::countTotal);
}

void DailyWheelVozudiGpu::count(CountingText& figure, int64_t amount, double start, const char* sound) {
    // `figure` is captured by reference, so the member that owns it must keep it until the call
    // has run.
    delayedCall(start, this, [this, &figure, amount, sound] {
        playSound("bonusChips", CHIPS_VOLUME);
        playSound(sound);
        figure.countTo(double(amount), 1).ease(linear).onUpdate(this, &DailyWheelVozudiGpu::alignSpinValue);
    });
}

void DailyWheelVozudiGpu::countTotal() {
    SoundManager::getInstance().stopSound("bonusChips");
    playSound("grandTotalBonus");
    coinShower->setVisible(true);
    // The total gets wider while it counts, so it is centred again on each update.
    runningTotal->countTo(double(spinValue + friendsBonus + daysBonus + tovraBonus), 1)
        .ease(linear)
        .onUpdate(this, &DailyWheelVozudiGpu::alignTotal)
        .then(this, &DailyWheelVozudiGpu::onTotalCounted);
}

void DailyWheelVozudiGpu::onTotalCounted() {
    coinShower->setVisible(false);
    coinShower->stop();
    tween(*wordBubble, 0.5).scale(1).ease(circularOut);
}

/// A second tap restarts the fade-out.
void DailyWheelVozudiGpu::onClose() {
    isClosing = true;
    off(ENTER_FRAME, this);
    playSound("closeClick");
    for (const char* name : {"lobbyMusic", "spinningClick"}) SoundManager::getInstance().stopSound(name);
    // The filter changes no colours, but combines everything into one picture. Otherwise, the wheel would shine through
    // the panel in front of it.
    screen->setFilter(Filter{});
    // The event follows when the fade has ended. The wheel doesn't remove itself here, but reports
    // that it can go.
    tween(*screen, 1).alpha(0).then(this, [this] { dispatchBubbling(CLOSE_DAILY_WHEEL_VOZUDI); });
}

}  // namespace progress
