#pragma once

// Each folder under src/ is a namespace. This file defines which other folders' names it can use without a prefix. All
// source files include it through the precompiled header. The README has the same list as a table.

// clang-format off
namespace platform {}

namespace core     { using namespace platform; }
namespace widgets  { using namespace core; }

namespace services   { using namespace widgets; }
namespace connection { using namespace widgets; }
namespace binary     { using namespace widgets; }

namespace managers { using namespace services; using namespace connection; }

namespace shell { using namespace managers; }

namespace table { using namespace shell; }
namespace reels { using namespace shell; }

namespace slots       { using namespace table; using namespace reels; }
namespace jackpotslot { using namespace table; using namespace reels; }
namespace poker       { using namespace table; }
namespace blackjack   { using namespace table; }
namespace roulette    { using namespace table; }
namespace craps       { using namespace table; }
namespace videopoker  { using namespace table; }
namespace account     { using namespace shell; }
namespace store       { using namespace shell; }
namespace progress    { using namespace shell; }

namespace lobby        { using namespace shell; }
namespace pokerclassic { using namespace poker; }

namespace pokerlobby { using namespace lobby; using namespace pokerclassic; }

namespace app { using namespace lobby; }
// clang-format on
