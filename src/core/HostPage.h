#pragma once

namespace core {

/// Calls JavaScript functions of the web page that contains the app, in editions that run in a browser. On phones,
/// there is no such page and calls have no effect.
class HostPage {
public:
    using Script = std::function<void(const std::string& function, const boost::json::array& arguments)>;

    static void setScript(Script value) { script() = std::move(value); }
    static bool isAvailable() { return script() != nullptr; }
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
