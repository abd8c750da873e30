/*
 * Checks how settings are read from the default file and from key=value lines, and how version and
 * platform names are derived. ApplicationConfig and Application are reached through instance(), so
 * values outlast the block that set them: the first test needs appBaseURL to be unset until
 * ConfigFileReader has run.
 */
#include <gtest/gtest.h>

#include "core/ApplicationConfig.h"
#include "core/ConfigFileReader.h"
#include "core/VersionUtil.h"
#include "platform/device/Application.h"

namespace core {

namespace {

TEST(ApplicationConfigTest, ReadsTheDefaultSettings) {
    auto& config = ApplicationConfig::instance();
    EXPECT_EQ(config.getValue("appBaseURL"), std::nullopt);
    ConfigFileReader({ConfigFileReader::DEFAULT_CONF_FILE});

    for (const auto& [current, offered] :
         {std::pair("appBaseURL", "selectURL1"), {"siteURL", "siteURL1"}, {"cdnURL", "cdnURL1"}}) {
        EXPECT_NE(config.value(current), "");
        EXPECT_EQ(config.value(current), config.value(offered));
    }
    EXPECT_EQ(config.value("lbl2"), "KVTEST AWS CLOUD");
    EXPECT_EQ(config.value("remoteAssetFolder"), "assets/downloadable/dynamic/vozudi_assets");
    EXPECT_EQ(config.getValue("selectURL4"), std::nullopt);
}

TEST(ApplicationConfigTest, DistinguishesEmptyFromMissingValues) {
    auto& config = ApplicationConfig::instance();
    // A line is split at its first equals sign and spaces are kept, so " b = x=y=" gives the key "
    // b " and the value " x=y=".
    EXPECT_EQ(config.setValueByTextLineArray({"a=1", " b = x=y=", "no sign", "=nameless", "c="}), 3);
    EXPECT_EQ(config.value("a"), "1");
    EXPECT_EQ(config.value(" b "), " x=y=");
    EXPECT_EQ(config.value(""), "nameless");
    EXPECT_EQ(config.getValue("c"), "");
    // Setting nullopt removes the value, whereas the line "c=" stored an empty one.
    config.setValue("c", std::nullopt);
    EXPECT_EQ(config.getValue("c"), std::nullopt);
    EXPECT_EQ(config.bulkAddValues({{"a", "2"}, {"d", 5}}), 1);
    EXPECT_EQ(config.value("a"), "2");
}

TEST(VersionUtilTest, ReadsTheDescriptor) {
    pugi::xml_document descriptor;
    descriptor.load_string("<application><versionNumber>1.4.18</versionNumber></application>");
    VersionUtil::setVersion(descriptor);
    EXPECT_EQ(VersionUtil::getVersion(), "1.4.18");
    EXPECT_EQ(VersionUtil::getMajorVersion(), "1");
    // The minor version keeps the major one in front: 1.4.18 gives 1.4, not 4.
    EXPECT_EQ(VersionUtil::getMinorVersion(), "1.4");

    for (const auto& [manufacturer, platform] :
         {std::pair("Debian GNU/Linux", "Android"), {"Apple iOS", "iOS"}, {"Android Linux", "Android"}}) {
        Application::instance().setCapabilities({.manufacturer = manufacturer});
        EXPECT_EQ(VersionUtil::getMobilePlatformString(), platform);
    }
}

}  // namespace

}  // namespace core
