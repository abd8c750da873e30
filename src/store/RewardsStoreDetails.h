#pragma once

#include "services/VozudiService.h"
#include "store/RewardPictures.h"
#include "widgets/FormAsset.h"
#include "widgets/FormInputs.h"

namespace store {

class RewardFrame;

/// Asks for confirmation before the player's points are spent. Shows the card number, and the email address for the
/// receipt.
class RewardsStoreConfirmation : public Sprite {
public:
    /// The claim was sent. Bubbles.
    static constexpr EventType<> REWARDS_PURCHASE_SENT{"REWARDS_PURCHASE_SENT"};
    /// The claim has failed, and the player has closed the message about it. Bubbles.
    static constexpr EventType<> REWARDS_PURCHASE_COMPLETE{"REWARDS_PURCHASE_COMPLETE"};

    RewardsStoreConfirmation(boost::json::value item, std::shared_ptr<RewardPictures> pictures)
        : item(std::move(item)), pictures(std::move(pictures)) {}

protected:
    void build() override;

private:
    std::shared_ptr<CheckBox> addMark(double y, const std::string& text, bool isChecked);
    std::shared_ptr<TovraFormTextInput> addField(double y, const std::string& text);
    void onConfirm();
    void onReply(const std::string& text);
    void refuse(const boost::json::value& reply);

    const boost::json::value item;
    const std::shared_ptr<RewardPictures> pictures;
    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<CheckBox> emailMark;
    std::shared_ptr<TovraFormTextInput> cardNumber, email;
    std::shared_ptr<TextureButton> btnConfirm;
};

/// The details of a reward in the catalogue, with a button to claim it.
class RewardsStoreDetails : public Sprite {
public:
    RewardsStoreDetails(boost::json::value item, std::shared_ptr<RewardPictures> pictures)
        : item(std::move(item)), pictures(std::move(pictures)) {}

protected:
    void build() override;

private:
    void addPrice();
    void addDescription();
    void addTerms();
    void showImage();
    void onNext();

    const boost::json::value item;
    const std::shared_ptr<RewardPictures> pictures;
    std::shared_ptr<RewardFrame> frame;
    std::shared_ptr<Sprite> description;
};

}  // namespace store
