#include "managers/NativeExtensions.h"

#include "core/Logger.h"

namespace managers {

namespace {

template <class Manager>
Manager& only() {
    static Manager manager;
    return manager;
}

void logMissing(const char* kit) { core::Logger::log(std::string(kit) + " is not supported on this device"); }

}  // namespace

NativeAttrakManager& NativeAttrakManager::getInstance() { return only<NativeAttrakManager>(); }

void NativeAttrakManager::init(const std::string&, const std::string&, bool) { logMissing("NativeAttrakManager"); }

NativeAndroidIABManager& NativeAndroidIABManager::getInstance() { return only<NativeAndroidIABManager>(); }

void NativeAndroidIABManager::init(const std::string&) { logMissing("NativeAndroidIABManager"); }

NativeIOSIABManager& NativeIOSIABManager::getInstance() { return only<NativeIOSIABManager>(); }

void NativeIOSIABManager::init() { logMissing("NativeIOSIABManager"); }

}  // namespace managers
