/*
 * Manages one curl handle and its registration with `Network`. `prepare` replaces the handle,
 * `start` registers it, and `stop` withdraws it before destroying it. `endInNextPass` queues an
 * end without needing a handle.
 */
#include "platform/net/Transfer.h"

#include "platform/net/Network.h"
#include "platform/net/Trust.h"

namespace platform {

Transfer::~Transfer() { stop(); }

void Transfer::prepare() {
    constexpr long CONNECT_TIMEOUT_SECONDS = 30;

    stop();
    Network::instance();
    handle.reset(curl_easy_init());
    error.fill(0);
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_ERRORBUFFER, error.data());
    set(CURLOPT_CONNECTTIMEOUT, CONNECT_TIMEOUT_SECONDS);
    set(CURLOPT_TCP_KEEPALIVE, 1L);
    // Otherwise, cancelling would wait for a pending DNS lookup.
    set(CURLOPT_QUICK_EXIT, 1L);
    applyTrust(handle.get());
}

void Transfer::start() {
    pending = true;
    Network::instance().add(*this);
}

void Transfer::stop() {
    // `pending` can be set without a handle, after `endInNextPass`; that end must be withdrawn
    // too.
    if (!handle && !pending) return;
    pending = false;
    // curl requires a handle to leave its multi handle before it is cleaned up.
    Network::instance().remove(*this);
    handle.reset();
}

void Transfer::endInNextPass(CURLcode code) {
    pending = true;
    Network::instance().addEnd(*this, code);
}

// The buffer stays empty if curl had no details, so the general text for the code is used.
std::string Transfer::errorText(CURLcode code) const { return error[0] ? error.data() : curl_easy_strerror(code); }

bool isSecurityError(CURLcode code) {
    switch (code) {
        case CURLE_PEER_FAILED_VERIFICATION:
        case CURLE_SSL_CERTPROBLEM:
        case CURLE_SSL_CIPHER:
        case CURLE_SSL_ISSUER_ERROR:
        case CURLE_SSL_INVALIDCERTSTATUS:
        case CURLE_SSL_PINNEDPUBKEYNOTMATCH:
            return true;
        default:
            return false;
    }
}

}  // namespace platform
