#include "managers/NativeAttrakManager.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "core/ApplicationConfig.h"
#include "core/GlobalConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/VersionUtil.h"
#include "managers/NativeUniqueIDManager.h"
#include "platform/device/Application.h"
#include "platform/event/Loop.h"
#include "services/UserInfo.h"

namespace managers {

using boost::json::value;
using core::at;
using core::Logger;
using core::textOf;
using services::UserInfo;

namespace {

constexpr int MOST_CHECKS = 30;
constexpr double SECONDS_BETWEEN_CHECKS = 10;

std::string kitAddress() { return core::ApplicationConfig::instance().value("attributionURL"); }

/// Decided by these letters, wherever they stand.
const char* idType() {
    const std::string maker = boost::to_lower_copy(Application::instance().capabilities().manufacturer);
    if (maker.find("an") != std::string::npos) return "android_id";
    return maker.find("ios") != std::string::npos ? "ios_id" : "other_id";
}

}  // namespace

NativeAttrakManager& NativeAttrakManager::getInstance() {
    static auto* manager = new NativeAttrakManager;
    return *manager;
}

NativeAttrakManager::NativeAttrakManager() {
    kit.on(Attribution::DATA_RECEIVED, this, [this](const std::string& text) { data = text; });
    UserInfo::getInstance().on(UserInfo::PURGED, this, [this] { isRegistered = false; });
}

void NativeAttrakManager::init() {
    Logger::log(std::string("NativeAttrakManager isSupported = ") + (isSupported() ? "true" : "false"));
}

bool NativeAttrakManager::isSupported() const { return core::GlobalConfig::isMobileDevice && !kitAddress().empty(); }

void NativeAttrakManager::setCustomer() {
    if (!isSupported() || !isRegistered) return;
    kit.address = kitAddress();
    kit.linkIdentity(UserInfo::getInstance().customerID);
    cancelCall(this, &NativeAttrakManager::checkData);
    checks = 0;
    checkData();
}

void NativeAttrakManager::checkData() {
    if (data.empty()) {
        // What the last request brings is looked at, too.
        if (checks++ == MOST_CHECKS) return;
        kit.requestData();
        return delayedCall(SECONDS_BETWEEN_CHECKS, this, &NativeAttrakManager::checkData);
    }
    const value told = core::parsed(data);
    const value& attribution = at(told, "attribution");
    const bool isKnown = told.is_object() && (attribution.is_null() || attribution == "false");
    if (!isKnown || UserInfo::getInstance().customerID.empty()) return;
    track("_registration");
    if (!isRegistered) return;
    service = make<services::VozudiService>();
    service->callSendAttributionData(composeAttributionJSON());
}

void NativeAttrakManager::track(const char* what) {
    if (!isSupported() || data.empty()) return;
    const std::string platform = core::VersionUtil::getMobilePlatformString();
    kit.trackEvent(boost::to_lower_copy(core::GlobalConfig::clientApp + "_" + platform) + what,
                   UserInfo::getInstance().customerID);
}

services::AttributionRecord NativeAttrakManager::composeAttributionJSON() const {
    const value told = core::parsed(data);
    const auto tell = [&](const char* key) {
        const std::string text = textOf(at(told, key));
        return text.empty() ? "undefined" : text;
    };
    const std::pair<const char*, std::string> PAIRS[] = {
        {"campaign", tell("campaign")},
        {"date", tell("date")},
        {"tracker", tell("campaign_id")},
        {"attribution_prompt", tell("tracker")},
        {"creative_id", tell("creative_id")},
        {"device_id", tell("device_id")},
        {"device_ver", tell("device_ver")},
        {"id", tell("id")},
        {"id_type", idType()},
        {"id_value", NativeUniqueIDManager::getInstance().getUniqueID()},
        {"campaign_id", tell("campaign_id")},
        {"ext_affiliate_id", tell("extAffiliateId")},
    };
    std::string text;
    for (const auto& [key, told] : PAIRS) text += (text.empty() ? "" : ", ") + (key + (": '" + told + "'"));
    return {.data = serialize(value("{  " + text + "  }")),
            .extAffiliateCampaignId = textOf(at(told, "campaign_id")),
            .id = textOf(at(told, "extAffiliateId"))};
}

}  // namespace managers
