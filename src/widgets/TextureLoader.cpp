/*
 * Fetches the bytes of a picture with an HTTP request, decodes them, and passes the resulting
 * texture to the caller's function. Local files take the same route through a file URL. A reply
 * that can't be decoded ends in the same handler as a failed request, so the caller needs one
 * error function for both.
 */
#include "widgets/TextureLoader.h"

#include "core/Logger.h"

namespace widgets {

void TextureLoader::load(const std::string& path, OnComplete onComplete, OnError onError) {
    log("TextureLoader.load " + path);
    filePath = path;
    complete = std::move(onComplete);
    error = std::move(onError);

    // A path such as gifts/rose.png has no scheme, so it becomes a file URL.
    const bool isUrl = path.find("://") != std::string::npos;
    request = make<HttpRequest>(isUrl ? path : fileUrl(path));
    request->on(HttpRequest::COMPLETE, this, &TextureLoader::onLoaded);
    request->on(HttpRequest::FAILED, this, &TextureLoader::onFailed);
    request->send();
}

void TextureLoader::onLoaded(const HttpReply& reply) {
    auto picture = Picture::decode(reply.body);
    if (!picture) {
        onFailed({.text = picture.error().text});
        return;
    }
    log("TextureLoader.onLoadComplete ");
    resultTexture = Texture::fromPicture(std::move(*picture), Texture::SINGLE_PICTURE_SCALE);
    // This comes before the call, because afterwards it would drop a request that the callback has
    // just started.
    request.reset();
    // Copy the callback, because it may start another load, which replaces it.
    const OnComplete call = complete;
    call(resultTexture, this);
}

void TextureLoader::onFailed(const HttpFailure& failure) {
    const bool isRefused = failure.kind == HttpFailure::Kind::SECURITY;
    log((isRefused ? "TextureLoader.onSecurityError " : "TextureLoader.onLoadFailed ") + failure.text);
    const OnError call = error;
    call(failure);
}

void TextureLoader::dispose() {
    request.reset();
    complete = {};
    error = {};
    resultTexture.reset();
    filePath.clear();
}

void TextureLoader::log(const std::string& text) const {
    if (verbose) Logger::log(text);
}

}  // namespace widgets
