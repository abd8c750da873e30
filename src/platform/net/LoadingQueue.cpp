/*
 * Loads a list of files through `HttpRequest`, up to four at once, and reports the share loaded,
 * each result and the end of the list. `startQueued` fills free places with waiting items; each
 * request ends in `onReply` or `onFailed`, which either finish the load through `end` or put it
 * back to wait. `end` then starts the next ones and checks whether all are done. If the queue
 * waits for the network, parts of interrupted files are kept and continued with a range request.
 * The state of each load decides what happens to it next, so it must match its request.
 */
#include "platform/net/LoadingQueue.h"

#include "platform/event/FindIn.h"
#include "platform/event/Loop.h"

namespace platform {

namespace {

constexpr int MAX_PARALLEL_LOADS = 4;
/// The assumed size of a load if it is unknown.
constexpr uint64_t TYPICAL_BYTES = 20'000;
// The pause before loads are tried again after a lost connection.
constexpr double OFFLINE_SECONDS = 1;
/// A longer outage makes the loads fail.
constexpr Duration MAX_OUTAGE = std::chrono::minutes(1);

/// The bytes that have arrived so far. If only the rest of a file was requested, the server sends all of it if the file
/// has changed.
std::vector<uint8_t> join(std::vector<uint8_t> received, const HttpReply& reply) {
    constexpr int PARTIAL_CONTENT = 206;
    // With 1000 bytes received, a 206 reply of 500 bytes gives 1500. With any other status, the
    // reply is the whole file and replaces them.
    if (reply.status != PARTIAL_CONTENT) return reply.body;
    received.insert(received.end(), reply.body.begin(), reply.body.end());
    return received;
}

}  // namespace

// pugixml parses a copy of the buffer, so `document` stays valid after `releaseBytes`.
bool XmlLoad::accept() { return parsed.load_buffer(bytes().data(), bytes().size()) && parsed.document_element(); }

struct LoadingQueue::Impl : Owner {
    using Status = QueuedLoad::Status;

    // A load with its progress and its current request. `bytesTotal` starts as an estimate, until
    // the server announces the size.
    struct Item {
        Load load;
        uint64_t bytesLoaded, bytesTotal;
        std::shared_ptr<HttpRequest> request;
        /// The part of the file that arrived before an interruption, and the version of the file.
        std::vector<uint8_t> received;
        // The ETag that came with `received`; it proves to the server that both parts belong to
        // the same file.
        std::string version;
    };

    explicit Impl(LoadingQueue& queue) : queue(queue) {}

    void append(const Load& load);
    void start();
    void pause();
    void startQueued();
    void request(Item& item);

    Item* find(const Load& load);
    long count(Status status) const;
    double shareLoaded() const;

    void onProgress(const Load& load, const HttpProgress& progress);
    void onReply(const Load& load, const HttpReply& reply);
    void onFailed(const Load& load, const HttpFailure& failure);
    bool keepPart(Item& item, const HttpReply& part);
    bool isOutageShort() const;
    void onOfflineEnd();
    void end(const Load& load, Status status);
    void completeIfDone();

    LoadingQueue& queue;
    std::vector<Item> items;
    bool isStarted = false;
    bool isComplete = false;
    /// The connection was lost a moment ago.
    bool isOffline = false;
    /// The time when a file, or a part that was kept, arrived last.
    std::optional<Duration> lastArrival;
};

void LoadingQueue::Impl::append(const Load& load) {
    const bool isQueued = load->state == Status::WAITING || load->state == Status::LOADING;
    // The state alone isn't enough: after `dispose`, a load may still be `WAITING` although it is
    // no longer in the list.
    if (find(load) && isQueued) return;

    // A load that has completed or failed is replaced by a new item, so it starts without old
    // progress or a kept part.
    std::erase_if(items, [&](const Item& item) { return item.load == load; });
    load->state = Status::WAITING;
    items.push_back({load, 0, load->estimatedBytes ? load->estimatedBytes : TYPICAL_BYTES, nullptr, {}, {}});
    // Lets `COMPLETE` be dispatched again, once the added load has ended.
    isComplete = false;
    startQueued();
}

void LoadingQueue::Impl::start() {
    isStarted = true;
    isComplete = false;
    startQueued();
    // If there is nothing to load, dispatch `COMPLETE` in the next pass, as in all other cases.
    delayedCall(0, this, &Impl::completeIfDone);
}

void LoadingQueue::Impl::pause() {
    isStarted = false;
    for (Item& item : items) {
        if (item.load->state != Status::LOADING) continue;
        // Cancelling dispatches no event, so the state is set back here. A part kept in `received`
        // by an earlier interruption remains and is continued after `start`.
        item.request->cancel();
        item.load->state = Status::WAITING;
    }
}

void LoadingQueue::Impl::startQueued() {
    if (!isStarted || isOffline) return;
    // With three loads running, one place is free, so only the first waiting item starts. Items
    // start in the order in which they were appended.
    long free = MAX_PARALLEL_LOADS - count(Status::LOADING);
    for (auto item = items.begin(); item != items.end() && free > 0; ++item) {
        if (item->load->state != Status::WAITING) continue;
        request(*item);
        --free;
    }
}

void LoadingQueue::Impl::request(Item& item) {
    // The handlers hold the load, not the item, because items move when the list grows or shrinks.
    // They look the item up again with `find`.
    const Load load = item.load;
    load->state = Status::LOADING;
    item.request = make<HttpRequest>(load->url);
    item.request->on(HttpRequest::PROGRESS, this, [this, load](const HttpProgress& p) { onProgress(load, p); });
    item.request->on(HttpRequest::COMPLETE, this, [this, load](const HttpReply& reply) { onReply(load, reply); });
    item.request->on(HttpRequest::FAILED, this, [this, load](const HttpFailure& failure) { onFailed(load, failure); });
    if (load->isUrgent) item.request->shortenTimeout();
    // Asks only for what is missing: with 1000 bytes kept, the range is "bytes=1000-". `If-Range`
    // makes the server send the whole file if its version differs. The position counts
    // uncompressed bytes, so compression is declined.
    if (!item.received.empty()) {
        item.request->setHeader("Range", "bytes=" + std::to_string(item.received.size()) + "-");
        item.request->setHeader("If-Range", item.version);
        item.request->setHeader("Accept-Encoding", "identity");
    }
    item.request->send();
}

LoadingQueue::Impl::Item* LoadingQueue::Impl::find(const Load& load) { return findIn(items, load, &Item::load); }

long LoadingQueue::Impl::count(Status status) const {
    return std::ranges::count_if(items, [&](const Item& item) { return item.load->state == status; });
}

double LoadingQueue::Impl::shareLoaded() const {
    uint64_t loaded = 0, total = 0;
    for (const Item& item : items) {
        loaded += item.bytesLoaded;
        total += item.bytesTotal;
    }
    // An empty queue counts as fully loaded, which also avoids dividing by zero.
    return total ? double(loaded) / double(total) : 1;
}

void LoadingQueue::Impl::onProgress(const Load& load, const HttpProgress& progress) {
    Item& item = *find(load);
    const uint64_t before = item.received.size();
    item.bytesLoaded = before + progress.bytesLoaded;
    // Without an announced size, the previous total stays, but it grows with the bytes loaded, so
    // that the share never exceeds 1.
    item.bytesTotal = std::max(progress.bytesTotal ? before + progress.bytesTotal : item.bytesTotal, item.bytesLoaded);
    queue.dispatch(PROGRESS, shareLoaded());
}

void LoadingQueue::Impl::onReply(const Load& load, const HttpReply& reply) {
    lastArrival = Loop::instance().sinceStart();
    // The kept part can be moved away, as the load ends here. The bytes must be in place before
    // `accept`, which may parse them.
    load->loaded = join(std::move(find(load)->received), reply);
    end(load, load->accept() ? Status::COMPLETED : Status::FAILED);
}

void LoadingQueue::Impl::onFailed(const Load& load, const HttpFailure& failure) {
    using enum HttpFailure::Kind;
    // Set before `end` or `startQueued` runs below, so that neither starts another load into the
    // outage. Several failures in a row share one delayed call, counted from the last.
    if (queue.waitsForNetwork && failure.kind == CONNECTION) {
        isOffline = true;
        cancelCall(this, &Impl::onOfflineEnd);
        delayedCall(OFFLINE_SECONDS, this, &Impl::onOfflineEnd);
    }
    const bool isInterrupted = queue.waitsForNetwork && (failure.kind == CONNECTION || failure.kind == TIMEOUT);
    const HttpReply& part = failure.reply;
    // If nothing arrived in this attempt, a try is allowed for a minute after the last arrival. If
    // something did, it must be possible to keep it, otherwise the load fails.
    const bool canContinue = isInterrupted && (part.body.empty() ? isOutageShort() : keepPart(*find(load), part));
    if (!canContinue) return end(load, Status::FAILED);
    load->state = Status::WAITING;
    // After a lost connection, this does nothing until `onOfflineEnd`. After a timeout, the load
    // can start again at once.
    startQueued();
}

/// Keeps what has arrived, so that the download continues there. Returns false if it can't continue, or if nothing new
/// has arrived since the last interruption.
bool LoadingQueue::Impl::keepPart(Item& item, const HttpReply& part) {
    constexpr int FIRST_ERROR = 300;
    const auto version = part.headers.find("etag");
    // The rest of a compressed file can't be requested by its position.
    if (part.status >= FIRST_ERROR || version == part.headers.end() || part.headers.contains("content-encoding"))
        return false;
    std::vector<uint8_t> bytes = join(item.received, part);
    // Requires progress, so that a file can't be interrupted and requested again forever without
    // growing.
    if (bytes.size() <= item.received.size()) return false;
    item.received = std::move(bytes);
    item.version = version->second;
    lastArrival = Loop::instance().sinceStart();
    return true;
}

bool LoadingQueue::Impl::isOutageShort() const {
    // False if nothing has ever arrived: a queue that starts without a network fails instead of
    // waiting.
    return lastArrival && Loop::instance().sinceStart() - *lastArrival < MAX_OUTAGE;
}

void LoadingQueue::Impl::onOfflineEnd() {
    isOffline = false;
    startQueued();
}

void LoadingQueue::Impl::end(const Load& load, Status status) {
    Item& item = *find(load);
    item.request.reset();
    // A failed load counts as 0 bytes but stays in the total, so the share remains below 1 after a
    // failure.
    item.bytesLoaded = status == Status::COMPLETED ? item.bytesTotal : 0;
    load->state = status;

    queue.dispatch(PROGRESS, shareLoaded());
    // A listener of `PROGRESS` may have disposed the queue, so the load is looked up again, and
    // `item` must not be used after the first dispatch.
    if (find(load)) queue.dispatch(status == Status::COMPLETED ? LOAD_COMPLETE : LOAD_FAILED, load);
    startQueued();
    completeIfDone();
}

void LoadingQueue::Impl::completeIfDone() {
    const bool isDone = count(Status::WAITING) + count(Status::LOADING) == 0;
    // `isComplete` prevents a second `COMPLETE`, since both the delayed call from `start` and each
    // `end` come here.
    if (!isStarted || isComplete || !isDone) return;
    isComplete = true;
    queue.dispatch(COMPLETE);
}

LoadingQueue::LoadingQueue(std::string name) : name(std::move(name)), impl(std::make_unique<Impl>(*this)) {}

LoadingQueue::~LoadingQueue() = default;

void LoadingQueue::append(Load load) { impl->append(load); }

void LoadingQueue::start() { impl->start(); }

void LoadingQueue::pause() { impl->pause(); }

void LoadingQueue::dispose() {
    // Cancels the running requests before their items go, because their handlers expect to find
    // the item.
    impl->pause();
    impl->items.clear();
}

}  // namespace platform
