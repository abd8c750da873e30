/*
 * Builds the table from sound ids to file names out of the lists in Sounds.h, with one entry per
 * voice for calls.
 */
#include "craps/Sounds.h"

#include <boost/algorithm/string.hpp>

namespace craps {

namespace {

/// The ids of calls, without the voice, that aren't derived from the text of the call.
const std::map<std::string, std::string> SPECIAL_CALL_IDS = {
    {"2", "Two_"},           {"The Point is Five", "ThePointis5_"},
    {"Craps 12", "Craps12"}, {"They're Coming out", "TheyreComingout"},
    {"You Win", "YouWin"},
};

// Spaces and apostrophes are dropped: "It's A Push" becomes "CRAPSItsAPush".
std::string joined(const std::string& words) {
    std::string name = "CRAPS" + words;
    boost::erase_all(name, " ");
    boost::erase_all(name, "'");
    return name;
}

}  // namespace

std::map<std::string, std::string> soundsByID() {
    std::map<std::string, std::string> files;
    for (const std::string voice : VOICES) {
        for (const std::string call : CALLS) {
            // Special ids bring their own underscore or have none: "2" gives "CRAPSTwo_MALE", but
            // "Craps 12" gives "CRAPSCraps12MALE".
            const auto own = SPECIAL_CALL_IDS.find(call);
            files[(own == SPECIAL_CALL_IDS.end() ? joined(call) + "_" : "CRAPS" + own->second) + voice] =
                fileOf(call, voice);
        }
        // A second id for the same file, besides "CRAPSYouWin" followed directly by the voice.
        files["CRAPSYouWin_" + voice] = fileOf("You Win", voice);
    }
    for (const std::string noise : NOISES) files[joined(noise)] = fileOf(noise);
    for (const std::string noise : TABLE_NOISES) files[noise] = noise;
    return files;
}

}  // namespace craps
