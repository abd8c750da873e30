#pragma once

namespace poker {

/// The data that the shop shows of a gift.
struct VGItem {
    VGItem() = default;
    /// `goods` is an entry of the catalogue.
    explicit VGItem(const boost::json::value& goods);

    int vgFrame = 0;
    std::string vgID, vgName, vgDesc, vgPrice;
    bool isPermanent = false;
    // Never set by the catalogue.
    std::string vgImage;
    bool isDefault = false;
};

/// The gifts of the shop: entries {"vg": {"id", "title", "frame", "price", …}}, four on each page. The first entry is
/// never offered.
class GiftCatalogue {
public:
    static constexpr size_t PAGE = 4;

    GiftCatalogue() = default;
    /// Empty if `payload` isn't a list.
    explicit GiftCatalogue(const boost::json::value& payload);

    const boost::json::array& entries() const { return goods; }
    /// The entry of the gift with this id, or null.
    const boost::json::value& find(const std::string& id) const;

    /// Wraps around: the last page for a negative number, the first one for a number after the last page.
    int pageAt(int number) const;
    std::optional<VGItem> giftAt(int page, size_t slot) const;

private:
    boost::json::array goods;
};

}  // namespace poker
