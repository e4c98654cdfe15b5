/*
 * Sends web requests through the real curl transport to small servers that the tests run
 * themselves, and checks the result, status, text and error that come back. A request is sent,
 * frames are run until it is done, and only then is it read. TestServer answers whole requests,
 * while RawServer hands its handler the bare socket, so that an answer can be slow, cut off or
 * malformed. The last test leaves curl out and answers by hand through the test application's
 * network, to show how a routine waits.
 */
#include "Engine/Network/WebRequest.h"

#include "Engine/Network/CurlTransport.h"
#include "Support/TestApplication.h"
#include "Support/TestServer.h"

#include <gtest/gtest.h>

#include <chrono>
#include <sys/socket.h>

using engine::WebMethod;
using engine::WebRequest;
using engine::WebRequestResult;
using namespace std::chrono_literals;

namespace {

// Without MSG_NOSIGNAL, writing to a connection that the client has already closed would raise
// SIGPIPE and end the whole test program. The result of the call is ignored, because several
// handlers go on writing after the client has given up.
void Say(int socket, std::string_view text) {
    send(socket, text.data(), text.size(), MSG_NOSIGNAL);
}

class WebRequestTest : public testing::Test {
protected:
    // Requests of this fixture go over real sockets from here on.
    WebRequestTest() { app.application.AddService<engine::IWebTransport>(std::make_unique<engine::CurlTransport>()); }

    // Frames go on as they do in the game, in real time.
    void Finish(WebRequest& request) {
        request.Send();
        // The deadline turns a request that never ends into a failed test instead of one that
        // hangs. Frames are counted afresh for each request, so that a test can see whether
        // waiting held them up.
        const auto end = std::chrono::steady_clock::now() + 20s;
        for (frames = 0; !request.IsDone() && std::chrono::steady_clock::now() < end; ++frames) {
            app.RunFrames();
            std::this_thread::sleep_for(1ms);
        }
        EXPECT_TRUE(request.IsDone());
    }

    tests::TestApplication app;
    int frames = 0;
};

TEST_F(WebRequestTest, EveryMethodCarriesItsFormAndBringsTheAnswer) {
    // The server sends back the method, path, content type and body it received, so the text of
    // the answer shows exactly what went over the wire.
    tests::TestServer server([](const tests::ServedRequest& request) {
        const auto type = request.headers.find("Content-Type");
        return tests::ServedAnswer{.status = 201,
                                   .body = request.method + request.path +
                                           (type == request.headers.end() ? "" : type->second) + request.body,
                                   .headers = {{"X-Colour", "blue"}}};
    });
    engine::WebForm form;
    // The letter ë becomes its two UTF-8 bytes, %C3%AB, and the ampersand becomes %26, since a
    // bare one would begin the next field. A bool is written as True and an enum by its name.
    form.AddField("name", "Zoë & co");
    form.AddField("level", 12);
    form.AddField("isNew", true);
    form.AddField("method", WebMethod::Post);
    const std::string sent =
        "/apiapplication/x-www-form-urlencodedname=Zo%C3%AB%20%26%20co&level=12&isNew=True&method=Post";
    // Get is given the same form but sends neither body nor content type. Head brings no text
    // back, yet its status, headers and full progress are still expected.
    const std::pair<WebMethod, std::string> cases[] = {{WebMethod::Get, "GET/api"},
                                                       {WebMethod::Head, ""},
                                                       {WebMethod::Post, "POST" + sent},
                                                       {WebMethod::Patch, "PATCH" + sent},
                                                       {WebMethod::Delete, "DELETE" + sent}};
    for (const auto& [method, text] : cases) {
        WebRequest request({.method = method, .url = server.GetUrl("/api"), .body = form.Encode()});
        Finish(request);
        EXPECT_EQ(request.GetResult(), WebRequestResult::Success) << request.GetError();
        EXPECT_EQ(request.GetStatus(), 201);
        EXPECT_EQ(request.GetText(), text);
        // The server wrote X-Colour, so the lookup has to ignore case.
        EXPECT_EQ(request.FindHeader("x-colour"), "blue");
        EXPECT_EQ(request.GetDownloadProgress(), 1);
    }
}

TEST_F(WebRequestTest, HeadersKeepTheirOrder) {
    std::string asked;
    tests::RawServer server([&](int socket, const std::string& request) {
        // The request is stored before the answer goes out, so it can be read once the answer has
        // arrived.
        asked = request;
        Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
    });
    WebRequest request({.url = server.GetUrl(), .headers = {{"Zebra", "1"}, {"Empty", ""}, {"Ant", "2"}}});
    Finish(request);
    // Curl takes a header name with a colon and no value as an order to leave that header out, so
    // an empty header needs its own treatment to arrive at all.
    EXPECT_NE(asked.find("Zebra: 1\r\nEmpty:\r\nAnt: 2\r\n"), std::string::npos) << asked;

    // A line break inside a value would start a second header, so the request has to end as a data
    // error.
    WebRequest injected({.url = server.GetUrl(), .headers = {{"Name", "x\r\nAuthorization: stolen"}}});
    Finish(injected);
    EXPECT_EQ(injected.GetResult(), WebRequestResult::DataProcessingError);
}

TEST_F(WebRequestTest, AnErrorStatusIsAFailureUnlessTheRequesterReadsIt) {
    tests::TestServer server([](const auto&) { return tests::ServedAnswer{.status = 418, .body = "teapot"}; });
    WebRequest strict({.url = server.GetUrl()});
    Finish(strict);
    EXPECT_EQ(strict.GetResult(), WebRequestResult::ProtocolError);
    EXPECT_EQ(strict.GetStatus(), 418);
    // The body of a failed answer stays readable, so that a caller can show what the server said.
    EXPECT_EQ(strict.GetText(), "teapot");
    EXPECT_FALSE(strict.GetError().empty());

    WebRequest lenient({.url = server.GetUrl(), .isErrorStatusAFailure = false});
    Finish(lenient);
    EXPECT_EQ(lenient.GetResult(), WebRequestResult::Success);
    EXPECT_EQ(lenient.GetError(), "");
}

TEST_F(WebRequestTest, BadServersEndInAnErrorWhileTheFramesGoOn) {
    using engine::WebQuestion;
    const auto silence = [](int socket, const std::string&) { std::this_thread::sleep_for(400ms); };
    // Sends a byte every 50 ms, 8 of the promised 1000. A limit of 0.2 seconds on the whole
    // request runs out first, but a stall limit of 0.3 does not, because no pause is that long.
    // That request ends only when the connection closes too early.
    const auto trickle = [](int socket, const std::string&) {
        Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\n");
        for (int i = 0; i < 8; ++i) {
            Say(socket, "x");
            std::this_thread::sleep_for(50ms);
        }
    };
    // Gives no length, so the limit can only be noticed while bytes arrive: 5000 of them against
    // 4999 allowed.
    const auto flood = [](int socket, const std::string&) {
        Say(socket, "HTTP/1.1 200 OK\r\n\r\n" + std::string(5000, 'x'));
    };
    // About 400,000 bytes of headers without the empty line that would end them.
    const auto headerFlood = [](int socket, const std::string&) {
        Say(socket, "HTTP/1.1 200 OK\r\n");
        for (int i = 0; i < 400; ++i) {
            Say(socket, "X: " + std::string(1000, 'x') + "\r\n");
        }
    };
    // The text is captured by value because the returned handler outlives this call.
    const auto say = [](std::string text) { return [text](int socket, const std::string&) { Say(socket, text); }; };
    const struct {
        const char* name;
        tests::RawServer::Handler server;
        WebQuestion question;
        WebRequestResult result;
        const char* error;
    } cases[] = {
        {"silent", silence, {.timeout = 0.2}, WebRequestResult::ConnectionError, "Request timeout"},
        {"stalled", silence, {.stallTimeout = 0.2}, WebRequestResult::ConnectionError, "Request timeout"},
        {"too slow", trickle, {.timeout = 0.2}, WebRequestResult::ConnectionError, "Request timeout"},
        {"slow, then cut off", trickle, {.stallTimeout = 0.3}, WebRequestResult::ConnectionError, "transfer closed"},
        {"garbage", say("\x01\x02 hello\n\n"), {}, WebRequestResult::ConnectionError, ""},
        {"mute", say(""), {}, WebRequestResult::ConnectionError, "Empty reply"},
        {"endless", flood, {.maxBytes = 4999}, WebRequestResult::DataProcessingError, "longer than 4999 bytes"},
        {"endless headers", headerFlood, {}, WebRequestResult::ConnectionError, ""},
        {"sends elsewhere",
         say("HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\n\r\n"),
         {},
         WebRequestResult::ConnectionError,
         "\"file\""},
    };
    for (const auto& bad : cases) {
        SCOPED_TRACE(bad.name);
        tests::RawServer server(bad.server);
        // The table is constant and the server's port is known only now, so the address goes into
        // a copy.
        WebQuestion question = bad.question;
        question.url = server.GetUrl();
        WebRequest request(question);
        Finish(request);
        EXPECT_EQ(request.GetResult(), bad.result);
        // Some of these servers do send a status line before they fail, but a broken answer must
        // not show its status.
        EXPECT_EQ(request.GetStatus(), 0);
        // The expected error is only a part of the message, and an empty one accepts any message.
        EXPECT_NE(request.GetError().find(bad.error), std::string::npos) << request.GetError();
        if (bad.error == std::string_view("Request timeout")) {
            // With a pause of about 1 ms between frames, 0.2 seconds leave room for far more than
            // 10 of them, unless waiting for the server blocks the loop.
            EXPECT_GT(frames, 10);
        }
    }
}

TEST_F(WebRequestTest, OnlySecureAddressesAreAsked) {
    tests::TestServer imposter([](const auto&) { return tests::ServedAnswer{.body = "trust me"}; },
                               tests::TestServer::Security::SelfSigned);
    // In the second address localhost is merely a user name and the host comes after the @, so a
    // check of how the address begins would be fooled. The last one is encrypted, but its
    // certificate is self-signed.
    for (const auto& url :
         std::vector<std::string>{"http://example.com/", "http://localhost@example.com/", "file:///etc/passwd",
                                  "nonsense:", "", "http://127.0.0.1:1/", imposter.GetUrl()}) {
        WebRequest request({.url = url});
        Finish(request);
        EXPECT_EQ(request.GetResult(), WebRequestResult::ConnectionError) << url;
        EXPECT_EQ(request.GetText(), "") << url;
    }
}

TEST_F(WebRequestTest, ShowsItsProgressAndCanBeAborted) {
    tests::RawServer server([](int socket, const std::string&) {
        // Two of the four announced bytes arrive, which makes a progress of 0.5.
        Say(socket, "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\n12");
        char end;
        recv(socket, &end, 1, 0); // until the other side hangs up
    });
    WebRequest request({.url = server.GetUrl()});
    request.Send();
    while (request.GetDownloadProgress() == 0) {
        app.RunFrames();
        std::this_thread::sleep_for(1ms);
    }
    EXPECT_EQ(request.GetDownloadProgress(), 0.5f);
    EXPECT_FALSE(request.IsDone());
    // The result has to be there at once, without another frame.
    request.Abort();
    EXPECT_EQ(request.GetResult(), WebRequestResult::ConnectionError);
    EXPECT_EQ(request.GetError(), "Request aborted");
    // This request is destroyed while it is still under way. Locals go in reverse order, so the
    // server is still there when that happens.
    WebRequest dropped({.url = server.GetUrl()});
    dropped.Send();
}

TEST_F(WebRequestTest, WhatWasSentGetsTimeToArriveBeforeTheEnd) {
    auto& transport = app.application.GetService<engine::IWebTransport>();
    tests::TestServer slow([](const auto&) {
        std::this_thread::sleep_for(100ms);
        return tests::ServedAnswer{.body = "saved"};
    });
    tests::RawServer silent([](int socket, const std::string&) {
        char end;
        recv(socket, &end, 1, 0);
    });
    WebRequest last({.url = slow.GetUrl()}), unanswered({.url = silent.GetUrl()});
    last.Send();
    // The answer takes 100 ms, well within the 20 seconds allowed, and a single frame afterwards
    // has to be enough to deliver it.
    transport.AwaitAnswers(20);
    app.RunFrames();
    EXPECT_EQ(last.GetText(), "saved");

    unanswered.Send();
    // Nothing will come from this server, so the wait has to end after its 0.1 seconds and leave
    // the request unfinished.
    transport.AwaitAnswers(0.1);
    app.RunFrames();
    EXPECT_FALSE(unanswered.IsDone());
}

TEST(WebRequestRoutineTest, ARequestMayOutliveTheApplication) {
    tests::RawServer server([](int socket, const std::string&) {
        char end;
        recv(socket, &end, 1, 0); // says nothing until the other side hangs up
    });
    WebRequest unfinished({.url = server.GetUrl()});
    {
        tests::TestApplication app;
        app.application.AddService<engine::IWebTransport>(std::make_unique<engine::CurlTransport>());
        unfinished.Send();
    }
    // The application and its transport are already gone, so the request has to settle its result
    // without them.
    unfinished.Abort();
    EXPECT_EQ(unfinished.GetResult(), WebRequestResult::ConnectionError);
}

TEST(WebRequestRoutineTest, ARoutineWaitsForTheAnswer) {
    tests::TestApplication app;
    class Worker : public engine::Component {
    public:
        engine::Routine Ask() {
            // The request lives in the routine's own frame and so survives the pause. Nothing here
            // calls Send, so yielding the request is what starts it.
            WebRequest request({.url = "https://example.com/time"});
            co_yield request;
            answer = request.GetText();
        }
        std::string answer;
    };
    auto& worker = app.application.GetScenes().CreateObject("Worker").AddComponent<Worker>();
    worker.StartRoutine(worker.Ask());
    app.RunFrames(3);
    EXPECT_EQ(worker.answer, "");
    // The answer arrives between frames, and the routine picks it up in the next one.
    app.network.exchanges.at(0)->Answer(200, {}, "late");
    app.RunFrames();
    EXPECT_EQ(worker.answer, "late");

    // With the answer prepared in advance, the routine runs to its end inside StartRoutine,
    // without any frame.
    app.network.AnswerAll("/time", 200, "at once");
    worker.StartRoutine(worker.Ask());
    EXPECT_EQ(worker.answer, "at once");
}

} // namespace
