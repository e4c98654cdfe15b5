/*
 * Carries exchanges to servers through curl's multi interface, all on one thread of the worker's
 * own. Sending puts an exchange in a list under a lock and wakes that thread, which makes a
 * transfer of it, lets curl move the bytes, hands over what has come and drops what stalled or was
 * aborted. Curl calls back into the transfer on the same thread, so headers, body and progress
 * need no lock there. Between threads go only the arrivals, the stop flag, the count of open
 * exchanges and the exchanges themselves.
 */
#include "Engine/Network/CurlTransport.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <chrono>
#include <mutex>
#include <thread>

namespace engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr int IdleMilliseconds = 60'000;
constexpr int BusyMilliseconds = 50; // how late an abort or a time-out may be noticed
constexpr std::size_t MaxHeaderBytes = 256 << 10;

// http is for servers on this machine, which tests and developers run.
bool IsLocal(const std::string& url) {
    CURLU* parsed = curl_url();
    char* host = nullptr;
    const bool isParsed = curl_url_set(parsed, CURLUPART_URL, url.c_str(), 0) == CURLUE_OK &&
                          curl_url_get(parsed, CURLUPART_HOST, &host, 0) == CURLUE_OK;
    const std::string name = isParsed ? host : "";
    curl_free(host);
    curl_url_cleanup(parsed);
    return name == "localhost" || name == "127.0.0.1" || name == "[::1]";
}

// One question being asked by curl.
class Transfer {
public:
    explicit Transfer(std::shared_ptr<WebExchange> exchange) : _exchange(std::move(exchange)) {
        SetCommonOptions();
        SetMethod();
        SetHeaders();
    }
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    // The transfer keeps owning the handle, which has to leave the multi handle before the
    // transfer is destroyed.
    CURL* GetHandle() const { return _curl.get(); }
    bool IsAborted() const { return _exchange->IsAborted(); }
    // The clock starts when the transfer is made, so time spent on connecting counts too. With a
    // limit of 60, a transfer whose last byte moved 61 seconds ago is stalled.
    bool IsStalled() const {
        const double limit = GetQuestion().stallTimeout;
        return limit > 0 && std::chrono::duration<double>(SteadyClock::now() - _lastMove).count() > limit;
    }

    void FailLate() { _exchange->Fail(WebRequestResult::ConnectionError, "Request timeout"); }

    void Finish(CURLcode code) {
        // This comes first: curl only knows that a callback refused bytes and would report a write
        // error. Headers that grow too long do end that way, as a ConnectionError.
        if (_isTooLong) {
            _exchange->Fail(WebRequestResult::DataProcessingError,
                            fmt::format("The answer is longer than {} bytes", GetQuestion().maxBytes));
        } else if (code == CURLE_OPERATION_TIMEDOUT) {
            FailLate();
        } else if (code != CURLE_OK) {
            // The buffer holds curl's detailed message. It stays empty if curl wrote none, and the
            // general text for the code is taken.
            _exchange->Fail(WebRequestResult::ConnectionError, *_error ? _error : curl_easy_strerror(code));
        } else {
            // An error status such as 404 comes here as well, as for curl the transfer went well.
            // The exchange decides whether it is a failure.
            long status = 0;
            curl_easy_getinfo(_curl.get(), CURLINFO_RESPONSE_CODE, &status);
            _exchange->Answer(status, std::move(_answerHeaders), std::move(_body));
        }
    }

private:
    const WebQuestion& GetQuestion() const { return _exchange->GetQuestion(); }

    template <class T>
    void Set(CURLoption option, T value) {
        if (const CURLcode code = curl_easy_setopt(_curl.get(), option, value); code != CURLE_OK) {
            throw Error(fmt::format("Failed to set option {} of curl: {}.", int(option), curl_easy_strerror(code)));
        }
    }

    void SetCommonOptions() {
        const bool isLocal = IsLocal(GetQuestion().url);
        Set(CURLOPT_URL, GetQuestion().url.c_str());
        // Leads from curl's handle back to this object when FinishAnswered reads a message. The
        // object must therefore stay where it is, which is why it can't be copied and is held by
        // pointer.
        Set(CURLOPT_PRIVATE, this);
        Set(CURLOPT_ERRORBUFFER, _error);
        // Curl may otherwise use signals to time out name lookups, which doesn't go with several
        // threads.
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_QUICK_EXIT, 1L); // a name server that doesn't answer holds up nobody
        Set(CURLOPT_PROTOCOLS_STR, isLocal ? "https,http" : "https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        // Also for a local start: a redirection to http fails, even to this machine.
        Set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
        Set(CURLOPT_MAXREDIRS, 10L);
        // 1.5 seconds become 1500; 0 stays 0, which is no limit for curl as well.
        Set(CURLOPT_TIMEOUT_MS, long(GetQuestion().timeout * 1000));
        if (isLocal) {
            Set(CURLOPT_PROXY, "");
        }
        Set(CURLOPT_WRITEFUNCTION, &OnBody);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_HEADERFUNCTION, &OnHeader);
        Set(CURLOPT_HEADERDATA, this);
        Set(CURLOPT_XFERINFOFUNCTION, &OnProgress);
        Set(CURLOPT_XFERINFODATA, this);
        // Curl calls OnProgress only with this at 0, and without those calls every transfer with a
        // stall limit would look stalled in the end.
        Set(CURLOPT_NOPROGRESS, 0L);
    }

    void SetMethod() {
        const WebQuestion& question = GetQuestion();
        if (question.method == WebMethod::Head) {
            Set(CURLOPT_NOBODY, 1L);
        } else if (question.method != WebMethod::Get) {
            // Curl doesn't copy these bytes, so they have to outlive the transfer: a made body is
            // kept in a member, the other one lives in the exchange. The size is given because a
            // body may hold zero bytes.
            const std::string& body = question.makeBody ? _madeBody = question.makeBody() : question.body;
            Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
            Set(CURLOPT_POSTFIELDS, body.data());
        }
        if (question.method == WebMethod::Patch || question.method == WebMethod::Delete) {
            // Replaces just the word in the request; the body set above is still sent as for a
            // POST. Curl copies the string, so a temporary will do.
            Set(CURLOPT_CUSTOMREQUEST, ToUpperAscii(ToText(question.method)).c_str());
        }
    }

    void SetHeaders() {
        AddHeader("Expect", "", ":"); // or a server that ignores it costs a second
        if (GetQuestion().method != WebMethod::Get && GetQuestion().method != WebMethod::Head) {
            AddHeader("Content-Type", GetQuestion().contentType);
        }
        for (const auto& [name, value] : GetQuestion().headers) {
            // With a colon and nothing behind it curl would leave the header out. "X-Note;" makes
            // it send "X-Note:" without a value.
            AddHeader(name, value, value.empty() ? ";" : ": ");
        }
        Set(CURLOPT_HTTPHEADER, _headers.get());
    }

    void AddHeader(const std::string& name, const std::string& value, const char* separator = ": ") {
        const std::string line = name + separator + value;
        // A line break would end the header early and make a header of its own from the rest.
        if (line.find_first_of("\r\n") != std::string::npos) {
            throw Error(fmt::format("Header '{}' holds a line break.", name));
        }
        // The new list contains the old one, so it has to be released first, or reset would free
        // nodes still in use.
        _headers.reset(curl_slist_append(_headers.release(), line.c_str()));
    }

    static std::size_t OnBody(const char* bytes, std::size_t, std::size_t count, void* self) {
        // Any other number than the count tells curl to give up the transfer.
        return static_cast<Transfer*>(self)->TakeBody({bytes, count}) ? count : 0;
    }
    static std::size_t OnHeader(const char* bytes, std::size_t, std::size_t count, void* self) {
        return static_cast<Transfer*>(self)->TakeHeader({bytes, count}) ? count : 0;
    }
    static int OnProgress(void* self, curl_off_t size, curl_off_t received, curl_off_t, curl_off_t sent) {
        static_cast<Transfer*>(self)->NoteProgress(size, received, sent);
        return 0;
    }

    bool TakeBody(std::string_view bytes) {
        // The body never grows beyond the limit, so the subtraction can't wrap around. With 90 of
        // 100 bytes taken, a piece of 10 still fits and one of 11 is refused whole.
        _isTooLong = bytes.size() > GetQuestion().maxBytes - _body.size();
        if (!_isTooLong) {
            _body += bytes;
        }
        return !_isTooLong;
    }

    // After a redirection the headers begin anew.
    bool TakeHeader(std::string_view line) {
        // Isn't reset by a redirection, so the limit of 262144 bytes holds for the headers of all
        // hops together.
        _headerBytes += line.size();
        if (line.starts_with("HTTP/")) {
            _answerHeaders.clear();
        } else if (const auto colon = line.find(':'); colon != std::string_view::npos) {
            // Only the first colon divides, so a value may hold more of them. The blank line at
            // the end has none and is passed over.
            _answerHeaders.emplace_back(line.substr(0, colon), Trim(line.substr(colon + 1)));
        }
        return _headerBytes <= MaxHeaderBytes;
    }

    void NoteProgress(curl_off_t size, curl_off_t received, curl_off_t sent) {
        // Curl also calls when nothing has moved, and that mustn't count as a sign of life. Bytes
        // sent count, so a long upload doesn't stall.
        if (received + sent != _moved) {
            _moved = received + sent;
            _lastMove = SteadyClock::now();
            // 500 of 2000 bytes give 0.25. The size is 0 as long as the server hasn't told it, and
            // so is the progress.
            _exchange->SetProgress(size > 0 ? float(double(received) / double(size)) : 0);
        }
    }

    std::shared_ptr<WebExchange> _exchange;
    // Declared before the handle and so destroyed after it, since the handle refers to the list.
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> _headers{nullptr, &curl_slist_free_all};
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> _curl{curl_easy_init(), &curl_easy_cleanup};
    char _error[CURL_ERROR_SIZE] = {};
    std::string _madeBody;
    WebHeaders _answerHeaders;
    std::size_t _headerBytes = 0;
    std::string _body;
    bool _isTooLong = false;
    curl_off_t _moved = 0;
    SteadyClock::time_point _lastMove = SteadyClock::now();
};

} // namespace

class CurlTransport::Worker {
public:
    Worker() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        _multi = curl_multi_init();
        // Comes last, because Run uses the multi handle at once.
        _thread = std::thread([this] { Run(); });
    }
    ~Worker() {
        _stops = true;
        // Ends a poll that might sleep for up to a minute. After the join, this thread alone
        // touches the transfers.
        curl_multi_wakeup(_multi);
        _thread.join();
        while (!_transfers.empty()) {
            Remove(_transfers.back().get());
        }
        curl_multi_cleanup(_multi);
    }

    bool IsBusy() const { return _openCount > 0; }

    void Add(std::shared_ptr<WebExchange> exchange) {
        // Counted before the worker can see it, or a quick end could take the count below zero.
        ++_openCount;
        {
            const std::scoped_lock lock(_mutex);
            _arrivals.push_back(std::move(exchange));
        }
        curl_multi_wakeup(_multi);
    }

private:
    void Run() {
        while (!_stops) {
            BeginArrivals();
            int running = 0;
            curl_multi_perform(_multi, &running);
            // Goes before the dropping, so that a transfer which finishes in this very round gets
            // its answer and no time-out.
            FinishAnswered();
            DropUnanswered();
            // Returns early when a socket has news or Add wakes it. Aborts wake nobody, hence the
            // short wait while transfers are open.
            curl_multi_poll(_multi, nullptr, 0, _transfers.empty() ? IdleMilliseconds : BusyMilliseconds, nullptr);
        }
    }

    void BeginArrivals() {
        std::vector<std::shared_ptr<WebExchange>> arrivals;
        {
            const std::scoped_lock lock(_mutex);
            // Only the swap needs the lock. Making a transfer may call makeBody, and senders
            // shouldn't wait for that.
            arrivals.swap(_arrivals);
        }
        for (const auto& exchange : arrivals) {
            try {
                _transfers.push_back(std::make_unique<Transfer>(exchange));
                curl_multi_add_handle(_multi, _transfers.back()->GetHandle());
            } catch (const Error& error) {
                // The constructor threw, so nothing was added to the transfers; the count is
                // lowered here instead of in Remove.
                exchange->Fail(WebRequestResult::DataProcessingError, error.what());
                --_openCount;
            }
        }
    }

    void FinishAnswered() {
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(_multi, &left)) {
            Transfer* transfer = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
            // The result is read before Remove, since the message isn't valid once its handle has
            // left the multi handle.
            transfer->Finish(message->data.result);
            Remove(transfer);
        }
    }

    void DropUnanswered() {
        // Backwards, because Remove closes the gap: if the second of three goes, the third moves
        // into its place, but that one was already looked at.
        for (std::size_t i = _transfers.size(); i-- > 0;) {
            Transfer* transfer = _transfers[i].get();
            const bool isStalled = transfer->IsStalled();
            if (isStalled) {
                transfer->FailLate();
            }
            if (isStalled || transfer->IsAborted()) {
                Remove(transfer);
            }
        }
    }

    void Remove(Transfer* transfer) {
        // Has to come before the erasing, which destroys the transfer and its handle. The pointer
        // is dead afterwards.
        curl_multi_remove_handle(_multi, transfer->GetHandle());
        std::erase_if(_transfers, [&](const auto& owned) { return owned.get() == transfer; });
        --_openCount;
    }

    CURLM* _multi;
    std::atomic<bool> _stops = false;
    std::atomic<int> _openCount = 0; // arrivals and transfers
    std::mutex _mutex;
    std::vector<std::shared_ptr<WebExchange>> _arrivals;
    std::vector<std::unique_ptr<Transfer>> _transfers;
    std::thread _thread;
};

CurlTransport::CurlTransport() : _worker(std::make_unique<Worker>()) {}
// Defined here because the worker's type is complete only in this file.
CurlTransport::~CurlTransport() = default;

void CurlTransport::Send(std::shared_ptr<WebExchange> exchange) {
    _worker->Add(std::move(exchange));
}

// Looks every 5 milliseconds, so it may return about that much late.
void CurlTransport::AwaitAnswers(double seconds) {
    const auto end = SteadyClock::now() + std::chrono::duration<double>(seconds);
    while (_worker->IsBusy() && SteadyClock::now() < end) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
}

} // namespace engine
