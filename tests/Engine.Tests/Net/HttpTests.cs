/*
 * Drives HttpCall against a listener on the loopback address and checks the state, error, answer
 * and order with which calls end. A test sends its calls, then RunUntilEnded runs frames until
 * Background has nothing in flight, by which time the callbacks have filled the ended list. Where
 * a server has to respond, it does so on a worker task, since the test's own thread is busy with
 * frames. The lockstep test needs no server, because Http.Intercept supplies the answers.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Duskmere.Engine.Tests;

public sealed class HttpTests : EngineTest
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly List<HttpCall> ended = [];

    public HttpTests() => listener.Start();

    /// <summary>
    /// Port 0 lets the system choose a free port, so the address is known only once the listener
    /// has started.
    /// </summary>
    private string Url => $"http://{listener.LocalEndpoint}/path";

    public override void Dispose()
    {
        listener.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData("{\"check\":true}")]
    [InlineData("")]
    public async Task AGetCarriesItsHeadersAndBodyAndARefusalIsStillAnAnswer(string body)
    {
        var received = Task.Run(() => AnswerOnce(body, "HTTP/1.1 409 Conflict\r\nContent-Length: 2\r\n\r\nno"));
        new HttpCall(HttpMethod.Get, Url, ended.Add) { BodyText = body }
            .SetHeader("x-access-token", "abc")
            .SetHeader("Content-Type", "application/json")
            .Send();
        RunUntilEnded();

        // A 409 ends as Finished and not as Error: only Succeeded turns false, and status and text
        // can still be read.
        Assert.Equal(
            (HttpState.Finished, false, 409, "no"),
            (ended[0].State, ended[0].Succeeded, ended[0].Answer!.Status, ended[0].Answer!.Text)
        );
        Assert.Contains("x-access-token: abc\r\nContent-Type: application/json\r\n", await received);
        Assert.EndsWith("\r\n\r\n" + body, await received);
    }

    [Fact]
    public void EveryFailureCompletesOnceOnTheMainThreadEvenPausedAndInAnotherScene()
    {
        var mainThread = Environment.CurrentManagedThreadId;
        // A callback on any other thread adds null in place of the call, and the search for each
        // call in the list then fails.
        HttpCall Call(string url, float timeout = 20) =>
            new(HttpMethod.Get, url, call => ended.Add(Environment.CurrentManagedThreadId == mainThread ? call : null!))
            {
                Timeout = timeout,
            };
        // Nobody accepts connections in this test, so the first call can only time out and the
        // second stays open until it is aborted. The other three fail by their addresses.
        HttpCall[] calls =
        [
            Call(Url, timeout: 0.05f),
            Call(Url),
            Call("http://127.0.0.1:1/"),
            Call("http://example.invalid/"),
            Call("nonsense"),
        ];

        Array.ForEach(calls, call => call.Send());
        calls[1].Abort();
        // Even the aborted call does not call back from within Abort, but waits for a frame.
        Assert.Empty(ended);
        Clock.Scale = 0;
        Scene.Unload();
        RunUntilEnded();
        // Three more frames give a second completion the chance to show up in the count.
        RunFrames(3);

        Assert.Equal(calls.Length, ended.Count);
        Assert.All(calls, call => Assert.Contains(call, ended));
        Assert.Equal(
            [HttpState.TimedOut, HttpState.Aborted, HttpState.Error, HttpState.Error, HttpState.Error],
            calls.Select(call => call.State)
        );
        Assert.StartsWith("Not an https address", calls[3].Error);
    }

    [Fact]
    public async Task AnUntrustedCertificateIsNamedWithItsFault()
    {
        using var key = RSA.Create();
        using var certificate = new CertificateRequest(
            "CN=localhost",
            key,
            HashAlgorithmName.SHA256,
            RSASignaturePadding.Pkcs1
        ).CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        using var exported = X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pfx), null);
        var greeting = Task.Run(async () =>
        {
            await using var secure = new SslStream(new NetworkStream(listener.AcceptSocket(), ownsSocket: true));
            await secure.AuthenticateAsServerAsync(exported);
        });

        new HttpCall(HttpMethod.Get, Url.Replace("http:", "https:"), ended.Add).Send();
        RunUntilEnded();

        // The certificate names localhost while the address is numeric, and that mismatch is what
        // gets reported, although the certificate is self-signed too.
        Assert.Equal("Its certificate is for another address", ended[0].Error);
        await Record.ExceptionAsync(() => greeting);
    }

    [Fact]
    public void InLockstepTheNextFrameDeliversInSendingOrderAndARetryWaitsAFrame()
    {
        Background.Lockstep = true;
        Http.Intercept = call =>
        {
            // The call sent first finishes last, so delivery by finishing time would put the
            // worker ahead of it.
            Thread.Sleep(call.Url.EndsWith("slow") ? 30 : 0);
            return new HttpAnswer(200, "");
        };
        var order = new List<string>();
        new HttpCall(HttpMethod.Get, Url + "slow", _ => order.Add("slow")).Send();
        Background.Run(() => "worker", order.Add);
        new HttpCall(
            HttpMethod.Get,
            Url,
            _ => new HttpCall(HttpMethod.Get, Url, _ => order.Add("retry")).Send()
        ).Send();

        RunFrames();
        Assert.Equal(["slow", "worker"], order);
        RunFrames();
        Assert.Equal(["slow", "worker", "retry"], order);
    }

    private void RunUntilEnded() =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    RunFrames();
                    return Background.InFlight == 0;
                },
                TimeSpan.FromSeconds(15)
            )
        );

    /// <summary>
    /// Reads until the blank line and the body have both come, as they may arrive in separate
    /// pieces, or until the client closes and Receive gives 0.
    /// </summary>
    private string AnswerOnce(string expectedBody, string answer)
    {
        using var client = listener.AcceptSocket();
        var request = "";
        var buffer = new byte[4096];
        while (!request.EndsWith("\r\n\r\n" + expectedBody) && client.Receive(buffer) is > 0 and var count)
            request += Encoding.UTF8.GetString(buffer, 0, count);
        client.Send(Encoding.UTF8.GetBytes(answer));
        return request;
    }
}
