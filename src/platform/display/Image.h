#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Texture.h"

namespace platform {

/// Shows a texture, tinted by its colour. Without a texture it is empty and has no size.
class Image : public Quad {
public:
    explicit Image(TexturePtr texture);

    const TexturePtr& texture() const { return shown; }
    /// Keeps the size; `readjustSize` takes over that of the texture.
    void setTexture(TexturePtr texture);
    void readjustSize();

protected:
    void draw(Painter& painter) override;

private:
    TexturePtr shown;
};

}  // namespace platform
