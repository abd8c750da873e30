/*
 * Runs the server until a signal ends the process. The file mask and the signal mask are set
 * first, then the options are read and the server is built, and the main thread sleeps in
 * `sigwait`. Leaving `main` destroys the server, and an exception on the way is printed and gives
 * a failure code.
 */
#include <getopt.h>
#include <sys/prctl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <boost/lexical_cast.hpp>
#include <csignal>

#include "localserver/LocalServer.h"

namespace {

// Also printed for an unknown option or a missing argument. The ports named here repeat the
// defaults in `main`, so change both together.
constexpr const char* USAGE =
    R"(local-server [OPTION...]: web services, content network, game tables and mail relay on loopback.
  --port NUMBER     of the web services and the content network (8480); 0 takes a free one
  --game-port NUMBER
                    of the game tables (8443); 0 takes a free one
  --mail-port NUMBER
                    of the mail relay (8587); 0 takes a free one
  --folder FOLDER   keeps the game tables' certificate (the build's own)
  --content FOLDER  what the content network serves (the build's own)
  --players FILE    keeps the players; without it, they are lost at the end
  --with-parent     end when the process ends that started this one
)";

// `getopt_long` returns these small numbers, which can't be confused with the '?' that it returns
// for an error.
enum Option { PORT, GAME_PORT, MAIL_PORT, FOLDER, CONTENT, PLAYERS, WITH_PARENT };

// The empty entry at the end tells `getopt_long` where the list stops.
constexpr option OPTIONS[] = {
    {"port", required_argument, nullptr, PORT},           {"game-port", required_argument, nullptr, GAME_PORT},
    {"mail-port", required_argument, nullptr, MAIL_PORT}, {"folder", required_argument, nullptr, FOLDER},
    {"content", required_argument, nullptr, CONTENT},     {"players", required_argument, nullptr, PLAYERS},
    {"with-parent", no_argument, nullptr, WITH_PARENT},   {},
};

}  // namespace

int main(int count, char** arguments) try {
    // Other users of this computer must not read the players' data, not even while its files are being created.
    umask(S_IRWXG | S_IRWXO);

    // Block the signals before any thread starts, so that all threads inherit the mask and `sigwait` below receives
    // them.
    sigset_t endings;
    sigemptyset(&endings);
    for (const int signal : {SIGTERM, SIGINT, SIGHUP}) sigaddset(&endings, signal);
    // `sigwait` would also receive a signal that is ignored, but with `nohup`, the server must outlive its terminal.
    struct sigaction hangUp;
    // Without a new action, this call just reads the current one.
    sigaction(SIGHUP, nullptr, &hangUp);
    if (hangUp.sa_handler == SIG_IGN) sigdelset(&endings, SIGHUP);
    sigprocmask(SIG_BLOCK, &endings, nullptr);

    // Must be read before the options, because `--with-parent` compares it later.
    const pid_t parent = getppid();
    localserver::LocalServer::Options options{.port = 8480, .gamePort = 8443, .mailPort = 8587};
    for (int option; (option = getopt_long(count, arguments, "", OPTIONS, nullptr)) != -1;) {
        if (option == PORT) {
            // A value that doesn't fit, such as 70000 or "abc", throws and ends the program
            // through the handler below.
            options.port = boost::lexical_cast<uint16_t>(optarg);
        } else if (option == GAME_PORT) {
            options.gamePort = boost::lexical_cast<uint16_t>(optarg);
        } else if (option == MAIL_PORT) {
            options.mailPort = boost::lexical_cast<uint16_t>(optarg);
        } else if (option == FOLDER) {
            options.folder = optarg;
        } else if (option == CONTENT) {
            options.content = optarg;
        } else if (option == PLAYERS) {
            options.players = optarg;
        } else if (option == WITH_PARENT) {
            // The kernel sends SIGTERM when the parent ends, but not if it ended before this call.
            // In that case the process already has another parent, which the next line detects.
            prctl(PR_SET_PDEATHSIG, SIGTERM);
            if (getppid() != parent) return EXIT_SUCCESS;
        } else {
            std::cerr << USAGE;
            return EXIT_FAILURE;
        }
    }

    const localserver::LocalServer server(options);
    // The ports come from the server, not from the options, where 0 may stand for a free one.
    // `std::endl` flushes, so a process that reads this through a pipe gets it at once.
    std::cout << "Web services on " << server.url() << ", game tables on 127.0.0.1:" << server.gamePort()
              << " with the certificate " << (options.folder / "certificate.pem").string() << std::endl;
    int signal;
    // The signals are blocked, so one that arrived during the start is still pending and ends the
    // wait immediately.
    sigwait(&endings, &signal);
} catch (const std::exception& error) {
    std::cerr << arguments[0] << ": " << error.what() << '\n';
    return EXIT_FAILURE;
}
