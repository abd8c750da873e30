/*
 * Checks that the desktop app offers an update, downloads and starts it on Windows if the
 * signature fits, and hands the address to the browser on a Mac. The fixture plays the content
 * network: its server announces version 99.0.0 and sends an installer with a signature made by the
 * key that the fixture puts into the configuration. A browser callback records what the app opens.
 * The server builds its replies from the fixture's fields at each request, so a test changes them
 * before it opens the updater.
 */
#include "app/ApplicationUpdater.h"

#include <openssl/evp.h>
#include <openssl/x509.h>

#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "platform/device/Application.h"
#include "platform/device/Files.h"
#include "tests/TestServer.h"
#include "tests/player/SingleScreen.h"

namespace app {

namespace {

constexpr std::string_view INSTALLER = "all that is new";

std::string base64(std::span<const uint8_t> bytes) {
    // Each started group of 3 bytes becomes 4 characters, and EVP_EncodeBlock also writes a final
    // zero. For 4 bytes, that is 4 * 2 + 1 = 9. It returns 8, without the zero, so resize() cuts
    // it off.
    std::string text(4 * ((bytes.size() + 2) / 3) + 1, '\0');
    text.resize(size_t(EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), bytes.data(), int(bytes.size()))));
    return text;
}

struct Publisher : Certificate {
    std::string publicKey() const {
        // With a null pointer, i2d_PUBKEY allocates the buffer itself, which must then be released
        // with OPENSSL_free. That is a macro, hence the lambda.
        uint8_t* bytes = nullptr;
        const int length = i2d_PUBKEY(key.get(), &bytes);
        const std::unique_ptr<uint8_t, void (*)(uint8_t*)> owner(bytes, [](uint8_t* held) { OPENSSL_free(held); });
        return base64({bytes, size_t(length)});
    }
    std::string sign(std::string_view text) const {
        const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> signing(EVP_MD_CTX_new(), EVP_MD_CTX_free);
        EVP_DigestSignInit(signing.get(), nullptr, EVP_sha256(), nullptr, key.get());
        std::vector<uint8_t> signature(1024);
        // Goes in as the capacity of the buffer and comes back as the real length of the
        // signature.
        size_t length = signature.size();
        EVP_DigestSign(signing.get(), signature.data(), &length, bytesOf(text).data(), text.size());
        return base64({signature.data(), length}) + "\n";
    }
};

/// A desktop app with an old version, and a content network that offers a newer one.
struct DesktopUpdate : SingleScreen {
    DesktopUpdate() {
        GlobalConfig::isMobileDevice = false;
        auto& config = ApplicationConfig::instance();
        config.setValue("cdnURL", network.url(""));
        config.setValue("installerKey", publisher.publicKey());
        Application::instance().setBrowser([this](const std::string& address) {
            opened.push_back(address);
            return true;
        });
    }

    void open(const std::string& os) {
        Application::instance().setCapabilities({.os = os});
        gate = show<ApplicationUpdater>();
    }
    void answer(TestConnection& peer) const {
        const std::string request = peer.readRequest();
        // Searches the whole request. The installer is the reply to whatever matches none of the
        // checks, so a test can rename the file freely.
        const auto asksFor = [&](const char* file) { return request.find(file) != request.npos; };
        if (asksFor("maintenance"))
            peer.sendReply("", "", "404 Not Found");
        else if (asksFor(".xml"))
            peer.sendReply("<update><versionNumber>99.0.0</versionNumber><url>" + file + "</url></update>");
        else
            peer.sendReply(asksFor(".sig") ? publisher.sign(signedText) : std::string(INSTALLER));
    }

    const Publisher publisher;
    std::string file = "casino-setup.exe", signedText{INSTALLER};
    std::vector<std::string> opened;
    // Declared after the fields that answer() reads, so the server is created after them and
    // destroyed before them.
    const TestServer network{[this](TestConnection& peer) { answer(peer); }};
    std::shared_ptr<ApplicationUpdater> gate;
};

}  // namespace

TEST_F(DesktopUpdate, StartsASignedInstaller) {
    open("Windows 10");
    ASSERT_TRUE(waitForText("Update 99.0.0 Now Available."));
    EXPECT_TRUE(hasLogged("/update-win.xml"));
    takePicture("notice");
    tap(waitForText("DOWNLOAD"));
    takePicture("downloading");
    EXPECT_TRUE(waitUntil([] { return Loop::instance().isExiting(); }));
    const auto folder = Application::instance().storageFolder() / "install";
    EXPECT_EQ(opened, std::vector{(folder / file).string()});
    EXPECT_EQ(readFile(folder / file).value(), INSTALLER);
    EXPECT_TRUE(exists(folder / "update-win.xml"));
}

TEST_F(DesktopUpdate, RejectsOtherInstallers) {
    signedText = "something else";
    open("Windows 10");
    tap(waitForText("DOWNLOAD"));
    EXPECT_TRUE(waitForText("could not be downloaded"));
    takePicture("failed");
    signedText = INSTALLER;
    // The signature fits again, so the path must cause the refusal: joined to the install folder,
    // it would lead to the folder above.
    file = "../casino-setup.exe";
    // Otherwise, the message of the first attempt could satisfy the next wait.
    gate->removeFromParent(true);
    open("Windows 10");
    tap(waitForText("DOWNLOAD"));
    EXPECT_TRUE(waitForText("could not be downloaded"));
    EXPECT_TRUE(opened.empty());
}

TEST_F(DesktopUpdate, OpensTheDownloadInABrowserOnMac) {
    open("Mac OS X 14");
    tap(waitForText("DOWNLOAD"));
    EXPECT_TRUE(waitUntil([] { return Loop::instance().isExiting(); }));
    ASSERT_EQ(opened.size(), 1u);
    EXPECT_TRUE(opened[0].ends_with("/update/casino-setup.exe")) << opened[0];
    EXPECT_TRUE(hasLogged("/update-osx.xml"));
}

}  // namespace app
