#pragma once

#include <string>

namespace localserver {

/// The phone's store signs what it sells, with a key that it makes anew in each run.
std::string signedByStore(const std::string& text);
/// The key's other half. Apps that know it as their `googleKey` believe nobody else.
std::string publicStoreKey();

}  // namespace localserver
