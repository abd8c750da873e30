#pragma once

#include <array>
#include <string_view>

namespace shell {

/// A text that is known by a code: whoever shows a dialog passes the code for the text.
struct DialogDescriptor {
    std::string_view id, header, dialog;
};

struct DialogMessages {
    static constexpr auto ALL = std::to_array<DialogDescriptor>({
        {"INTERNET_DELAY", "DISCONNECT",
         "You are experiencing an extensive Internet delay.\n\nPlease be patient while we attempt to\nresume your "
         "connection.\n\nWe are saving your seat at the table."},
    });

    /// Nothing for a text that is no code.
    static constexpr const DialogDescriptor* getDialogDescriptor(std::string_view code) {
        for (const DialogDescriptor& descriptor : ALL)
            if (descriptor.id == code) return &descriptor;
        return nullptr;
    }
};

}  // namespace shell
