#pragma once

#include "slots/Panels.h"
#include "slots/PaytablePages.h"
#include "widgets/MovieButton.h"

namespace slots {

/// The full-screen information pages: pay table, paylines and rules.
class PaytableManager : public Sprite {
public:
    static constexpr EventType<> PAYTABLE_CLOSE{"PAYTABLE_CLOSE"};

    explicit PaytableManager(const SlotMachineConfig& config) : config(config) {}

    /// Creates the pages. The description of the table must be complete.
    void setPaytable();
    void show(PaytableScreen screen);
    void hide();

private:
    void addPage(PaytableScreen screen, std::shared_ptr<Sprite> page, const Textures& faces, double x);
    void showPage(PaytableScreen screen);

    struct Page {
        std::shared_ptr<Sprite> page;
        std::shared_ptr<MultiMovieButton> button;
    };

    const SlotMachineConfig& config;
    std::map<PaytableScreen, Page> pages;
};

}  // namespace slots
