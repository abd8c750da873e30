#include "services/VozudiService.h"

#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"

namespace services {

using core::GlobalConfig;

namespace {

std::string baseAddress() {
    std::string address = core::ApplicationConfig::instance().value("appBaseURL");
    if (const size_t end = address.find(".com/"); end != std::string::npos) address.erase(end + 4, 1);
    return address;
}

std::pair<std::string, std::string> skin() {
    std::string code = GlobalConfig::clientApp;
    std::ranges::transform(code, code.begin(), [](char letter) { return char(std::tolower(uint8_t(letter))); });
    return {"skin_code", code};
}

}  // namespace

VozudiService::VozudiService() : WebService("VozudiService", baseAddress()) {}

void VozudiService::callGetConfigVozudiService() {
    call("/configuration/get-config-data", HttpRequest::Method::GET, {skin(), {"clientapp", GlobalConfig::clientApp}});
}

void VozudiService::callGetAllAvatars() { call("/configuration/get-avatars", HttpRequest::Method::GET, {skin()}); }

void VozudiService::callGetLoyaltyLevels() {
    call("/configuration/get-loyalty-tiers", HttpRequest::Method::GET, {skin()});
}

}  // namespace services
