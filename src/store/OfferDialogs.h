#pragma once

#include "shell/PictureDialogScene.h"

namespace store {

// Offers to the player. Each dialog shows a picture with one or two buttons. The template data is the offer as sent by
// the server.

/// The path of an offer's picture. Number 0 is the background. Empty if the offer has no such picture.
std::string appearance(const boost::json::value& offer, size_t number);

/// Shows the picture that the offer names, or a default picture.
class PictureOfferDialog : public TemplateDialogScene {
public:
    explicit PictureOfferDialog(const char* defaultPicture) : defaultPicture(defaultPicture) {}
    void init(const boost::json::value& offer) override;

protected:
    void build() override { addQuadBG(); }
    /// Adds a button near the bottom that closes the dialog, like the close button.
    void addCloseButtons(const char* label);

private:
    const char* const defaultPicture;
};

class IBAOfferDialog : public PictureOfferDialog {
public:
    IBAOfferDialog() : PictureOfferDialog("offers/offers_iba.png") {}

protected:
    void buildDialog() override { addCloseButtons("COLLECT"); }
};

class LevelUpOfferDialog : public PictureOfferDialog {
public:
    LevelUpOfferDialog() : PictureOfferDialog("offers/offers_levelup.png") {}

protected:
    void buildDialog() override { addCloseButtons("BUY"); }
};

/// The picture contains a painted button, which is highlighted with transparent yellow.
class FreeChipsOfferDialog : public PictureOfferDialog {
public:
    FreeChipsOfferDialog() : PictureOfferDialog("offers/offers_freechips.png") {}

protected:
    void buildDialog() override;
};

class MarketingMessageDialog : public PictureDialogScene {
public:
    void init(const boost::json::value& offer) override;
};

/// Offers a spin of the wheel in return for an email address.
class FreeSpinOfferDialog : public TemplateDialogScene {
public:
    void init(const boost::json::value& offer) override;

protected:
    void buildDialog() override;
};

/// Opens a form if the player agrees. The offer contains two pictures: the background and the close button.
class FormOfferDialog : public TemplateDialogScene {
public:
    void init(const boost::json::value& offer) override;

protected:
    void buildDialog() override;
    virtual DialogLaunch form() const = 0;
};

class EmailCaptureOfferDialog : public FormOfferDialog {
    DialogLaunch form() const override;
};

class ConnectCardOfferDialog : public FormOfferDialog {
    DialogLaunch form() const override { return {.scene = "RewardsStoreConnectDialog"}; }
};

}  // namespace store
