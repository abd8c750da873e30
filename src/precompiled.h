#pragma once

// What nearly every file needs from outside the project, compiled once. Headers of our own don't
// belong here: a change to one of them would compile everything anew.

#include <algorithm>
#include <array>
#include <boost/json.hpp>
#include <chrono>
#include <cmath>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "levels.h"
