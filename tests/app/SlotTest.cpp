#include "RunningApp.h"

namespace app {

namespace {

struct Slot : RunningApp {
    void openHobbleford() {
        start();
        tap(waitForText("PLAY AS GUEST"));
        ASSERT_TRUE(waitForText("50,000"));
        pass(3);
    }
};

TEST_F(Slot, SpinsAndPays) {
    openHobbleford();
    takePicture("lobby");
    tapAt(150, 230);
    pass(3);
    takePicture("slots");
    tapAt(150, 230);
    pass(3);
    takePicture("loading");
    pass(12);
    takePicture("slot");
}

}  // namespace

}  // namespace app
