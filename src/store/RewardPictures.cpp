/*
 * Builds the pictures' URLs and queues each picture once, by its name.
 */
#include "store/RewardPictures.h"

#include "core/ApplicationConfig.h"

namespace store {

std::string RewardPictures::url(const std::string& file) {
    return ApplicationConfig::instance().value("cdnURL") + "/assets/vozudi/rewards/" + file;
}

void RewardPictures::enqueue(const std::vector<std::string>& files) {
    // The insertion fails for a known name. Since names end at the first dot, "a.png" and "a.jpg"
    // count as the same picture.
    for (const std::string& file : files)
        if (!file.empty() && requested.insert(nameOf(file)).second) fetched.enqueue(url(file), nameOf(file));
}

}  // namespace store
