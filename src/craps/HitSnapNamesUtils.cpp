#include "craps/HitSnapNamesUtils.h"

#include <boost/algorithm/string.hpp>

#include "craps/Felt.h"

namespace craps {

namespace {

/// Replaces the prefix of a name, which is its first five characters ("snap_" or "CRAPS"). "CRAPS_" leaves a second
/// underscore, which is removed.
std::string cleaned(std::string_view id, const char* prefix) {
    std::string name = boost::to_upper_copy(prefix + std::string(id.substr(std::min<size_t>(id.size(), 5))));
    const auto isSecondLine = [](char one, char other) { return one == '_' && other == '_'; };
    name.erase(std::unique(name.begin(), name.end(), isSecondLine), name.end());
    return name;
}

}  // namespace

std::string HitSnapNamesUtils::cleanCrapHitHandle(std::string_view id, bool returnCode) {
    const BetKind* const row = returnCode && !id.empty() ? DropzoneXML::named(id) : nullptr;
    return row ? std::string(row->code) : cleaned(id, "CRAPS_");
}

std::string HitSnapNamesUtils::cleanSnapHandle(std::string_view name) { return cleaned(name, "SNAP_"); }

}  // namespace craps
