#pragma once

#include <pugixml.hpp>

#include "app/InstallerDownload.h"
#include "app/ProgressBar.h"
#include "shell/DialogScene.h"
#include "widgets/BaseAsset.h"
#include "widgets/SSFonts.h"

namespace app {

/// Decides whether this installation may start. It stays hidden while it asks the content network; during
/// maintenance, or when there is a newer version, it shows a notice that the player can't pass. Its button leads to the
/// newer version, or on Windows fetches and starts its installer.
class ApplicationUpdater : public shell::DialogScene {
public:
    /// Start-up may go on. It bubbles.
    static constexpr EventType<> APPLICATION_UPDATER_COMPLETE{"UPDATE_COMPLETE"};

    void dispose() override;

    void startUpdateCheck();

protected:
    void build() override;

    /// The notice's look: frame, texts and button.
    virtual void buildNotice();
    virtual void logDecision(const std::string& newest, bool isRequired);
    virtual std::string downloadAddress(const std::string& url) const;
    virtual void onDownload();
    virtual void onDownloadDesktopUpdate();
    virtual void startDesktopInstaller(const std::filesystem::path& installer);
    virtual std::string getUpdateXMLFileName() const;

    /// The texts lie on the frame, the body below the title; neither has words yet.
    void addTexts(const SSFonts& titleFont, const SSFonts& bodyFont, double top);
    /// Leaves the app for where the new version is. `device` is a word for the log.
    void openDownload(const std::string& device);

    /// `strOSCode` is "iOS", "Android", "win" or "osx", and empty on any other desktop.
    std::string strBaseURL, strOSCode, strRedirectURL;
    /// The installer's file.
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
    void keepDocument(const HttpReply& reply) const;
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

/// The phone's. Its button stays armed.
class TovraApplicationUpdater : public ApplicationUpdater {
protected:
    void buildNotice() override;
    void logDecision(const std::string& newest, bool isRequired) override;
    std::string downloadAddress(const std::string& url) const override { return url; }
    void onDownload() override { openDownload("Mobile"); }
};

}  // namespace app
