#pragma once

#include "progress/CollectablesDialog.h"
#include "services/VozudiService.h"
#include "widgets/GenericList.h"

namespace progress {

/// The puzzles that a player has tried, and how they ended.
class HistoryView : public Sprite {
public:
    static GenericListDescriptor collectiblesHistoryListDescriptor();

protected:
    void build() override;

private:
    void showHistoryList(const std::string& text);

    const std::shared_ptr<services::VozudiService> service = make<services::VozudiService>();
    std::shared_ptr<GenericList> list;
};

class CollectablesHistoryDialog : public CollectablesDialog {
public:
    CollectablesHistoryDialog()
        : CollectablesDialog({"COLLECTIBLES HISTORY",
                              "This is your history of collectibles games.",
                              "collectables/collectables_history/",
                              "CollectablesHistoryDialog",
                              {}}) {}

protected:
    std::shared_ptr<Sprite> makeView() override { return make<HistoryView>(); }
};

}  // namespace progress
