#pragma once

#include "platform/display/AssetManager.h"
#include "platform/display/MovieClip.h"
#include "widgets/CountingText.h"
#include "widgets/TextureButton.h"

namespace progress {

/// The wheel that a returning player spins once a day. The server has already chosen and paid the prize; the wheel only
/// shows it.
class DailyWheelVozudiGpu : public Sprite {
public:
    static constexpr EventType<> CLOSE_DAILY_WHEEL_VOZUDI{"CLOSE_DAILY_WHEEL_VOZUDI"};
    static constexpr const char *DAILY_WHEEL_FONT_TOVRA = "DailyWheelFontTovra",
                                *DAILY_WHEEL_FONT_QUELLAN = "DailyWheelFontQuellan";

    /// `reply` is the result of the spin: the server's reply, or only its payload. Null shows sample values.
    explicit DailyWheelVozudiGpu(const boost::json::value& reply = nullptr);
    void dispose() override;

    /// Rotation speed in degrees per 1/60 second.
    double speed() const { return turnSpeed; }
    void setSpeed(double value) { turnSpeed = value; }

    std::shared_ptr<CountingText> runningSpinValue, runningFriendsBonus, runningDaysBonus, runningTovraBonus,
        runningTotal;

protected:
    void build() override;

private:
    /// The differences between the editions of the app.
    struct Edition;

    void onLoadProgress(double ratio);
    void show();
    void addWheel();
    void addWinPanel();
    std::shared_ptr<CountingText> addFigure(int size, Color color);
    std::shared_ptr<Image> addPicture(Sprite& to, const std::string& name, double x, double y);
    std::shared_ptr<TextureButton> addButton(Sprite& to, const std::string& name, double x, double y);
    void alignSpinValue();
    void alignTotal();

    void onSpin();
    void onFrame(double seconds);
    void onSpinSlowDown();
    void onSpinComplete();
    void showWin();
    void count(CountingText& figure, int64_t value, double start, const char* sound);
    void countTotal();
    void onTotalCounted();
    void onClose();

    /// The angle of the wheel, clockwise.
    double degrees() const { return angle; }
    void setDegrees(double value);

    const Edition& edition;
    boost::json::value options;
    size_t winningIndex;
    int64_t spinValue, friendsBonus, daysBonus, tovraBonus;

    const std::shared_ptr<AssetManager> assets = make<AssetManager>();
    std::shared_ptr<Sprite> screen, turning, winPanel;
    std::shared_ptr<Image> wordBubble, spinChip, totalChip;
    std::shared_ptr<MovieClip> coinShower;
    std::shared_ptr<TextureButton> btnSpin;
    double angle = 0, turnSpeed = 0;
    int finalDegree = 0;
    bool isAccelerating = false, isClosing = false;
};

}  // namespace progress
