#pragma once

#include "app/ApplicationUpdater.h"
#include "app/ConnectionIssue.h"
#include "app/GameRoot.h"
#include "app/SelectEnvironment.h"
#include "core/ContentManager.h"

namespace app {

/// The start of the app on a phone, from the loading screen to the main class. Each step shows its status on the
/// screen, and begins when the previous one has ended.
class TovraVozudi_Phone_GameRoot : public GameRoot {
public:
    TovraVozudi_Phone_GameRoot();

    void start(std::shared_ptr<AssetManager> assets, const TexturePtr& background = nullptr,
               const TexturePtr& logo = nullptr) override;
    void shutdown() override;

protected:
    void showMain() override;

private:
    // The steps, in this order
    void showEnvironments();
    void onEnvironmentSelected();
    void onApplicationUpdaterComplete();
    void checkContent();
    void onDownloadFirstTimeFiles();
    void onDownloadFirstTimeFilesComplete();
    void requestStartupInfo();
    void onStartupInfo();
    void showMainClass();

    void download(int package);
    void onDownloaderProgress(const std::string& percentage);
    void onDownloaderComplete();
    void onMissingFiles(int package);
    void onInsufficientSpace();
    void clearDownloader();
    void onStartupInfoTimeOut();

    void showStatus(const std::string& status) { lblStartupInfo->setText(status); }

    std::shared_ptr<SelectEnvironment> selectEnvironment;
    std::shared_ptr<ApplicationUpdater> applicationUpdater;
    std::shared_ptr<ConnectionIssue> connectionIssue;
    ContentDownloader* downloader = nullptr;
    std::vector<int> firstTimePackages;
};

}  // namespace app
