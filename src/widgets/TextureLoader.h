#pragma once

#include "platform/display/Texture.h"
#include "platform/net/HttpRequest.h"

namespace widgets {

/// Loads a picture from a URL or a local file, and creates a texture from it:
///
///     loader.load(url, {this, &GiftCell::showPicture}, {this, &GiftCell::showPlaceholder});
///
/// A new load cancels the previous one.
class TextureLoader : public Owner {
public:
    /// The functions may omit parameters at the end.
    using OnComplete = Callback<TexturePtr, TextureLoader*>;
    using OnError = Callback<HttpFailure>;

    void load(const std::string& path, OnComplete complete, OnError error = {});
    /// Cancels the load without calling back, and releases the texture.
    void dispose();

    /// The texture of the last successful load.
    TexturePtr resultTexture;
    std::string filePath;
    /// Logs each load and its result.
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
