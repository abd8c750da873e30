/*
 * Checks every way into the app from the login screen: as a guest, with a new account, with an
 * existing one and through a social network, along with password requests and remembered
 * addresses. The tests fill in forms, let single steps fail on the local server and then try again
 * from the same screen. The final proof of a login is usually a balance, since a guest has 50,000
 * chips and the prepared player 1,234. Faults with a count of 1 are used up by one request, so the
 * next attempt reaches the normal server.
 */
#include "platform/controls/TextInput.h"
#include "platform/controls/Toggles.h"
#include "tests/app/RunningApp.h"

namespace app {

namespace {

using controls::TextInput;

struct Login : RunningApp {
    /// A player whose session is open on another device.
    void addAnn(const char* email = "ann@example.com") {
        // The handle is kept in a variable so that it outlives the reference to the new player.
        const auto house = server.house();
        // Balances are kept in hundredths: 1'234'00 is shown as "1,234".
        auto& player = house->players.add("Ann", 1'234'00);
        player.email = email;
        localserver::Players::setPassword(player, "Right1!Right");
        // This differs from the address the app connects from, so a login finds a session
        // elsewhere and the app asks whether to terminate it.
        player.address = "somewhere else";
        player.isNew = false;
    }
    // Fills the first two text fields on the screen, so it fits both the login form and the
    // sign-up form.
    void fillIn(const std::string& email, const std::string& password) {
        for (const auto& [number, text] : {std::pair{0, email}, {1, password}}) {
            const FoundObject field = waitFor<TextInput>(size_t(number));
            // A failed assertion leaves only this helper. The test itself goes on with its next
            // line.
            ASSERT_TRUE(field);
            // type() adds to the text that a field already holds, so the field must be emptied
            // first when a form is filled in again.
            dynamic_cast<TextInput*>(field.object)->setText("");
            type(field, text);
        }
    }
    /// Waits for a dialog, takes a picture of it and closes it.
    void dismiss(const std::string& text, const std::string& picture) {
        ASSERT_TRUE(waitForText(text));
        takePicture(picture);
        tap(waitForText("OK"));
        pass(1);
    }
};

TEST_F(Login, AllowsGuests) {
    start();
    tap(waitForText("PLAY AS GUEST"));
    ASSERT_TRUE(waitForText("50,000"));
    pass(3);
    takePicture("lobby");
}

TEST_F(Login, RegistersNewPlayers) {
    // The same person has given the address for an offer, as a guest.
    server.house()->players.welcome().email = "ann@example.com";
    start();
    tap(waitFor("join_now_plus_button"));
    ASSERT_TRUE(waitForText("SIGN UP"));
    tap(waitFor("join_now_button"));
    dismiss("The email you entered is invalid.", "sign up without an address");
    // The address is valid now, so the refusal can only be due to the password.
    fillIn("ann@example.com", "simple");
    tap(waitFor("join_now_button"));
    dismiss("Invalid password.", "sign up refused");
    fillIn("ann@example.com", "Right1!Right");
    takePicture("sign up");
    // The account can be created, but the login that follows it fails once.
    server.faults()->fail("authentication/login", 1);
    tap(waitFor("join_now_button"));
    dismiss("We are unable to login at this time.", "signed up without a login");
    // The form is unchanged and the account may already exist. The same button must still lead to
    // the greeting.
    tap(waitFor("join_now_button"));
    ASSERT_TRUE(waitForText("I'm Kessa."));
    takePicture("signed up");

    tap(waitFor("okay_button"));
    type(waitFor<TextInput>(), ".au");
    tap(waitFor("optin_button"));
    ASSERT_TRUE(waitForText("Time to show off your"));
    EXPECT_EQ(player()->email, "ann@example.com") << "the player couldn't sign in again";
}

TEST_F(Login, ReplacesASessionOnAnotherDevice) {
    addAnn();
    start();
    fillIn("ann@example.com", "wrong");
    tap(waitFor("sign-in_button"));
    dismiss("The username and/or password you entered are incorrect.", "wrong password");

    // On-screen keyboards begin with a capital letter, and add a space after a suggestion. They delete it if the player
    // types a dot.
    fillIn("Ann@example \b.com ", "Right1!Right");
    tap(waitFor("sign-in_button"));
    ASSERT_TRUE(waitForText("You currently have an active logged in session"));
    EXPECT_EQ(request("/authentication/login").header("cookie"), "zend_srv_id=loopback")
        << "the request must go to the same server";
    takePicture("session elsewhere");
    // Cancelling must leave the form usable, so the whole login is repeated before the session is
    // terminated.
    tap(waitForText("CANCEL CURRENT LOGIN"));
    fillIn("ann@example.com", "Right1!Right");
    tap(waitFor("sign-in_button"));
    tap(waitForText("TERMINATE SESSION & CONTINUE"));
    EXPECT_TRUE(waitForText("1,234"));
}

TEST_F(Login, CanBeRetriedAfterAnyFailure) {
    // Refuses one request for a step, with a body such as
    // {"result":0,"code":"INVALID_SESSION_TOKEN"}. Later requests get the normal reply again.
    const auto answer = [this](const char* step, const char* code) {
        server.faults()->answer(step, {.body = R"({"result":0,"code":")" + std::string(code) + R"("})"}, 1);
    };
    start();
    // The player cancels the login of the social network.
    server.house()->networkPlayer = -1;
    tap(waitFor("continue-with-fb"));
    pass(1);
    // With -1 the login at the network counted as cancelled. From here on it gets as far as the
    // requests that fail below.
    server.house()->networkPlayer = 0;
    // Each round taps the guest button again, which also shows that the previous refusal left the
    // login screen in working order.
    for (const char* code : {"INVALID_SESSION_TOKEN", "CUSTOMER_HAD_PREVIOUS_SESSIONS_DIFF_IP"}) {
        answer("login-guest", code);
        tap(waitForText("PLAY AS GUEST"));
        dismiss("There is an issue attempting to login.", "no guest");
    }
    for (const char* path : {"/network/login", "/network/me"}) {
        server.faults()->fail(path, 1);
        tap(waitFor("continue-with-fb"));
        dismiss("We are unable to login at this time.", "no network");
    }

    tap(waitFor("join_now_plus_button"));
    fillIn("ann@example.com", "Right1!Right");
    // The steps are listed in the order in which the sign-up takes them, and each is cut once.
    // Every round thus gets one step further with the same form, and has to cope with what the
    // earlier rounds have already done on the server.
    for (const char* step : {"create-account", "authentication/login", "loyalty-points"}) {
        server.faults()->cut(step, 1);
        tap(waitFor("join_now_button"));
        ASSERT_TRUE(waitForText("OK")) << step;
        tap(waitForText("OK"));
        pass(1);
    }
    answer("check-session", "INVALID_SESSION_TOKEN");
    tap(waitFor("join_now_button"));
    dismiss("You have been logged out.", "sign up lost");

    addAnn("bob@example.com");
    fillIn("bob@example.com", "Right1!Right");
    tap(waitFor("sign-in_button"));
    ASSERT_TRUE(waitForText("TERMINATE SESSION & CONTINUE"));
    // Set only after the question about the other session has appeared, so it strikes the second
    // login request, which terminates that session.
    answer("authentication/login", "FAILED_TOO_MANY_ATTEMPTS");
    tap(waitForText("TERMINATE SESSION & CONTINUE"));
    dismiss("Too many failed login attempts.", "too many attempts");
    // After too many attempts the app shows the form for a forgotten password, which covers the
    // way back to the login.
    tap(waitFor("cancel_forgot_password_button"));
    fillIn("bob@example.com", "Right1!Right");
    tap(waitFor("sign-in_button"));
    EXPECT_TRUE(waitForText("1,234"));
}

TEST_F(Login, SendsAForgottenPassword) {
    start();
    tap(waitFor("forgot_password"));
    ASSERT_TRUE(waitForText("Forgot Password"));
    pass(1);
    tap(waitFor("send_button"));
    dismiss("Please enter the email you used to create your account.", "no address");
    // The fields of the login form have the indexes 0 and 1, so the field of this form is the
    // third.
    type(waitFor<TextInput>(2), "ann@example.com");
    takePicture("forgotten password");
    server.faults()->fail("forgot-password", 1);
    tap(waitFor("send_button"));
    dismiss("We are unable to send your request at this time.", "password request failed");
    // The address is not typed again. It must have survived the failed request.
    tap(waitFor("send_button"));
    ASSERT_TRUE(waitForText("We have processed your request."));
    takePicture("password request sent");
    tap(waitFor("okay_button"));
    EXPECT_TRUE(waitForText("PLAY AS GUEST"));
}

TEST_F(Login, RemembersTheEmailAddress) {
    addAnn();
    // Signs in once and then starts the app anew, so the second part can rely only on what the app
    // itself has stored.
    inAnEarlierRun([this] {
        start();
        tap(waitFor<controls::ToggleSwitch>());
        fillIn("ann@example.com", "Right1!Right");
        tap(waitFor("sign-in_button"));
        tap(waitForText("TERMINATE SESSION & CONTINUE"));
        ASSERT_TRUE(waitForText("1,234"));
    });
    start();
    EXPECT_TRUE(waitForText("ann@example.com"));
    // Neither field is filled in, and no question about another session is expected this time.
    tap(waitFor("sign-in_button"));
    EXPECT_TRUE(waitForText("1,234")) << "the password must be remembered, too";
}

}  // namespace

}  // namespace app
