#pragma once

// A folder is a namespace, and sees the names of the folders above it. This is the one place that
// says which those are; every source file has it through the precompiled header. The README shows
// the same table.

namespace platform {}
namespace core { using namespace platform; }
namespace widgets { using namespace core; }
namespace services { using namespace widgets; }
namespace connection { using namespace widgets; }
namespace shell { using namespace services; using namespace connection; }
namespace managers { using namespace services; using namespace connection; }
