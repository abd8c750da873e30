#pragma once

// Standard and third-party headers that most files use. Files don't include them again, except those that are also
// compiled without this header, such as the headers that content/ uses.
//
// Don't add headers of this project: each change to one of them would rebuild everything.

#include <algorithm>
#include <array>
#include <boost/json.hpp>
#include <chrono>
#include <cmath>
#include <cstdint>
#include <deque>
#include <filesystem>
#include <fstream>
#include <functional>
#include <future>
#include <iostream>
#include <list>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <thread>
#include <unordered_map>
#include <utility>
#include <vector>

#include "levels.h"
