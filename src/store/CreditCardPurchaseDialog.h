#pragma once

#include "services/VozudiService.h"
#include "shell/TemplateDialogScene.h"
#include "widgets/FormInputs.h"

namespace store {

/// Lets the player pay by credit card, on devices without an app store.
class CreditCardPurchaseDialog : public TemplateDialogScene {
public:
    /// `purchase` contains `product_code`, `offer_id`, and the name and the price to display.
    void init(const boost::json::value& purchase) override;

private:
    using Fields = WebService::Fields;

    void addHeader();
    void addCardDetails();
    void addBillingInformation();
    void addButtons();
    void addLabel(const std::string& text, double x, double y, int size);
    std::shared_ptr<TovraFormTextInput> addField(const std::string& prompt, const Rectangle& place);
    std::shared_ptr<TovraFormPickerList> addPicker(const Rectangle& place);

    void onCountries(const std::string& text);
    void onCountryChosen();
    void onStates(const std::string& text);

    void onBuy();
    std::string inputErrors() const;
    Fields record() const;
    void onReply(const std::string& text);
    void onBought(const boost::json::value& payload);
    void setSending(bool sending);

    std::string itemText() const;
    std::string priceText() const;

    const std::shared_ptr<VozudiService> countries = make<VozudiService>(), states = make<VozudiService>(),
                                         purchase = make<VozudiService>();
    std::shared_ptr<TovraFormTextInput> number, cvc, firstName, lastName, address, city, zip;
    std::shared_ptr<TovraFormPickerList> type, month, year, country, state;
    std::shared_ptr<TextureButton> btnBuy, btnCancel, btnClose;
    /// All input fields. They can't be edited while the purchase request is running.
    std::vector<std::shared_ptr<controls::Control>> fields;
};

}  // namespace store
