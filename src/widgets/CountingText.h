#pragma once

#include "platform/display/TextField.h"
#include "platform/event/Loop.h"

namespace widgets {

/// A text that shows an amount, and can count to the next one.
class CountingText : public TextField {
public:
    /// `format` converts an amount to text.
    CountingText(double width, double height, const FontDescriptor& font, std::function<std::string(double)> format)
        : TextField(width, height, format(0), font), format(std::move(format)) {
        // A wrapped amount would look like a smaller one.
        shrinkToFit();
    }

    double amount() const { return shown; }
    void setAmount(double value) {
        shown = value;
        setText(format(value));
    }
    Tween<CountingText> countTo(double value, double seconds) {
        return tween(*this, seconds).to<&CountingText::amount, &CountingText::setAmount>(value);
    }

private:
    const std::function<std::string(double)> format;
    double shown = 0;
};

}  // namespace widgets
