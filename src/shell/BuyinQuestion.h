#pragma once

#include "shell/Dialog.h"

namespace shell {

/// Asks how much a player brings until there is an answer: a notice takes the question's place only for a while.
class BuyinQuestion : public Owner {
public:
    void ask(const BuyinDialog& dialog);
    /// Nobody wants to know any more.
    void close();

private:
    DialogHandle shown;
};

}  // namespace shell
