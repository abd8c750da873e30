#include "app/Scenes.h"

#include "account/AccountProfileDialog.h"
#include "account/ChangeAvatar.h"
#include "account/CreateAccount.h"
#include "account/EmailLogDialog.h"
#include "account/FacebookConnectDialog.h"
#include "account/FacebookFriendsGiftDialog.h"
#include "account/FacebookFriendsInviteInfoDialog.h"
#include "account/ForgotPasswordDialog.h"
#include "account/Introduction.h"
#include "account/MultiHourBonusDialog.h"
#include "account/OptInFTU.h"
#include "account/Options.h"
#include "account/TerminateSession.h"
#include "account/VozudiLogout.h"
#include "account/VozudiMainMenu.h"
#include "blackjack/PhoneSPBlackJackScene.h"
#include "craps/CrapsController.h"
#include "jackpotslot/JackpotSlotMachineController.h"
#include "lobby/LoyaltyLevelDialog.h"
#include "lobby/PhoneVendorScene.h"
#include "platform/event/FindIn.h"
#include "poker/PokerScenes.h"
#include "pokerlobby/PokerLobbyScene.h"
#include "progress/AwardNotifications.h"
#include "progress/CollectableGameCompleteNotification.h"
#include "progress/CollectablesGamesDialog.h"
#include "progress/CollectablesHistoryDialog.h"
#include "progress/CollectablesPuzzleDialog.h"
#include "progress/LevelUpNotification.h"
#include "progress/NotificationDialogs.h"
#include "progress/TrophyCaseDialog.h"
#include "roulette/RouletteController.h"
#include "shell/GameTypes.h"
#include "shell/SceneRegistry.h"
#include "slots/SlotMachineController.h"
#include "store/BuyPlayChipsOfferDialog.h"
#include "store/CouponCodeDialog.h"
#include "store/CreditCardPurchaseDialog.h"
#include "store/DiscountOfferDialog.h"
#include "store/EmailCaptureOptIn.h"
#include "store/FreeSpinEmailDialog.h"
#include "store/MarketingOfferNotification.h"
#include "store/OfferDialogs.h"
#include "store/RewardCouponNotification.h"
#include "store/RewardsStoreConnectDialog.h"
#include "store/RewardsStoreDialog.h"
#include "store/RewardsStorePurchaseSuccessDialog.h"
#include "videopoker/VideoPokerController.h"

namespace app {

namespace {

constexpr std::pair<std::string_view, const char*> SCENES[] = {
    {GameTypes::JACKPOTSLOTS, "PhoneJackpotSlotScene"},
    {GameTypes::SLOTS, "PhoneSlotScene"},
    {GameTypes::VIDEOPOKER, "PhoneVideoPokerScene"},
    {GameTypes::ROULETTE, "PhoneRouletteScene"},
    {GameTypes::CRAPS, "PhoneCrapsScene"},
    {GameTypes::SPBLACKJACK, "PhoneSPBlackJackScene"},
    {GameTypes::SLOT_TOURNAMENT, "TovraSlotTournamentScene"},
    {GameTypes::AMAYA, "PhoneVendorScene"},
    {GameTypes::AGS, "PhoneVendorScene"},
    {GameTypes::ARISTOCRAT, "PhoneVendorScene"},
    {GameTypes::IGT, "PhoneVendorScene"},
    {GameTypes::NETENT, "PhoneVendorScene"},
    {GameTypes::SGI, "PhoneVendorScene"},
    {GameTypes::NYX, "PhoneVendorScene"},
    {GameTypes::MTDYNAMICS, "PhoneVendorScene"},
    {GameTypes::SPINGAMES, "PhoneVendorScene"},
};

}  // namespace

void registerScenes() {
    auto& scenes = SceneRegistry::instance();
    scenes.add<account::CreateAccount>("CreateAccount");
    scenes.add<account::ForgotPasswordDialog>("ForgotPasswordDialog");
    scenes.add<account::TerminateSession>("TerminateSession");
    scenes.add<account::LoggedOut>("LoggedOut");
    scenes.add<account::VozudiMainMenu>("VozudiMainMenu");
    scenes.add<account::AccountProfileDialog>("AccountProfileDialog");
    scenes.add<account::ChangeAvatar>("ChangeAvatar");
    scenes.add<account::Options>("Options");
    scenes.add<account::FacebookConnectDialog>("FacebookConnectDialog");
    scenes.add<account::EmailLogDialog>("EmailLogDialog");
    scenes.add<account::IntroFTU>("IntroFTU");
    scenes.add<account::OptInFTU>("OptInFTU");
    scenes.add<account::IntroAvatarFTU>("IntroAvatarFTU");
    scenes.add<account::ChangeAvatarFTU>("ChangeAvatarFTU");
    scenes.add<account::SlotFTU>("SlotFTU");
    scenes.add<account::SummaryFTU>("SummaryFTU");
    scenes.add<account::IntroAvatar>("IntroAvatar");
    scenes.add<LoyaltyLevelDialog>("LoyaltyLevelDialog");
    scenes.add<account::FacebookFriendsGiftDialog>("FacebookFriendsGiftDialog");
    scenes.add<account::FacebookFriendsInviteInfoDialog>("FacebookFriendsInviteInfoDialog");
    scenes.add<account::MultiHourBonusDialog>("MultiHourBonusDialog");
    scenes.add<store::BuyPlayChipsOfferDialog>("BuyPlayChipsOfferDialog");
    scenes.add<store::CreditCardPurchaseDialog>("CreditCardPurchaseDialog");
    scenes.add<store::DiscountOfferDialog>("DiscountOfferDialog");
    scenes.add<store::IBAOfferDialog>("IBAOfferDialog");
    scenes.add<store::LevelUpOfferDialog>("LevelUpOfferDialog");
    scenes.add<store::FreeChipsOfferDialog>("FreeChipsOfferDialog");
    scenes.add<store::MarketingMessageDialog>("MarketingMessageDialog");
    scenes.add<store::FreeSpinOfferDialog>("FreeSpinOfferDialog");
    scenes.add<store::EmailCaptureOfferDialog>("EmailCaptureOfferDialog");
    scenes.add<store::ConnectCardOfferDialog>("ConnectCardOfferDialog");
    scenes.add<store::FreeSpinEmailDialog>("FreeSpinEmailDialog");
    scenes.add<store::FreeSpinEmailConfirmedDialog>("FreeSpinEmailConfirmedDialog");
    scenes.add<store::EmailCaptureOptIn>("EmailCaptureOptIn");
    scenes.add<store::EmailCaptureOptInConfirmation>("EmailCaptureOptInConfirmation");
    scenes.add<store::CouponCodeDialog>("CouponCodeDialog");
    scenes.add<store::CouponCodeRedeemedDialog>("CouponCodeRedeemedDialog");
    scenes.add<store::RewardsStoreConnectDialog>("RewardsStoreConnectDialog");
    scenes.add<store::RewardsStoreConnectFailDialog>("RewardsStoreConnectFailDialog");
    scenes.add<store::RewardsStoreDialog>("RewardsStoreDialog");
    scenes.add<store::RewardsStorePurchaseSuccessDialog>("RewardsStorePurchaseSuccessDialog");
    scenes.add<store::RewardCouponNotification>("RewardCouponNotification");
    scenes.add<store::MarketingOfferNotification>("MarketingOfferNotification");
    scenes.add<progress::LevelUpNotification>("LevelUpNotification");
    scenes.add<progress::GiftReceivedNotification>("GiftReceivedNotification");
    scenes.add<progress::MessageNotification>("MessageNotification");
    scenes.add<progress::MarketingMessageNotification>("MarketingMessageNotification");
    scenes.add<progress::FreeSpinNotification>("FreeSpinNotification");
    scenes.add<progress::BadgeEarnedNotification>("BadgeEarnedNotification");
    scenes.add<progress::PuzzlePieceEarnedNotification>("PuzzlePieceEarnedNotification");
    scenes.add<progress::CollectableGameCompleteNotification>("CollectableGameCompleteNotification");
    scenes.add<progress::CollectablesGamesDialog>("CollectablesGamesDialog");
    scenes.add<progress::CollectablesPuzzleDialog>("CollectablesPuzzleDialog");
    scenes.add<progress::CollectablesHistoryDialog>("CollectablesHistoryDialog");
    scenes.add<progress::WeeklyLeaderboardDialog>("WeeklyLeaderboardDialog");
    scenes.add<progress::WorldRecordsDialog>("WorldRecordsDialog");
    scenes.add<progress::AchievementsDialog>("AchievementsDialog");
    scenes.addGame<slots::PhoneSlotScene>("PhoneSlotScene");
    scenes.addGame<videopoker::PhoneVideoPokerScene>("PhoneVideoPokerScene");
    scenes.addGame<craps::PhoneCrapsScene>("PhoneCrapsScene");
    scenes.addGame<jackpotslot::PhoneJackpotSlotScene>("PhoneJackpotSlotScene");
    scenes.addGame<PhoneVendorScene>("PhoneVendorScene");
    scenes.addGame<roulette::PhoneRouletteScene>("PhoneRouletteScene");
    scenes.addGame<blackjack::PhoneSPBlackJackScene>("PhoneSPBlackJackScene");
    scenes.addGame<slots::TovraSlotTournamentScene>("TovraSlotTournamentScene");
    scenes.addGame<poker::TovraPokerScene>("TovraPokerScene");
    scenes.addGame<poker::PokerTourneyScene>("PokerTourneyScene");
    scenes.addGame<pokerlobby::PokerTourneyLobbyScene>("PokerTourneyLobbyScene");
    scenes.addGame<poker::PokerRushScene>("PokerRushScene");
    scenes.addGame<poker::PokerHomeRushScene>("PokerHomeRushScene");
}

std::string sceneFor(const std::string& launchType) {
    const auto* scene = findIn(SCENES, launchType);
    return scene ? scene->second : "";
}

}  // namespace app
