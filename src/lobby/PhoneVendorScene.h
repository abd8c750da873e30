#pragma once

#include "services/VozudiService.h"
#include "shell/MobileWindow.h"
#include "shell/TovraScene.h"

namespace lobby {

/// The window of another vendor's game. While it is in the foreground, the app's frame rate is reduced in favour of the
/// web page.
class PhoneVendor : public VozudiWindow {
public:
    explicit PhoneVendor(GameVOPtr gameVO) : VozudiWindow(std::move(gameVO)) {}

    void initGameDescriptor(const GameSettings& settings) override;
    void minimize() override;
    void bringToFront() override;
    void dispose() override;

protected:
    void onWindowReady() override;
};

/// Requests the URL of another vendor's game, and opens it.
class PhoneVendorScene : public TovraScene {
public:
    explicit PhoneVendorScene(GameVOPtr gameVO);

protected:
    void build() override;

private:
    void onSuccess(const std::string& text);
    void refuse(const std::string& message);
    void close();

    const std::shared_ptr<PhoneVendor> game;
    const std::shared_ptr<VozudiService> launchService = make<VozudiService>();
};

}  // namespace lobby
