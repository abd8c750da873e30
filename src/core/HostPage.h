#pragma once

#include <boost/json.hpp>
#include <functional>
#include <string>

namespace core {

/// The script of the web page around the app, in an edition that runs inside one. On a phone there is none, and
/// calls come to nothing.
class HostPage {
public:
    using Script = std::function<void(const std::string& function, const boost::json::array& arguments)>;

    static void setScript(Script value) { script() = std::move(value); }
    static bool isThere() { return script() != nullptr; }
    static void call(const std::string& function, const boost::json::array& arguments = {}) {
        if (script()) script()(function, arguments);
    }

private:
    static Script& script() {
        static auto* const page = new Script;
        return *page;
    }
};

}  // namespace core
