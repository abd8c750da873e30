#pragma once

#include <memory>
#include <pugixml.hpp>
#include <string>
#include <vector>

#include "platform/event/EventDispatcher.h"
#include "platform/net/HttpRequest.h"

namespace platform {

/// One load in a queue: an address, and what the queue's owner wants to know when it is done.
class QueuedLoad {
public:
    enum class Status { WAITING, LOADING, COMPLETED, FAILED };

    QueuedLoad(std::string url, std::string name, uint64_t estimatedBytes = 0)
        : url(std::move(url)), name(std::move(name)), estimatedBytes(estimatedBytes) {}
    virtual ~QueuedLoad() = default;

    const std::string url, name;
    const uint64_t estimatedBytes;
    /// Whatever path the owner wants to find again.
    std::string relativePath;
    /// See `HttpRequest::hurry`.
    bool isUrgent = false;

    Status status() const { return state; }
    const std::vector<uint8_t>& bytes() const { return loaded; }
    void releaseBytes() { loaded = std::vector<uint8_t>(); }

protected:
    /// Turns the bytes into what the load is for. False makes the load fail.
    virtual bool accept() { return true; }

private:
    friend class LoadingQueue;
    Status state = Status::WAITING;
    std::vector<uint8_t> loaded;
};

/// A load that must be a well-formed XML document.
class XmlLoad : public QueuedLoad {
public:
    using QueuedLoad::QueuedLoad;
    const pugi::xml_document& document() const { return parsed; }

protected:
    bool accept() override;

private:
    pugi::xml_document parsed;
};

/// Loads one address after another, a few at a time. It works only between `start` and `pause`; what is under
/// way at a pause starts over afterwards. Loads can be appended at any time, also again, and also after the
/// queue has completed once. Nothing is told within these calls.
class LoadingQueue : public EventDispatcher {
public:
    using Load = std::shared_ptr<QueuedLoad>;

    /// The share that is loaded of all bytes that were ever appended, from 0 to 1.
    static constexpr EventType<double> PROGRESS{"progress"};
    static constexpr EventType<Load> LOAD_COMPLETE{"loadComplete"};
    static constexpr EventType<Load> LOAD_FAILED{"loadFailed"};
    /// Every load has completed or failed.
    static constexpr EventType<> COMPLETE{"complete"};

    explicit LoadingQueue(std::string name);
    ~LoadingQueue() override;

    const std::string name;

    void append(Load load);
    void start();
    void pause();
    /// Stops all loads and forgets them.
    void dispose();

private:
    struct Work;
    std::unique_ptr<Work> work;
};

}  // namespace platform
