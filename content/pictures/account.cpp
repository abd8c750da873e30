#include "content/kit.h"

using namespace content;

// The buttons of the login and registration screens.

namespace {

/// The login button for the social network. Its text fits any network.
Picture networkButton() {
    const Size size{420, 72};
    return {size, [=](Canvas& canvas) { canvas.place(button(size, BLUE, "CONTINUE WITH FRIENDS"), {}); }};
}

}  // namespace

void draw(Album& album) {
    Atlas& atlas = album.atlas(LOBBY + "account");
    atlas.add("forgot_password", button({250, 58}, COAL, "FORGOT PASSWORD?"));
    atlas.add("cancel_forgot_password_button", button({230, 58}, RED, "CANCEL"));
    atlas.add("already_cool_button", button({250, 58}, COAL, "I HAVE AN ACCOUNT"));
    atlas.add("join_now_plus_button", button({380, 84}, GOLD, "JOIN NOW +"));
    atlas.add("continue-with-fb", networkButton());
    // The app shows these at 60 % of their size.
    atlas.add("sign-in_button", button({300, 110}, GREEN, "SIGN IN"));
    atlas.add("join_now_button", button({300, 110}, GREEN, "JOIN"));
    atlas.add("send_button", button({220, 72}, GREEN, "SEND"));
    atlas.add("close_orange", roundButton(58, ORANGE, cross()));
    atlas.add("close_tan", roundButton(40, BRASS, cross()));
    atlas.add("back_button", {{180, 60}, [](Canvas& canvas) {
                                  // The left end is cut off, because the button touches the screen's edge.
                                  canvas.within(rectangle({0, 0, 180, 60}), [&] {
                                      canvas.place(button({200, 60}, COAL, "BACK"), {-20, 0});
                                  });
                              }});
}
