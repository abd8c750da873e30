#include "platform/device/LocalStore.h"

#include "platform/device/Application.h"
#include "platform/device/Files.h"
#include "platform/event/Report.h"

namespace platform {

namespace {

namespace fs = std::filesystem;

std::optional<boost::json::object> readObject(const fs::path& file) {
    const auto text = readFile(file);
    boost::system::error_code error;
    boost::json::value value = text ? boost::json::parse(*text, error) : nullptr;
    if (error || !value.is_object()) return {};
    return std::move(value.as_object());
}

void renameDamaged(const fs::path& file) {
    const auto place = [&](int number) { return fs::path(file.string() + ".damaged" + std::to_string(number)); };
    int number = 1;
    while (fs::exists(place(number))) ++number;
    std::error_code ignored;
    fs::rename(file, place(number), ignored);
    report("A damaged store is put aside: " + place(number).string());
}

}  // namespace

LocalStore::LocalStore(const std::string& name) : file(Application::instance().storageFolder() / (name + ".json")) {
    if (!fs::exists(file)) return;
    if (auto read = readObject(file))
        values = std::move(*read);
    else
        renameDamaged(file);
}

boost::json::value LocalStore::get(const std::string& key) const {
    const auto* value = values.if_contains(key);
    return value ? *value : boost::json::value();
}

bool LocalStore::flush() {
    const auto written = replaceFile(file, boost::json::serialize(values));
    if (!written) report("A store can't be written: " + written.error().text);
    return written.has_value();
}

}  // namespace platform
