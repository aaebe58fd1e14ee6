using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace kwb.Common;

// Each handler turns an ended request into one outcome: success with the record, failure, or the force-quit popup.
// None reads the error field of a successful answer; a caller that cares does so itself.
public partial class Protocol_Set
{
    private const int InsufficientStorage = 507;

    // Text keys.
    private const string CannotSave = "CONNECTION_CANNOT_SAVE",
        ServerCannotSave = "CONNECTION_SERVER_CANNOT_SAVE",
        NoAnswer = "CONNECTION_NO_ANSWER",
        Refused = "CONNECTION_FAILED",
        OfflineText = "CONNECTION_OFFLINE_TEXT",
        UnsavedTitle = "CONNECTION_UNSAVED_TITLE",
        OfflineTitle = "CONNECTION_OFFLINE_TITLE";

    /// <summary>0 for success, 1 for a time-out, -1 for any other failure.</summary>
    public static int Get_ErrorCode(HttpCall request) =>
        request.Succeeded ? 0
        : request.State is HttpState.ConnectionTimedOut or HttpState.TimedOut ? 1
        : -1;

    public void Protocol_Data_Response<T>(HttpCall request, Action<T>? success, Action? fail)
        where T : class
    {
        HideWaitScreensIfLoading();
        Protocol_Data_Response_KeepLoading(request, success, fail);
    }

    /// <summary>Leaves the wait screens to the caller.</summary>
    public void Protocol_Data_Response_KeepLoading<T>(HttpCall request, Action<T>? success, Action? fail)
        where T : class
    {
        if (Accept(request, fail) is { } body)
            Deliver(request, Read<T>(body), success, fail);
    }

    /// <summary>Also keeps the answer as a data file.</summary>
    public void Protocol_Data_Response_SaveFile<T>(HttpCall request, string fileName, Action<T>? success, Action? fail)
        where T : class =>
        Protocol_Data_Response<T>(
            request,
            record =>
            {
                DataFileCache.Keep(fileName, request.Answer!.Text);
                success?.Invoke(record);
            },
            fail
        );

    /// <summary>For large answers: reads the record on a worker.</summary>
    public void Protocol_Data_ResponseAsync<T>(HttpCall request, Action<T>? success, Action? fail)
        where T : class
    {
        HideWaitScreensIfLoading();
        Protocol_Data_Response_KeepLoadingAsync(request, success, fail);
    }

    public void Protocol_Data_Response_KeepLoadingAsync<T>(HttpCall request, Action<T>? success, Action? fail)
        where T : class
    {
        if (Accept(request, fail) is { } body)
            Background.Run(() => Read<T>(body), record => Deliver(request, record, success, fail));
    }

    /// <summary>The record in a body; null when the body is empty, "null" or something else.</summary>
    internal static T? Read<T>(string body)
        where T : class
    {
        try
        {
            return WireJson.Read<T>(body);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The one line that a failed request leaves in the log.</summary>
    internal static void WarnOf(HttpCall? failed, string detail = "")
    {
        if (failed is null)
            return;
        var path = Uri.TryCreate(failed.Url, UriKind.Absolute, out var address) ? address.AbsolutePath : failed.Url;
        Log.Warning(
            $"{failed.Method} {path} failed: {failed.Answer?.Status.ToString() ?? failed.Error} {detail}".TrimEnd()
        );
    }

    internal static void HideWaitScreens()
    {
        TitleScreenController.Instance?.loadingPanel?.Hide();
        TitleScreenController.Instance?.LoadingPurchase?.Hide();
    }

    /// <summary>Says why nothing comes of a tap.</summary>
    internal static void TellNoAnswer()
    {
        HideWaitScreens();
        if (Reachability.IsOnline)
            Instance.Tell(NoAnswer);
        else
            Instance.TellOffline();
    }

    /// <summary>Takes the profile afresh, then redraws the screen if it still exists.</summary>
    public static void CatchUp(Component screen, Action redraw) =>
        Instance.CatchUpAfter(
            failed: null,
            _ =>
            {
                if (screen.IsAlive())
                    redraw();
            }
        );

    /// <summary>
    /// After a change has failed: the server may have made it all the same, so its profile is taken afresh, and says
    /// whether it has. What it brings stands in its answer alone, which is then asked for again.
    /// </summary>
    internal void CatchUpAfter(Operation? failed, Action<bool> then) =>
        Protocol_GetProfile_Request(
            GameDataManager.LoginData.token,
            answer =>
            {
                var isMade = false;
                if (Answers.ProfileIn(answer) is { } profile)
                {
                    GameDataManager.ReloadLoginData(profile);
                    isMade = failed?.LastTry?.Header(RetryKeys.Header) is { } key && RetryKeys.IsMade(key, profile);
                }
                if (isMade)
                {
                    CloseNoAnswerNotice();
                    if (failed!.AsksForReceipt())
                        return;
                    // The player sees it, so the same request again is a new wish.
                    keys.Forget(failed.LastTry);
                }
                else if (failed?.LastTry is { } last && RetryKeys.IsUnanswered(last))
                    TellNoAnswer();
                then(isMade);
            },
            () =>
            {
                TellNoAnswer();
                then(false);
            }
        );

    /// <summary>After a change that was granted, whose answer shows how things stand: an old receipt would undo that on screen.</summary>
    internal void SettleDoubts() => keys.ForgetAll();

    /// <summary>Such as "{}": it reads as any record, but the server's answers all have a code or some content.</summary>
    private static bool IsHollow(string body) =>
        body.Length < 100 && Read<JObject>(body)?.PropertyValues().All(value => value.Type == JTokenType.Null) == true;

    private void Fail(HttpCall request, Action? fail)
    {
        keys.KeepIfInDoubt(request);
        fail?.Invoke();
    }

    private void Deliver<T>(HttpCall request, T? record, Action<T>? success, Action? fail)
    {
        if (record is not null && !IsHollow(request.Answer!.Text))
        {
            success?.Invoke(record);
            return;
        }
        WarnOf(request, $"with no readable {typeof(T).Name}");
        Fail(request, fail);
    }

    /// <summary>The body of a successful answer. Any other outcome is dealt with here, and gives null.</summary>
    private string? Accept(HttpCall request, Action? fail)
    {
        RemoveConnectRequset(request);
        if (Get_ErrorCode(request) == 0)
        {
            if (Read<Balances>(request.Answer!.Headers.GetValueOrDefault(Balances.Header, "")) is { } balances)
                GameDataManager.TakeBalances(balances);
            return request.Answer.Text;
        }

        WarnOf(request);
        if (forceQuitPopup is not null && IsRefused(request, ErrorCodes.ForceQuit))
        {
            NetStatusManager.CurrentNetStatus = NetStatus.Error;
            isLoginOver = true;
            if (forceQuitPopup.IsAlive())
                forceQuitPopup.Show();
            return null;
        }
        if (RefusalOf(request)?.data?.shortage is { } shortage)
            Say(StorePurchases.Explain(shortage), "STORE_TITLE");
        RenewSessionIfUnknown(request);
        Fail(request, fail);
        return null;
    }

    private static bool IsRefused(HttpCall request, int errorCode) => RefusalOf(request)?.errorCode == errorCode;

    private static ErrorDataResponse? RefusalOf(HttpCall request) =>
        request.Answer is { } refusal ? Read<ErrorDataResponse>(refusal.Text) : null;

    private HttpCall? lastRequest;

    /// <summary>What to say of the last request, if it has failed, and the heading to that. Text keys.</summary>
    internal (string Text, string Title) Trouble =>
        lastRequest?.Answer?.Status == InsufficientStorage
            ? (Prefs.IsVisit ? ServerCannotSave : CannotSave, UnsavedTitle)
        : !Reachability.IsOnline ? (OfflineText, OfflineTitle)
        : (lastRequest is { } last && RetryKeys.IsUnanswered(last) ? NoAnswer : Refused, NetworkErrorPanel.UsualTitle);

    /// <summary>Hears every request, the token service's too: on a full disk that is the first to fail.</summary>
    private void TellIfUnsaved(HttpCall request)
    {
        lastRequest = request;
        if (Trouble is (var text, UnsavedTitle))
            Say(LOCHelper.GetLOCText(text), UnsavedTitle);
    }

    private void TellUnsaved() => Say(LOCHelper.GetLOCText(CannotSave), UnsavedTitle);

    private void TellWhetherSaved()
    {
        if (Prefs.AreSaved)
            CloseNotice(UnsavedTitle);
        else
            TellUnsaved();
    }

    /// <summary>Says that the running chapter and the settings are gone.</summary>
    internal void TellLost() => Say(LOCHelper.GetLOCText("CONNECTION_LOST_TEXT"), "CONNECTION_LOST_TITLE");

    private void TellOffline() => Say(LOCHelper.GetLOCText(OfflineText), OfflineTitle);

    internal void CloseOfflineNotice() => CloseNotice(OfflineTitle);

    internal void CloseNoAnswerNotice() => CloseNotice(NetworkErrorPanel.UsualTitle);

    private void CloseNotice(string titleKey)
    {
        if (troublePanel is { Node.ActiveSelf: true } notice && notice.titleTxt.Text == LOCHelper.GetLOCText(titleKey))
            notice.Hide();
    }

    /// <summary>For a dialog that says it all, and offers a way on.</summary>
    internal void CloseNotice() => troublePanel?.Hide();

    /// <summary>The first trouble stays on screen, be it here or in a dialog that offers a retry: later ones follow from it.</summary>
    private void Tell(string textKey) => Say(LOCHelper.GetLOCText(textKey), NetworkErrorPanel.UsualTitle);

    internal void Say(string text, string titleKey)
    {
        if (
            troublePanel is { Node.ActiveSelf: false }
            && TitleScreenController.Instance?.networkErrorPanel is not { active: true }
        )
            troublePanel.SetData(text, NetworkErrorPanel.NetworkPanelType.SHOW_INFO, titleKey: titleKey);
    }

    /// <summary>Those of a change go at its end, which may be some tries away.</summary>
    private void HideWaitScreensIfLoading()
    {
        if (isLoading && !Changes.AreUnderWay)
            HideWaitScreens();
    }
}
