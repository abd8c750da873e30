#pragma once

#include <boost/json.hpp>
#include <optional>
#include <string>

namespace poker {

/// A gift as the shop shows it.
struct VGItem {
    VGItem() = default;
    /// From an entry of the catalogue.
    explicit VGItem(const boost::json::value& goods);

    int vgFrame = 0;
    std::string vgID, vgName, vgDesc, vgPrice;
    bool isPermanent = false;
    // No catalogue tells these.
    std::string vgImage;
    bool isDefault = false;
};

/// What the gift shop sells: entries {"vg": {"id", "title", "frame", "price", …}}, shown four a page. The first one is
/// never offered.
class GiftCatalogue {
public:
    static constexpr size_t PAGE = 4;

    GiftCatalogue() = default;
    /// Empty when the service sends no list.
    explicit GiftCatalogue(const boost::json::value& payload);

    const boost::json::array& entries() const { return goods; }
    /// An entry by its gift's id, or null.
    const boost::json::value& find(const std::string& id) const;

    /// Beyond either end it goes on at the other.
    int pageAt(int number) const;
    std::optional<VGItem> giftAt(int page, size_t slot) const;

private:
    boost::json::array goods;
};

}  // namespace poker
