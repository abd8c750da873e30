#pragma once

// A folder is a namespace, and sees the names of the folders above it. This is the one place that
// says which those are; every source file has it through the precompiled header. The README shows
// the same table.

// clang-format off
namespace platform {}

namespace core     { using namespace platform; }
namespace widgets  { using namespace core; }

namespace services   { using namespace widgets; }
namespace connection { using namespace widgets; }

namespace shell    { using namespace services; using namespace connection; }
namespace managers { using namespace services; using namespace connection; }

namespace slots       { using namespace shell; using namespace managers; }
namespace jackpotslot { using namespace shell; using namespace managers; }
namespace poker       { using namespace shell; using namespace managers; }
namespace blackjack   { using namespace shell; using namespace managers; }
namespace roulette    { using namespace shell; using namespace managers; }
namespace craps       { using namespace shell; using namespace managers; }
namespace videopoker  { using namespace shell; using namespace managers; }
namespace lobby       { using namespace shell; using namespace managers; }
namespace account     { using namespace shell; using namespace managers; }
namespace store       { using namespace shell; using namespace managers; }
namespace progress    { using namespace shell; using namespace managers; }
namespace binary      { using namespace shell; using namespace managers; }

namespace app { using namespace shell; using namespace managers; }
// clang-format on
