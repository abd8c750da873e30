/*
 * Shows one frame of a drawing at a time and plays labelled sequences with a repeated call to
 * `showNext`. Frame numbers start at 1, while indexes of `frames` start at 0.
 */
#include "pokerclassic/AssetClip.h"

namespace pokerclassic {

namespace {

constexpr double FRAME_RATE = 24;

}  // namespace

std::shared_ptr<Sprite> AssetClip::addFrame(std::string label) {
    const auto look = add<Sprite>();
    frames.push_back({std::move(label), look});
    // Keeps the first frame visible and hides the new one.
    show(1);
    return look;
}

int AssetClip::frameOf(std::string_view label) const {
    const auto frame = std::ranges::find(frames, label, [](const Frame& one) { return std::string_view(one.label); });
    // An empty label would match the first unlabelled frame, so it counts as not found.
    return frame == frames.end() || label.empty() ? 0 : int(frame - frames.begin()) + 1;
}

void AssetClip::show(int frame) {
    current = frame;
    for (size_t i = 0; i < frames.size(); ++i) frames[i].look->setVisible(int(i) + 1 == current);
}

void AssetClip::gotoAndStop(int frame) {
    // Stops a running sequence, which would otherwise move on from the chosen frame.
    animation().cancelCall(this, &AssetClip::showNext);
    if (!frames.empty()) show(std::clamp(frame, 1, totalFrames()));
}

void AssetClip::gotoAndStop(std::string_view label) {
    if (const int frame = frameOf(label)) gotoAndStop(frame);
}

void AssetClip::gotoAndPlay(std::string_view label) {
    if (frameOf(label) == 0) return;
    gotoAndStop(label);
    animation().repeatedCall(1 / FRAME_RATE, this, &AssetClip::showNext);
}

void AssetClip::showNext() {
    // `current` used as an index means the next frame. With the labels "normal", "", "over",
    // playing "normal" shows frames 1 and 2 and stops before 3.
    const bool isLast = current == totalFrames() || !frames[size_t(current)].label.empty();
    if (isLast)
        animation().cancelCall(this, &AssetClip::showNext);
    else
        show(current + 1);
}

void setFontFace(TextField& text, const std::string& face) {
    if (!face.empty()) text.setFont(face, text.fontSize());
}

}  // namespace pokerclassic
