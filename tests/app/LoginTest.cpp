#include "RunningApp.h"

namespace app {

namespace {

struct Login : RunningApp {
    /// The last request for a path.
    localserver::Request request(std::string_view path) const {
        const auto all = server.requests();
        const auto found = std::find_if(all.rbegin(), all.rend(), [&](const auto& r) { return r.path == path; });
        return found == all.rend() ? localserver::Request{} : *found;
    }
};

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
