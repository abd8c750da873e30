#pragma once

#include "platform/display/Image.h"
#include "platform/display/MovieClip.h"
#include "widgets/TextureButton.h"

namespace widgets {

/// The help for a form field: a question mark that opens and closes a tooltip, with a text or a picture.
class ToolTip {
public:
    struct Look {
        std::string text = "none";
        std::string markTexture = "signup-qtip";
        /// If not empty, the tooltip shows the picture of a cheque.
        std::string pictureName;
        Color tint = WHITE;
        Point tipOffset;
    };

    /// `slide` is the distance that the tooltip moves when it opens.
    ToolTip(const Point& slide, bool supportsPictures) : slide(slide), supportsPictures(supportsPictures) {}

    /// Adds the question mark to a container. It reacts to taps only if there was a text when it was first shown.
    void showMark(Sprite& container, const Point& at, const Look& look, Owner* owner, std::function<void()> onTap);
    void hideMark();
    void show();
    void dispose();

    std::shared_ptr<TextureButton> questionMark;

private:
    void createTip();
    void place();
    void toggle();
    void fadeOut();

    const Point slide;
    const bool supportsPictures;
    bool isPicture = false;
    Look look;
    Sprite* container = nullptr;
    std::shared_ptr<Sprite> tip;
    std::shared_ptr<Quad> background;
    std::shared_ptr<TextField> header, body;
    std::shared_ptr<Image> picture;
    Point restPosition;
};

/// The base class of form widgets, with a warning mark and a tooltip.
class FormAsset : public BaseAsset {
public:
    static constexpr EventType<> QUESTIONMARK_CLICK{"QUESTIONMARK_CLICK"};
    static constexpr EventType<> REQ_INFO_CLICK{"REQ_INFO_CLICK"};

    using BaseAsset::BaseAsset;
    void dispose() override;

    /// Shows a warning mark that dispatches `REQ_INFO_CLICK` when it is tapped.
    void showRequiredStar(Sprite& container, double offsetX = 0, double offsetY = 0);
    void hideRequiredStar();
    void showQuestionMark(Sprite& container, double offsetX = 0, double offsetY = 0, const ToolTip::Look& look = {});
    void hideQuestionMark() { toolTip.hideMark(); }
    void showToolTip() { toolTip.show(); }

    std::shared_ptr<TextureButton> exclamationMark;

private:
    ToolTip toolTip{{10, 10}, true};
};

/// A check box with a label.
class CheckBox : public FormAsset {
public:
    /// The initial position and label.
    struct Init {
        double xPos = 0, yPos = 0;
        std::string text;
    };

    CheckBox(TexturesRef boxes, const SSFonts& font = DEFAULT_FONT, const std::optional<Init>& init = std::nullopt,
             std::function<void()> callback = nullptr);
    CheckBox(const TextureRef& empty, const TextureRef& ticked, const SSFonts& font = DEFAULT_FONT)
        : CheckBox(Textures{empty.texture, ticked.texture}, font) {}

    bool isChecked() const { return checked; }
    void setChecked(bool value);
    const std::string& text() const { return label->text(); }
    void setText(std::string text);

    std::shared_ptr<MovieClip> checkBox;
    std::shared_ptr<TextField> label;

protected:
    void build() override { addTouchListeners(); }
    void onClick() override;

private:
    std::function<void()> callback;
    bool checked = false;
};

/// A text in a form, optionally with a star and a tooltip.
class FormText : public TextField {
public:
    static constexpr EventType<> QUESTIONMARK_CLICK = FormAsset::QUESTIONMARK_CLICK;

    FormText(double width, double height, std::string text, std::string fontName = "Arial", double size = 12,
             Color color = BLACK, bool bold = false)
        : TextField(width, height, std::move(text), std::move(fontName), size, color, bold) {}
    void dispose() override;

    void showRequiredStar(Sprite& container, double offsetX = 0, double offsetY = 0);
    void hideRequiredStar();
    void showQuestionMark(Sprite& container, double offsetX = 0, double offsetY = 0, const ToolTip::Look& look = {});
    void hideQuestionMark() { toolTip.hideMark(); }
    void showToolTip() { toolTip.show(); }

    std::shared_ptr<Image> requiredStar;

private:
    ToolTip toolTip{{5, 5}, false};
};

}  // namespace widgets
