/*
 * Checks which outcome the client makes of an answer, what becomes of requests made offline, and
 * how the wait and error panels behave. A test may replace Answer before it calls Post, which
 * sends through the client. The callbacks write into outcomes, and its content and order are
 * compared after some frames.
 */
namespace Duskmere.Game.Tests;

public sealed class TransportTests : ScriptedServerTest
{
    private readonly List<string> outcomes = [];

    private static Protocol_Set Client => Protocol_Set.Instance;

    /// <summary>
    /// An empty expectation means that neither callback runs, because errorCode 405 forces the
    /// player out. The row with status 405 spells the key error_code and is a plain failure. Status
    /// 0 makes Answer throw a timeout, as if no answer came.
    /// </summary>
    [Theory]
    [InlineData(200, """{"errorCode":9,"data":{}}""", "success")]
    [InlineData(200, "", "fail")]
    [InlineData(200, "null", "fail")]
    [InlineData(200, "[1", "fail")]
    [InlineData(0, "", "fail")]
    [InlineData(405, """{"error_code":405}""", "fail")]
    [InlineData(502, "<html>", "fail")]
    [InlineData(404, """{"errorCode":405}""", "")]
    public void EveryAnswerHasOneOutcomeOnTheMainThreadAndOnAWorker(int status, string body, string expected)
    {
        Answer = _ => status == 0 ? throw new TimeoutException() : new HttpAnswer(status, body);
        // The same answer goes through both ways of reading it, so the expected outcome has to
        // appear twice.
        Post(
            "",
            call =>
                Client.Protocol_Data_Response<ErrorDataResponse>(
                    call,
                    _ => outcomes.Add("success"),
                    () => outcomes.Add("fail")
                )
        );
        Post(
            "",
            call =>
                Client.Protocol_Data_ResponseAsync<ErrorDataResponse>(
                    call,
                    _ => outcomes.Add("success"),
                    () => outcomes.Add("fail")
                )
        );
        RunFrames(3);

        var forcedOut = expected == "";
        Assert.Equal(forcedOut ? [] : [expected, expected], outcomes);
        Assert.Equal(forcedOut, Client.forceQuitPopup!.active);
        Assert.Equal(forcedOut, NetStatusManager.CurrentNetStatus == NetStatus.Error);
    }

    [Fact]
    public void RequestsMadeOfflineOutliveTheSceneAndGoOutOnceInOrderWhenTheNetworkIsBack()
    {
        // Touching Instance brings the manager to life, and a frame passes before the network
        // goes.
        _ = NetStatusManager.Instance;
        RunFrames();
        Reachability.IsOnline = false;
        Post("wave", call => outcomes.Add(call.BodyText!));
        Post("end", call => outcomes.Add(call.BodyText!));
        Scene.Unload();
        RunFor(2);
        Assert.Empty(outcomes);

        // Game time stands still from here, so sending again must not depend on it. The pause and
        // resume must not send anything twice.
        Clock.Scale = 0;
        Reachability.IsOnline = true;
        Loop.SetAppPaused(true);
        Loop.SetAppPaused(false);
        RunFor(1);
        Assert.Equal(["wave", "end"], outcomes);
    }

    [Fact]
    public void TheWaitScreenBlocksAtOnceIsSeenOnlyAfterAWhileAndGivesUpTenAndAHalfSecondsAfterItWasLastShown()
    {
        var screen = OnCanvas(LoadingPanel.Build()).Require<LoadingPanel>();
        screen.OnLoad();
        RunFor(0.4f);
        // The screen already takes the pointer while its alpha is still 0.
        Assert.Equal((0, true), (screen.look.Alpha, Pointer.HitAt(Vector2.Zero)?.IsWithin(screen.Node)));
        RunFor(4.6f);
        Assert.Equal(1, screen.look.Alpha);
        // The second OnLoad comes at 5 seconds and starts the count again. The panel is still
        // active 10.4 seconds later and gone at 10.6, whereas counted from the first call it would
        // have closed long before.
        screen.OnLoad();
        RunFor(10.4f);
        Assert.True(screen.active);
        RunFor(0.2f);
        Assert.False(screen.active);
    }

    [Fact]
    public void TheErrorDialogForgetsTheActionOfItsLastMessage()
    {
        var dialog = OnCanvas(NetworkErrorPanel.Build()).Require<NetworkErrorPanel>();
        dialog.SetData("first", NetworkErrorPanel.NetworkPanelType.RETRY, retryCallback: () => outcomes.Add("first"));
        // With 101 characters the message is too long and is cut to 97 and three dots, 100 in all.
        dialog.SetData(
            new string('x', 101),
            NetworkErrorPanel.NetworkPanelType.RETRY,
            retryCallback: () => outcomes.Add("second")
        );
        RunFor(0.5f);
        Tap("Retry");

        Assert.Equal(["second"], outcomes);
        Assert.Equal($"{new string('x', 97)}...", dialog.errorCodeTxt.Text);
        Assert.False(dialog.active);
    }

    private static Node OnCanvas(Node screen) => Scene.Add(Canvas.Create("Test").Node).AddChild(screen);

    private static void Post(string body, Action<HttpCall> completion) =>
        Client.CallPostByHttpClient(GameDataManager.TestURL, "token", body, completion, isLoading: false);
}
