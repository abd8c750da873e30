#pragma once

#include "platform/display/Texture.h"
#include "platform/net/HttpRequest.h"

namespace widgets {

/// Loads one picture from a web address or a local file, and makes a texture of it:
///
///     loader.load(url, {this, &GiftCell::showPicture}, {this, &GiftCell::showPlaceholder});
///
/// A new load ends the one before.
class TextureLoader : public Owner {
public:
    /// Both take as many of their arguments as they want.
    using OnComplete = Callback<TexturePtr, TextureLoader*>;
    using OnError = Callback<HttpFailure>;

    void load(const std::string& path, OnComplete complete, OnError error = {});
    /// Ends a load without a word, and lets go of the texture.
    void dispose();

    /// Of the last load that succeeded.
    TexturePtr resultTexture;
    std::string filePath;
    /// Writes each load and how it ended to the log.
    bool verbose = false;

private:
    void onLoaded(const HttpReply& reply);
    void onFailed(const HttpFailure& failure);
    void log(const std::string& text) const;

    std::shared_ptr<HttpRequest> request;
    OnComplete complete;
    OnError error;
};

}  // namespace widgets
