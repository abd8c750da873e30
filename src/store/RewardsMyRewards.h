#pragma once

#include "services/VozudiService.h"
#include "store/RewardPictures.h"
#include "widgets/GenericList.h"

namespace store {

class RewardFrame;

/// The details of a claimed reward. The player can cancel it until it expires.
class RewardsMyRewardsDetails : public Sprite {
public:
    /// The server has answered a cancellation, successful or not, so the list must be reloaded.
    static constexpr EventType<> CANCEL_STORE_REWARD{"CANCEL_STORE_REWARD"};

    RewardsMyRewardsDetails(boost::json::value reward, std::shared_ptr<RewardPictures> pictures)
        : reward(std::move(reward)), pictures(std::move(pictures)) {}

protected:
    void build() override;

private:
    std::shared_ptr<TextureButton> makeCancelButton();
    void onReply(const std::string& text);
    std::string pictureFile() const;
    void showImage();

    const boost::json::value reward;
    const std::shared_ptr<RewardPictures> pictures;
    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    std::shared_ptr<RewardFrame> frame;
    std::shared_ptr<TextureButton> btnCancel;
};

/// The list of rewards that the player has claimed.
class RewardsMyRewards : public Sprite {
public:
    explicit RewardsMyRewards(std::shared_ptr<RewardPictures> pictures) : pictures(std::move(pictures)) {}

protected:
    void build() override;

private:
    static GenericListDescriptor rewardListDescriptor();
    void loadHistory();
    void onHistory(const std::string& text);
    void addRow(GenericList& to, size_t number, const char* label, std::function<void()> onTap);
    void showDetails(size_t number);
    void closeDetails();

    const std::shared_ptr<RewardPictures> pictures;
    const std::shared_ptr<VozudiService> service = make<VozudiService>();
    /// The rewards in the order of the list's rows.
    std::vector<boost::json::value> rewards;
    std::shared_ptr<GenericList> history, chosen;
    std::shared_ptr<RewardsMyRewardsDetails> details;
};

}  // namespace store
