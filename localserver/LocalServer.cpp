#include "localserver/LocalServer.h"

#include <boost/asio/executor_work_guard.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/packaged_task.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/steady_timer.hpp>
#include <mutex>

#include "localserver/GameServer.h"
#include "localserver/MailServer.h"
#include "localserver/PlayerFile.h"
#include "localserver/Service.h"
#include "localserver/WebServer.h"

namespace localserver {

namespace {

/// The oldest requests are dropped above this limit, because the app polls every few seconds.
constexpr size_t MAX_STORED_REQUESTS = 10'000;

double systemTime() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

std::vector<Route> allRoutes(House& house) {
    std::vector<Route> routes;
    for (const auto service :
         {configuration, contentNetwork, deviceCheck, accounts, customers, lobby, promotions, store, rewards, progress,
          games, vendorGames, phoneKits, tournaments, friends, gifts, pokerTables})
        for (Route& route : service(house)) routes.push_back(std::move(route));
    return routes;
}

}  // namespace

struct LocalServer::Work {
    explicit Work(const Options& options)
        : web(context, options.port,
              {[this](const std::string& path) { return hold(faults)->next(path); },
               [this](const Request& request, const Fault& fault) { return answer(request, fault); },
               [this](double seconds, auto step) { hold(house)->after(seconds, this, std::move(step)); }}),
          games(context, options.gamePort, options.folder,
                {[this](Client& client, const auto& message) { hold(house)->tables.receive(client, message); },
                 [this](Client& client) { hold(house)->tables.remove(client); }}),
          mail(context, options.mailPort, options.folder,
               [this](std::string text) { hold(house)->mails.push_back(std::move(text)); }) {
        house.url = "http://127.0.0.1:" + std::to_string(web.tcpListener.port());
        house.gamePort = games.tcpListener.port();
        house.content = options.content;
        house.release = {.version = PRODUCT_VERSION, .url = house.url};
        // Not earlier: if another server uses the file, the ports are taken, and this constructor has already failed.
        if (!options.players.empty()) players = PlayerFile::open(house, options.players);
        if (players) savePlayers();
        followSystemClock();
        thread = std::thread([this] { context.run(); });
    }

    ~Work() {
        context.stop();
        thread.join();
        if (!players) return;
        // End the running rounds. Otherwise, players could take back their bets by closing the app.
        house.tables.close();
        players->save();
        // Close the file before the ports become free, because the next server may open it then.
        players.reset();
    }

    Reply answer(const Request& request, const Fault& fault) {
        const std::lock_guard lock(mutex);
        requests.push_back(request);
        if (requests.size() > MAX_STORED_REQUESTS) requests.pop_front();

        if (fault.silent) return {};
        Reply reply = fault.reply ? *fault.reply : localserver::answer(routes, request);
        // The app may confirm a purchase with this reply. It must not be lost if the server is killed now.
        if (players) players->save();
        return reply;
    }

    template <class T>
    std::shared_ptr<T> hold(T& part) {
        return {std::make_shared<std::unique_lock<std::recursive_mutex>>(mutex), &part};
    }

    /// Advances the house's time by the system clock, until `LocalServer::pass` is used.
    void followSystemClock() {
        constexpr std::chrono::milliseconds STEP(50);
        timer.expires_after(STEP);
        timer.async_wait([this](const auto&) {
            const std::lock_guard lock(mutex);
            if (isTimeControlled) return;
            const double now = systemTime(), passed = now - std::exchange(time, now);
            // After a standby or a clock change, only move the date. Otherwise the tables would play all missed hands
            // at once.
            if (passed < 0 || passed > 1)
                house.ahead += std::llround(passed);
            else
                pass(passed);
            followSystemClock();
        });
    }

    void savePlayers() {
        constexpr double INTERVAL = 1;
        players->save();
        house.after(INTERVAL, this, [this] { savePlayers(); });
    }

    void pass(double seconds) try { house.pass(seconds); } catch (const std::exception& error) {
        std::clog << "A scheduled function of the local server failed: " << error.what() << std::endl;
    }

    /// Runs the function on the servers' thread and waits until it returns.
    void runOnThread(const std::function<void()>& work) {
        std::future<void> done = asio::post(context, std::packaged_task<void()>(work));
        while (done.wait_for(std::chrono::seconds(5)) == std::future_status::timeout)
            std::clog << "The local server is blocked: a pointer from house() or faults() still exists" << std::endl;
        done.get();
    }

    void setOpen(TcpListener& tcpListener, bool open) {
        runOnThread([&] { open ? tcpListener.open() : tcpListener.close(); });
    }

    /// Protects `house`, `faults` and `requests`.
    std::recursive_mutex mutex;
    House house;
    /// Null if players are kept only in memory.
    std::unique_ptr<PlayerFile> players;
    Faults faults;
    std::deque<Request> requests;
    const std::vector<Route> routes = allRoutes(house);

    /// The system time at the last call of `pass`.
    double time = systemTime();
    /// The caller of `LocalServer::pass` controls the time.
    bool isTimeControlled = false;

    asio::io_context context;
    asio::steady_timer timer{context};
    /// Keeps the thread running while all listeners are closed.
    const asio::executor_work_guard<asio::io_context::executor_type> workGuard{context.get_executor()};
    WebServer web;
    GameServer games;
    MailServer mail;
    std::thread thread;
};

LocalServer::LocalServer() : LocalServer(Options()) {}

LocalServer::LocalServer(const Options& options) : work(std::make_unique<Work>(options)) {}

LocalServer::~LocalServer() = default;

std::string LocalServer::url() const { return work->house.url; }

int LocalServer::gamePort() const { return work->house.gamePort; }

int LocalServer::mailPort() const { return work->mail.tcpListener.port(); }

void LocalServer::pass(double seconds) {
    work->runOnThread([&] {
        work->isTimeControlled = true;
        work->context.poll();
        work->hold(work->house)->pass(seconds);
        work->context.poll();
    });
}

void LocalServer::allowThisDevice() { house()->allowsEveryDevice = true; }

void LocalServer::setWebOpen(bool open) { work->setOpen(work->web.tcpListener, open); }

void LocalServer::setTablesOpen(bool open) { work->setOpen(work->games.tcpListener, open); }

void LocalServer::setUntrusted(bool untrusted) { work->games.isUntrusted = untrusted; }

std::vector<Request> LocalServer::requests() const {
    const auto requests = work->hold(work->requests);
    return {requests->begin(), requests->end()};
}

Request LocalServer::lastRequest() const {
    const auto requests = work->hold(work->requests);
    return requests->empty() ? Request{} : requests->back();
}

int LocalServer::silentRequests() const { return work->web.silentConnections(); }

std::shared_ptr<House> LocalServer::house() { return work->hold(work->house); }

std::shared_ptr<Faults> LocalServer::faults() { return work->hold(work->faults); }

std::filesystem::path LocalServer::inBuildFolder(const std::filesystem::path& path) {
    return std::filesystem::canonical("/proc/self/exe").parent_path().parent_path() / path;
}

}  // namespace localserver
