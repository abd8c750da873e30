/*
 * Declares the history table and the dialog around it; the dialog hands its titles, folder and
 * scene name to the common base, which calls makeView to get the table's view.
 */
#pragma once

#include "progress/CollectablesDialog.h"
#include "services/VozudiService.h"
#include "widgets/GenericList.h"

namespace progress {

/// A table of the puzzles that the player has started in the past, with their results.
class HistoryView : public Sprite {
public:
    static GenericListDescriptor collectiblesHistoryListDescriptor();

protected:
    void build() override;

private:
    void showHistoryList(const std::string& text);

    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    // Null until the first accepted reply, as the columns appear together with the rows.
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
    // The view needs no assetManager, since this dialog adds no pictures of its own.
    std::shared_ptr<Sprite> makeView() override { return make<HistoryView>(); }
};

}  // namespace progress
