#include "RunningApp.h"

namespace app {

namespace {

struct Login : RunningApp {};

TEST_F(Login, AGuestPlaysWithoutAnAccount) {
    start();
    ASSERT_TRUE(waitForText("PLAY AS GUEST"));
    pass(1);
    takePicture("login");
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("50,000"));
    pass(3);
    takePicture("lobby");
}

}  // namespace

}  // namespace app
