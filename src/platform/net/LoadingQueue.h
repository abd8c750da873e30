#pragma once

#include <pugixml.hpp>

#include "platform/event/EventDispatcher.h"
#include "platform/net/HttpRequest.h"

namespace platform {

/// A file in a `LoadingQueue`.
class QueuedLoad {
public:
    enum class Status { WAITING, LOADING, COMPLETED, FAILED };

    QueuedLoad(std::string url, std::string name, uint64_t estimatedBytes = 0)
        : url(std::move(url)), name(std::move(name)), estimatedBytes(estimatedBytes) {}
    virtual ~QueuedLoad() = default;

    const std::string url, name;
    const uint64_t estimatedBytes;
    /// For the owner of the queue, which may store any path here.
    std::string relativePath;
    /// See `HttpRequest::shortenTimeout`.
    bool isUrgent = false;

    Status status() const { return state; }
    const std::vector<uint8_t>& bytes() const { return loaded; }
    void releaseBytes() { loaded = std::vector<uint8_t>(); }

protected:
    /// Processes the loaded bytes. If it returns false, the load fails.
    virtual bool accept() { return true; }

private:
    friend class LoadingQueue;
    Status state = Status::WAITING;
    std::vector<uint8_t> loaded;
};

/// A load that fails unless it is a well-formed XML document.
class XmlLoad : public QueuedLoad {
public:
    using QueuedLoad::QueuedLoad;
    const pugi::xml_document& document() const { return parsed; }

protected:
    bool accept() override;

private:
    pugi::xml_document parsed;
};

/// Downloads files, a few at the same time. Active only between `start` and `pause`, which discards what the running
/// requests have received. Loads can be added at any time, also repeatedly and after `COMPLETE`. No event is dispatched
/// from within these functions.
class LoadingQueue : public EventDispatcher {
public:
    using Load = std::shared_ptr<QueuedLoad>;

    /// The loaded share of all bytes, including those of completed loads, from 0 to 1.
    static constexpr EventType<double> PROGRESS{"progress"};
    static constexpr EventType<Load> LOAD_COMPLETE{"loadComplete"};
    static constexpr EventType<Load> LOAD_FAILED{"loadFailed"};
    /// All loads have completed or failed.
    static constexpr EventType<> COMPLETE{"complete"};

    explicit LoadingQueue(std::string name);
    ~LoadingQueue() override;

    const std::string name;
    /// Whether to wait for the network for up to a minute after data has arrived, and to continue interrupted files
    /// where they stopped. Otherwise, a short outage makes all waiting loads fail.
    bool waitsForNetwork = false;

    void append(Load load);
    void start();
    void pause();
    /// Cancels and removes all loads.
    void dispose();

private:
    struct Impl;
    std::unique_ptr<Impl> impl;
};

}  // namespace platform
