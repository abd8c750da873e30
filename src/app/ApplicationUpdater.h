#pragma once

#include <pugixml.hpp>

#include "app/InstallerDownload.h"
#include "app/ProgressBar.h"
#include "shell/DialogScene.h"
#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace app {

/// Decides whether this version of the app may start. It is invisible during the check. During maintenance, or if there
/// is a newer version, it shows a dialog that can't be closed. The button opens the URL of the new version; on
/// Windows it downloads and starts the installer.
class ApplicationUpdater : public DialogScene {
public:
    /// The app may start. Bubbles.
    static constexpr EventType<> APPLICATION_UPDATER_COMPLETE{"UPDATE_COMPLETE"};

    void dispose() override;

    void startUpdateCheck();

protected:
    void build() override;

    /// Creates the frame, the texts and the button of the dialog.
    virtual void buildDialog();
    virtual void logDecision(const std::string& newest, bool isRequired);
    virtual std::string downloadUrl(const std::string& url) const;
    virtual void onDownload();
    virtual void onDownloadDesktopUpdate();
    virtual void startDesktopInstaller(const std::filesystem::path& installer);
    virtual std::string getUpdateXMLFileName() const;

    /// Adds the title and the body to the frame. Both are still empty.
    void addTexts(const SSFonts& titleFont, const SSFonts& bodyFont, double top);
    /// Opens the URL of the new version and exits the app. `device` is only written to the log.
    void openDownload(const std::string& device);

    /// `strOSCode` is "iOS", "Android", "win" or "osx", and empty on any other desktop.
    std::string strBaseURL, strOSCode, strRedirectURL;
    /// The file name of the installer.
    std::string strDesktopItemURL;
    std::shared_ptr<TextField> lblTitle, lblBody;
    std::shared_ptr<BaseAsset> btnDownload;

private:
    bool isPhone() const { return strOSCode == "iOS" || strOSCode == "Android"; }
    void onTap();
    void startMaintenanceCheck();
    void onMaintenance(const HttpReply& reply);
    void onUpdateDocument(const HttpReply& reply);
    void onUpdateFailed(const HttpFailure& failure);
    void saveDocument(const HttpReply& reply) const;
    void showUpdate(pugi::xml_node update);
    void showTexts(const std::string& title, const std::string& body);
    void showProgress(bool shown);
    void onInstallerFailed(const std::string& reason);
    void finishLater();
    void finish();

    std::shared_ptr<ProgressBar> progressBar;
    std::shared_ptr<InstallerDownload> installer;
    std::shared_ptr<HttpRequest> ldrMaintenanceXML, ldrAppUpdateXML;
};

/// The variant for phones. Its button can be tapped repeatedly.
class TovraApplicationUpdater : public ApplicationUpdater {
protected:
    void buildDialog() override;
    void logDecision(const std::string& newest, bool isRequired) override;
    std::string downloadUrl(const std::string& url) const override { return url; }
    void onDownload() override { openDownload("Mobile"); }
};

}  // namespace app
