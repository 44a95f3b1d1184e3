#include "engine/net/WebRequest.h"

#include "engine/App.h"
#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Threads.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <cinttypes>
#include <condition_variable>
#include <cstdio>
#include <curl/curl.h>
#include <fstream>
#include <mutex>
#include <thread>
#include <utility>

namespace engine
{

namespace
{
using SteadyClock = std::chrono::steady_clock;
constexpr std::string_view FileScheme = "file://";
} // namespace

/// What the request and the web thread share. Until done is set, all but the atomics belongs to the web thread.
struct WebRequest::Transfer
{
    explicit Transfer(Options given) : options(std::move(given)) {}
    ~Transfer()
    {
        curl_slist_free_all(headers);
        curl_easy_cleanup(handle);
    }

    // --- Run on the web thread

    void Prepare()
    {
        handle = curl_easy_init();
        const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
        set(CURLOPT_URL, options.url.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        set(CURLOPT_FOLLOWLOCATION, 1L);
        set(CURLOPT_MAXREDIRS, 10L);
        set(CURLOPT_POSTREDIR, static_cast<long>(CURL_REDIR_POST_301 | CURL_REDIR_POST_302));
        // The addresses of a name share this time, since the first may be silent.
        set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(options.timeout.count()));
        set(CURLOPT_QUICK_EXIT, 1L); // whoever gives up doesn't wait until a name is found
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_NOPROXY, "*");
        set(CURLOPT_PRIVATE, this);
        set(CURLOPT_ERRORBUFFER, errorText);

        set(CURLOPT_PREREQFUNCTION, &OnConnect);
        set(CURLOPT_PREREQDATA, this);
        set(CURLOPT_HEADERFUNCTION, &OnHeader);
        set(CURLOPT_HEADERDATA, this);
        set(CURLOPT_WRITEFUNCTION, &OnBody);
        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_XFERINFOFUNCTION, &OnProgress);
        set(CURLOPT_XFERINFODATA, this);
        set(CURLOPT_NOPROGRESS, 0L);

        for (const std::string& line : options.headers)
        {
            headers = curl_slist_append(headers, line.c_str());
        }
        if (options.body)
        {
            headers = curl_slist_append(headers, ("Content-Type: " + options.contentType).c_str());
            headers = curl_slist_append(headers, "Expect:"); // the body goes along at once
            set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(options.body->size()));
            set(CURLOPT_POSTFIELDS, options.body->data());
        }
        set(CURLOPT_HTTPHEADER, headers);
        if (options.file.empty())
        {
            set(CURLOPT_ACCEPT_ENCODING, "");
        }
        else
        {
            set(CURLOPT_ACCEPT_ENCODING, "identity"); // what comes packed all the same is unpacked
            std::error_code missing;
            const auto size = std::filesystem::file_size(options.file, missing);
            GoOnFrom(missing ? 0 : static_cast<int64_t>(size));
        }
        lastSign = SteadyClock::now();
    }

    void GoOnFrom(int64_t place)
    {
        offset = place;
        curl_easy_setopt(handle, CURLOPT_RANGE, place > 0 ? (std::to_string(place) + "-").c_str() : nullptr);
    }

    /// Silent addresses before this one take nothing from the time for the answer.
    static int OnConnect(void* self, char*, char*, int, int)
    {
        static_cast<Transfer*>(self)->lastSign = SteadyClock::now();
        return CURL_PREREQFUNC_OK;
    }

    static size_t OnHeader(const char* data, size_t, size_t size, void* self)
    {
        auto& transfer = *static_cast<Transfer*>(self);
        transfer.lastSign = SteadyClock::now();
        std::string line(data, size);
        std::transform(line.begin(), line.end(), line.begin(), [](unsigned char c) { return std::tolower(c); });
        if (line.starts_with("http/")) // of this answer or, after a redirect, the next
        {
            transfer.rangeStart = -1;
            transfer.isPacked = false;
        }
        uint64_t first = 0;
        uint64_t last = 0;
        uint64_t whole = 0;
        const int found =
            std::sscanf(line.c_str(), "content-range: bytes %" SCNu64 "-%" SCNu64 "/%" SCNu64, &first, &last, &whole);
        if (found > 0 && last + 1 >= whole) // one that ends earlier doesn't complete a file
        {
            transfer.rangeStart = static_cast<int64_t>(first);
        }
        if (line.starts_with("content-encoding:"))
        {
            const auto isNamed = [&line](const char* packing) { return line.find(packing) != std::string::npos; };
            transfer.isPacked = std::ranges::any_of(std::array{"gzip", "deflate", "br", "zstd"}, isNamed);
            if (transfer.isPacked && transfer.offset > 0 && transfer.StatusNow() == 206)
            {
                transfer.beginAnew = true; // it is a part of the packed file
                return 0;
            }
        }
        return size;
    }

    static size_t OnBody(const char* data, size_t, size_t size, void* self)
    {
        return static_cast<Transfer*>(self)->Take({data, size}) ? size : CURL_WRITEFUNC_ERROR;
    }

    static int OnProgress(void* self, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t sent)
    {
        auto& transfer = *static_cast<Transfer*>(self);
        if (now + sent != transfer.moved)
        {
            transfer.moved = now + sent;
            transfer.lastSign = SteadyClock::now();
        }
        transfer.total = total > 0 ? total + transfer.offset : 0;
        return 0;
    }

    bool Take(std::string_view bytes)
    {
        const bool isFault = StatusNow() >= 400; // then the text says what is wrong
        const bool isForFile = !options.file.empty() && !isFault;
        const auto size = static_cast<int64_t>(bytes.size());
        if ((isForFile ? received.load() : static_cast<int64_t>(body.size())) + size > options.largestBody)
        {
            fault = "The answer is too large.";
            return false;
        }
        if (!isForFile)
        {
            body += bytes;
        }
        else if (!OpenFile() || !output.write(bytes.data(), static_cast<std::streamsize>(size)))
        {
            return false;
        }
        received += isFault ? 0 : size;
        return true;
    }

    /// Goes on with the file only if the answer starts where the file ends. A part that nobody asked for is a fault.
    bool OpenFile()
    {
        if (output.is_open())
        {
            return true;
        }
        if (StatusNow() != 206 || rangeStart == 0)
        {
            offset = 0;
        }
        else if (rangeStart != offset)
        {
            beginAnew = offset > 0;
            fault = beginAnew ? "" : "The server sends only a part of the file.";
            return false;
        }
        output.open(options.file, std::ios::binary | (offset > 0 ? std::ios::app : std::ios::trunc));
        received = offset.load();
        if (!output)
        {
            fault = "The file can't be written.";
        }
        return output.is_open();
    }

    int32_t StatusNow() const
    {
        long code = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &code);
        return static_cast<int32_t>(code);
    }

    /// False when the transfer has to start again.
    bool End(CURLcode result)
    {
        if (result == CURLE_BAD_CONTENT_ENCODING && !isPacked && !options.body)
        {
            // Some storages write other things there, such as "utf-8". Curl refuses what it can't unpack.
            curl_easy_setopt(handle, CURLOPT_HTTP_CONTENT_DECODING, 0L);
            lastSign = SteadyClock::now();
            return false;
        }
        if (std::exchange(beginAnew, false))
        {
            GoOnFrom(0);
            lastSign = SteadyClock::now();
            return false;
        }
        status = StatusNow();
        if (result == CURLE_OPERATION_TIMEDOUT)
        {
            fault = "The server doesn't answer.";
        }
        else if (result != CURLE_OK && fault.empty())
        {
            fault = *errorText ? errorText : curl_easy_strerror(result);
        }
        else if (result == CURLE_OK && status >= 400)
        {
            fault = "The server answered with status " + std::to_string(status) + ".";
        }
        else if (result == CURLE_OK && !options.file.empty())
        {
            OpenFile(); // an empty answer is a file too
        }
        if (output.is_open())
        {
            output.close();
            if (!output && fault.empty())
            {
                fault = "The file can't be written.";
            }
        }
        Finish();
        return true;
    }

    void ReadFile()
    {
        if (options.body || !options.file.empty())
        {
            fault = "Files can only be read.";
            return Finish();
        }
        const std::filesystem::path path = options.url.substr(FileScheme.size());
        const AppSettings& folders = App::Settings();
        std::ifstream input;
        if (Files::IsInside(path, folders.packagedContent) || Files::IsInside(path, folders.persistentData))
        {
            input.open(path, std::ios::binary | std::ios::ate);
        }
        const int64_t size = input ? static_cast<int64_t>(input.tellg()) : -1;
        if (size < 0 || size > options.largestBody)
        {
            fault = "There is no such file: " + path.string();
            return Finish();
        }
        body.resize(static_cast<size_t>(size));
        input.seekg(0);
        input.read(body.data(), size);
        received = total = size;
        Finish();
    }

    void Finish()
    {
        const std::lock_guard lock(doneLock);
        done = true;
        whenDone.notify_all();
    }

    const Options options;
    CURL* handle = nullptr;
    curl_slist* headers = nullptr;
    char errorText[CURL_ERROR_SIZE] = "";
    std::ofstream output;
    std::atomic<int64_t> offset = 0;
    int64_t rangeStart = -1;
    curl_off_t moved = 0;
    bool isPacked = false;
    bool beginAnew = false;           // from the first byte
    SteadyClock::time_point lastSign; // of life from the server

    std::string fault;
    std::string body;
    int32_t status = 0;

    std::atomic<int64_t> received = 0;
    std::atomic<int64_t> total = 0;
    std::atomic<bool> givenUp = false;
    std::atomic<bool> done = false;
    std::mutex doneLock;
    std::condition_variable whenDone;
};

/// Carries all requests; starts with the first of them.
class WebRequest::Thread
{
public:
    static Thread& Instance()
    {
        // Never deleted, since a request may end after this thread; the thread itself ends with the process.
        static Thread& shared = *new Thread;
        static const struct Ending
        {
            ~Ending() { shared.Stop(); }
        } ending;
        return shared;
    }

    void Add(std::shared_ptr<Transfer> transfer)
    {
        {
            const std::lock_guard lock(m_lock);
            m_arrivals.push_back(std::move(transfer));
        }
        Wake();
    }
    void Wake() { curl_multi_wakeup(m_multi); }

private:
    Thread()
    {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        m_multi = curl_multi_init();
        m_thread = std::thread([this] { Run(); });
    }

    void Stop()
    {
        m_stop = true;
        Wake();
        m_thread.join();
    }

    void Run()
    {
        while (!m_stop)
        {
            try
            {
                TakeArrivals();
                int running = 0;
                curl_multi_perform(m_multi, &running);
                EndTransfers();
                DropSilent();
                // Curl doesn't wake for the second address of a name, so it is called while there are requests.
                curl_multi_poll(m_multi, nullptr, 0, m_running.empty() ? 10'000 : 100, nullptr);
            }
            catch (...)
            {
                Log::CurrentException("carrying web requests");
            }
        }
    }

    void TakeArrivals()
    {
        std::vector<std::shared_ptr<Transfer>> arrivals;
        {
            const std::lock_guard lock(m_lock);
            arrivals.swap(m_arrivals);
        }
        for (const auto& transfer : arrivals)
        {
            if (transfer->options.url.starts_with(FileScheme))
            {
                transfer->ReadFile();
                continue;
            }
            transfer->Prepare();
            m_running.push_back(transfer);
            curl_multi_add_handle(m_multi, transfer->handle);
        }
    }

    void EndTransfers()
    {
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(m_multi, &left))
        {
            if (message->msg == CURLMSG_DONE)
            {
                const CURLcode result = message->data.result;
                const auto place = std::find_if(m_running.begin(), m_running.end(),
                                                [&](const auto& t) { return t->handle == message->easy_handle; });
                End(place, result);
            }
        }
    }

    /// Ends what was given up or hears nothing any more.
    void DropSilent()
    {
        const auto now = SteadyClock::now();
        for (size_t i = m_running.size(); i-- > 0;)
        {
            const Transfer& transfer = *m_running[i];
            if (transfer.givenUp || transfer.lastSign + transfer.options.timeout <= now)
            {
                End(m_running.begin() + static_cast<std::ptrdiff_t>(i), CURLE_OPERATION_TIMEDOUT);
            }
        }
    }

    void End(std::vector<std::shared_ptr<Transfer>>::iterator place, CURLcode result)
    {
        const std::shared_ptr<Transfer> transfer = *place;
        curl_multi_remove_handle(m_multi, transfer->handle);
        if (transfer->End(result))
        {
            m_running.erase(place);
        }
        else
        {
            curl_multi_add_handle(m_multi, transfer->handle);
        }
    }

    CURLM* m_multi;
    std::mutex m_lock;
    std::vector<std::shared_ptr<Transfer>> m_arrivals;
    std::vector<std::shared_ptr<Transfer>> m_running; // the thread's own
    std::atomic<bool> m_stop = false;
    std::thread m_thread;
};

std::string EscapeForUrl(std::string_view text)
{
    const std::unique_ptr<char, decltype(&curl_free)> escaped(
        curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
    return text.empty() || !escaped ? std::string() : std::string(escaped.get());
}

std::string UnescapeFromUrl(const std::string& text)
{
    int size = 0;
    const std::unique_ptr<char, decltype(&curl_free)> plain(
        curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &size), curl_free);
    return text.empty() || !plain ? std::string() : std::string(plain.get(), static_cast<size_t>(size));
}

WebRequest::WebRequest(Options options) : m_transfer(std::make_shared<Transfer>(std::move(options)))
{
    Thread::Instance().Add(m_transfer);
}

WebRequest::~WebRequest()
{
    if (!IsDone())
    {
        m_transfer->givenUp = true;
        Thread::Instance().Wake();
    }
}

bool WebRequest::IsDone() const
{
    return m_transfer->done;
}

bool WebRequest::Wait(std::chrono::milliseconds limit) const
{
    constexpr std::chrono::milliseconds Look(100);
    std::unique_lock lock(m_transfer->doneLock);
    for (; !IsDone() && limit.count() > 0 && !ThreadPool::ShouldJobEnd(); limit -= Look)
    {
        m_transfer->whenDone.wait_for(lock, std::min(limit, Look), [this] { return IsDone(); });
    }
    return IsDone();
}

const std::string& WebRequest::Error() const
{
    static const std::string none;
    return IsDone() ? m_transfer->fault : none;
}

int32_t WebRequest::Status() const
{
    return IsDone() ? m_transfer->status : 0;
}

const std::string& WebRequest::Body() const
{
    static const std::string none;
    return IsDone() ? m_transfer->body : none;
}

float WebRequest::Progress() const
{
    const int64_t total = Total();
    const auto part = total > 0 ? static_cast<float>(Received()) / static_cast<float>(total) : 0.0f;
    return IsDone() && Error().empty() ? 1.0f : std::min(part, 1.0f);
}

int64_t WebRequest::Received() const
{
    return m_transfer->received;
}

int64_t WebRequest::Kept() const
{
    return m_transfer->offset;
}

int64_t WebRequest::Total() const
{
    return m_transfer->total;
}

} // namespace engine
