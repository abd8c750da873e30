#pragma once

#include "platform/display/Quad.h"
#include "platform/display/Texture.h"

namespace platform {

/// Shows a texture, multiplied by the colour. Without a texture, the image has no size.
class Image : public Quad {
public:
    explicit Image(TexturePtr texture);

    const TexturePtr& texture() const { return shown; }
    /// Keeps the size. Call `readjustSize` to use the size of the texture.
    void setTexture(TexturePtr texture);
    void readjustSize();

protected:
    void draw(Painter& painter) override;

private:
    TexturePtr shown;
};

}  // namespace platform
