#pragma once

#include "shell/PictureDialogScene.h"

namespace store {

// What the house offers its players, each on a picture with one or two controls. The template data is the offer's
// record as the server sent it.

/// The path of an offer's picture: the first is the background. Empty when it has none of that number.
std::string appearance(const boost::json::value& offer, size_t number);

/// A picture that the record may name; otherwise it is the usual one.
class UsualOfferDialog : public TemplateDialogScene {
public:
    explicit UsualOfferDialog(const char* usualPicture) : usualPicture(usualPicture) {}
    void init(const boost::json::value& offer) override;

protected:
    void build() override { addQuadBG(); }
    /// A way out near the bottom, beside the close button.
    void addWayOut(const char* label);

private:
    const char* const usualPicture;
};

class IBAOfferDialog : public UsualOfferDialog {
public:
    IBAOfferDialog() : UsualOfferDialog("offers/offers_iba.png") {}

protected:
    void buildDialog() override { addWayOut("COLLECT"); }
};

class LevelUpOfferDialog : public UsualOfferDialog {
public:
    LevelUpOfferDialog() : UsualOfferDialog("offers/offers_levelup.png") {}

protected:
    void buildDialog() override { addWayOut("BUY"); }
};

/// Its picture has a button, which a veil of gold makes shine.
class FreeChipsOfferDialog : public UsualOfferDialog {
public:
    FreeChipsOfferDialog() : UsualOfferDialog("offers/offers_freechips.png") {}

protected:
    void buildDialog() override;
};

class MarketingMessageDialog : public PictureDialogScene {
public:
    void init(const boost::json::value& offer) override;
};

/// A spin of the wheel for an address.
class FreeSpinOfferDialog : public TemplateDialogScene {
public:
    void init(const boost::json::value& offer) override;

protected:
    void buildDialog() override;
};

/// Leads to a form, if the player agrees. Both pictures come with the offer: the second is the close button.
class LeadingOfferDialog : public TemplateDialogScene {
public:
    void init(const boost::json::value& offer) override;

protected:
    void buildDialog() override;
    virtual DialogLaunch form() const = 0;
};

class EmailCaptureOfferDialog : public LeadingOfferDialog {
    DialogLaunch form() const override;
};

class ConnectCardOfferDialog : public LeadingOfferDialog {
    DialogLaunch form() const override { return {.scene = "RewardsStoreConnectDialog"}; }
};

}  // namespace store
