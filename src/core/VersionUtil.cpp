/*
 * Stores the version text from the app's descriptor and cuts shorter forms from it at the points.
 */
#include "core/VersionUtil.h"

#include "platform/device/Application.h"

namespace core {

void VersionUtil::setVersion(const pugi::xml_document& descriptor) {
    version = descriptor.document_element().child("versionNumber").text().get();
}

std::string VersionUtil::getMajorVersion() { return version.substr(0, version.find('.')); }

std::string VersionUtil::getMinorVersion() {
    const size_t firstPoint = version.find('.');
    // In "1.4.18" the second point is at index 3, which leaves "1.4". Without a second point the
    // whole text is returned.
    return firstPoint == version.npos ? version : version.substr(0, version.find('.', firstPoint + 1));
}

std::string VersionUtil::getMobilePlatformString() {
    const std::string& manufacturer = Application::instance().capabilities().manufacturer;
    return manufacturer.find("iOS") == manufacturer.npos ? "Android" : "iOS";
}

}  // namespace core
