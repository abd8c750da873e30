/*
 * Serves downloads: two kinds of XML documents made from the state of the house, and files from
 * its content folder. A request for a file goes through `file`, which finds and loads it, and then
 * through `restOf`, which cuts off what the app already has. The ETag links the two, as it shows
 * whether the file has changed in between.
 */
#include <pugixml.hpp>
#include <sstream>

#include "localserver/Service.h"

namespace localserver {

namespace {

namespace fs = std::filesystem;

const Reply NO_FILE{404, "There is no such file.", "text/plain"};

using Elements = std::initializer_list<std::pair<const char*, std::string>>;

Reply document(const char* name, const Elements& elements) {
    pugi::xml_document document;
    pugi::xml_node root = document.append_child(name);
    // The library escapes characters such as "<" and "&" when it saves the text.
    for (const auto& [element, text] : elements) root.append_child(element).text() = text.c_str();
    std::ostringstream text;
    document.save(text);
    return {200, text.str(), "text/xml"};
}

Reply maintenance(const House& house) {
    // Without a maintenance message, the app gets a 404.
    return house.maintenance ? document("maintenance", {{"description", *house.maintenance}}) : NO_FILE;
}

Reply update(const House& house) {
    const Release& release = house.release;
    return document("update", {
                                  {"versionNumber", release.version},
                                  {"url", release.url},
                                  {"description", release.description},
                                  {"releaseDate", release.date},
                                  {"copyright", release.copyright},
                                  {"company", release.company},
                              });
}

/// Refuses paths that lead out of the folder through ".." or symbolic links.
Reply file(const fs::path& folder, std::string_view path) {
    std::error_code error;
    // Resolves links in the folder's own path too. Otherwise, the comparison below could reject
    // files that are inside.
    const fs::path root = canonical(folder, error);
    if (error) return NO_FILE;
    // The leading slash must go, because appending an absolute path would replace the root. This
    // also fails if the file doesn't exist.
    const fs::path found = canonical(root / path.substr(1), error);
    // For the root /a/b, the file /a/c/x gives "../c/x" and is refused. Folders are refused as
    // well.
    if (error || *found.lexically_relative(root).begin() == ".." || !is_regular_file(found)) return NO_FILE;

    std::string bytes(file_size(found), '\0');
    std::ifstream(found, std::ios::binary).read(bytes.data(), std::streamsize(bytes.size()));
    // Changes when the file is written again, so it can serve as the version.
    const auto version = last_write_time(found).time_since_epoch().count();
    // Browsers save files of unknown types instead of showing them.
    const char* const type = found.extension() == ".html" ? "text/html" : "application/octet-stream";
    return {200, std::move(bytes), type, {{"ETag", '"' + std::to_string(version) + '"'}}};
}

/// After an interruption, the app requests only the rest of a file: "bytes=1000-". It needs all of a changed file.
Reply restOf(Reply file, const Request& request) {
    const size_t size = file.body.size();
    size_t start = 0;
    // A start at or beyond the end doesn't count, so an empty file is always sent whole.
    const bool isRest = std::sscanf(request.header("range").c_str(), "bytes=%zu-", &start) == 1 && start < size;
    // Without a matching "if-range", the app gets the whole file with status 200.
    if (file.status != 200 || !isRest || request.header("if-range") != file.headers["ETag"]) return file;
    file.status = 206;
    // For 5000 bytes and a start of 1000, this gives "bytes 1000-4999/5000". The last position is
    // inclusive.
    file.headers["Content-Range"] =
        "bytes " + std::to_string(start) + "-" + std::to_string(size - 1) + "/" + std::to_string(size);
    file.body.erase(0, start);
    return file;
}

}  // namespace

Service contentNetwork(House& house) {
    const auto updateDocument = [&house](const Request&) { return update(house); };
    return {
        {"GET",
         "/assets/downloadable/phone/update/maintenance-message.xml",
         {},
         [&house](const Request&) { return maintenance(house); }},
        {"GET", "/assets/downloadable/phone/update/update-TovraVozudi-Android.xml", {}, updateDocument},
        {"GET", "/assets/downloadable/phone/update/update-TovraVozudi-iOS.xml", {}, updateDocument},
        {"GET",
         "/assets/",
         {},
         [&house](const Request& request) { return restOf(file(house.content, request.path), request); }},
    };
}

}  // namespace localserver
