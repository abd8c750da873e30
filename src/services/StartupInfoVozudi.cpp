#include "services/StartupInfoVozudi.h"

#include "core/ApplicationConfig.h"
#include "services/VozudiService.h"

namespace services {

using boost::json::value;

namespace {

const boost::json::array& payloadOf(const value& reply) {
    static const boost::json::array NONE;
    const auto* payload = at(reply, "payload").if_array();
    return payload ? *payload : NONE;
}

bool isSuccess(const value& reply) { return isFlagSet(at(reply, "result")); }

}  // namespace

StartupInfoVozudi& StartupInfoVozudi::getInstance() {
    static auto* info = new StartupInfoVozudi;
    return *info;
}

std::string StartupInfoVozudi::termsUrl() const {
    const auto& config = ApplicationConfig::instance();
    return getConfigDataByID("WEBSITE_URL").value_or(config.value("appBaseURL")) + config.value("termsURL");
}

void StartupInfoVozudi::sendRequests() {
    sendRequest(&VozudiService::callGetConfigVozudiService, CONFIG_DATA_SENT, &StartupInfoVozudi::readConfig,
                CONFIG_DATA_SUCCESS);
    sendRequest(&VozudiService::callGetAllAvatars, LIST_AVATARS_SENT, &StartupInfoVozudi::readAvatars,
                LIST_AVATARS_SUCCESS);
    sendRequest(&VozudiService::callGetLoyaltyLevels, LOYALTY_LEVELS_SENT, &StartupInfoVozudi::readLoyaltyLevels,
                LOYALTY_LEVELS_SUCCESS);
}

void StartupInfoVozudi::readConfig(const value& reply) {
    configData.clear();
    for (const value& row : payloadOf(reply))
        if (row.is_object()) configData[textOf(at(row, "name"))] = textOf(at(row, "value"));
}

void StartupInfoVozudi::readAvatars(const value& reply) {
    listOfAvatars.clear();
    if (isSuccess(reply))
        for (const value& avatar : payloadOf(reply))
            if (avatar.is_object())
                listOfAvatars.push_back(
                    {textOf(at(avatar, "id")), textOf(at(avatar, "urlLarge")), textOf(at(avatar, "name"))});
    if (listOfAvatars.empty()) useDefaults();
}

void StartupInfoVozudi::readLoyaltyLevels(const value& reply) {
    if (isSuccess(reply)) loyaltyLevelsList = payloadOf(reply);
}

}  // namespace services
