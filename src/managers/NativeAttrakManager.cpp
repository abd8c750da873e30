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
#include "services/DataService.h"
#include "services/UserInfo.h"

namespace managers {

using boost::json::value;

namespace {

constexpr int MAX_CHECKS = 30;
constexpr double CHECK_INTERVAL = 10;

constexpr const char* REGISTRATION_STEPS[] = {"_reg_step1", "_reg_step2", "_reg_complete"};

/// Depends on whether the manufacturer's name contains these letters, at any position.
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
    sdk.on(Attribution::DATA_RECEIVED, this, [this](const std::string& text) { data = text; });
    sdk.on(Attribution::IDENTITY_LINKED, this, [](bool isLinked) {
        Logger::log(isLinked ? "NativeAttrakManager identity linked" : "NativeAttrakManager identity link failed");
    });
    UserInfo::getInstance().on(UserInfo::PURGED, this, &NativeAttrakManager::purge);
}

void NativeAttrakManager::init(const std::string& androidKey, const std::string& iOSKey, bool isVozudi) {
    isEnabled = true;
    isVozudiService = isVozudi;
    sdk.serviceUrl = ApplicationConfig::instance().value("attributionURL");
    isSupported = GlobalConfig::isMobileDevice && !sdk.serviceUrl.empty();
    Logger::log("NativeAttrakManager isSupported = " + std::string(isSupported ? "true" : "false") +
                ", isVozudiService = " + (isVozudiService ? "true" : "false") +
                ", os = " + Application::instance().capabilities().os);
    if (!isSupported) return;
    sdk.appKey = VersionUtil::getMobilePlatformString() == "iOS" ? iOSKey : androidKey;
    sdk.currency = "USD";
    sdk.retrieveData();
}

// ---------------------------------------------------------------- new players

void NativeAttrakManager::setCustomer() {
    Logger::log("NativeAttrakManager.setCustomer");
    if (!isEnabled || !isRegistered) return;
    linkIdentity();
    startAttribDataChecker();
}

void NativeAttrakManager::linkIdentity() {
    const std::string& customer = UserInfo::getInstance().customerID;
    if (isEnabled && isSupported && !customer.empty()) sdk.linkIdentity(customer);
}

void NativeAttrakManager::startAttribDataChecker() {
    cancelCall(this, &NativeAttrakManager::checkData);
    checks = 0;
    checkData();
}

void NativeAttrakManager::purge() {
    Logger::log("NativeAttrakManager.purgeCustomerId");
    isRegistered = false;
}

void NativeAttrakManager::checkData() {
    if (!data.empty()) return sendData();
    if (++checks < MAX_CHECKS) delayedCall(CHECK_INTERVAL, this, &NativeAttrakManager::checkData);
}

void NativeAttrakManager::sendData() {
    const value received = parsed(data);
    const value& attribution = at(received, "attribution");
    const bool isValid = received.is_object() && (attribution.is_null() || attribution == "false");
    if (!isValid) return Logger::log("NativeAttrakManager has no valid attribution data");
    if (UserInfo::getInstance().customerID.empty()) return;
    trackVozudiRegistrationEvent();
    const auto record = composeAttributionJSON();
    if (!isRegistered || !record) return;
    isVozudiService ? make<VozudiService>()->callSendAttributionData(*record)
                    : make<DataService>()->callSendAttributionData(*record);
}

std::optional<AttributionRecord> NativeAttrakManager::composeAttributionJSON() const {
    if (!isEnabled || !isSupported) return {};
    const value received = parsed(data);
    if (!received.is_object()) return AttributionRecord{};
    const auto fieldText = [&](const char* key) {
        const value* found = received.get_object().if_contains(key);
        return found ? textOf(*found) : "undefined";
    };
    const std::pair<const char*, std::string> PAIRS[] = {
        {"campaign", fieldText("campaign")},
        {"date", fieldText("date")},
        {"tracker", fieldText("campaign_id")},
        {"attribution_prompt", fieldText("tracker")},
        {"creative_id", fieldText("creative_id")},
        {"device_id", fieldText("device_id")},
        {"device_ver", fieldText("device_ver")},
        {"id", fieldText("id")},
        {"id_type", idType()},
        {"id_value", NativeUniqueIDManager::getInstance().getUniqueID()},
        {"campaign_id", fieldText("campaign_id")},
        {"ext_affiliate_id", fieldText("extAffiliateId")},
    };
    std::string text;
    for (const auto& [key, received] : PAIRS) text += (text.empty() ? "" : ", ") + (key + (": '" + received + "'"));
    // 0 and false mean that there is no campaign or affiliate.
    const auto idIn = [&](const char* key) {
        const value& id = at(received, key);
        return isTruthy(id) ? textOf(id) : "";
    };
    return AttributionRecord{.data = serialize(value("{  " + text + "  }")),
                             .extAffiliateCampaignId = idIn("campaign_id"),
                             .id = idIn("extAffiliateId")};
}

// ---------------------------------------------------------------- events

void NativeAttrakManager::trackRegistrationStep(int step) {
    const bool isKnown = step >= 1 && step <= int(std::size(REGISTRATION_STEPS));
    if (!isVozudiService && isKnown) track(REGISTRATION_STEPS[step - 1]);
}

void NativeAttrakManager::trackVozudiRegistrationEvent() {
    if (isVozudiService && !data.empty()) track("_registration");
}

void NativeAttrakManager::trackPurchaseEvent() {
    if (!data.empty()) track("_purchase");
}

void NativeAttrakManager::track(const char* what) {
    if (!isEnabled || !isSupported) return;
    const std::string platform = VersionUtil::getMobilePlatformString();
    sdk.trackEvent(boost::to_lower_copy(GlobalConfig::clientApp + "_" + platform) + what,
                   UserInfo::getInstance().customerID);
}

}  // namespace managers
