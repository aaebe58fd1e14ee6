namespace kwb.Common;

/// <summary>The one way for a screen to buy, claim or otherwise change something on the server.</summary>
public static class Changes
{
    private static readonly Dictionary<Component, Operation> Senders = [];

    /// <summary>One of the request builders, or a lambda that passes both callbacks on to it.</summary>
    public delegate void Request<T>(Action<T> success, Action fail);

    public static bool AreUnderWay => Senders.Count > 0;

    extension(Component screen)
    {
        /// <summary>A screen that shows a result ahead of the answer asks this first.</summary>
        public bool IsSending => Senders.ContainsKey(screen);
    }

    /// <summary>
    /// Sends a change, unless the screen has one under way. Left unanswered, it is sent once more under the same key, and
    /// the player is told of a long wait. Then the wait screens go and one of the callbacks runs, if the screen still exists.
    /// </summary>
    /// <param name="done">Gets an answer with data and no error code. Its profile and balances have been taken.</param>
    /// <param name="failed">
    /// Runs once the profile has been fetched afresh. The server may have made the change all the same, so it should
    /// fetch and redraw whatever else the screen shows.
    /// </param>
    /// <param name="unheard">
    /// Runs in place of <paramref name="failed"/> when the server has made the change, but its answer is lost for good. Without
    /// it the player is told if that has cost him gems, or he would buy the same again.
    /// </param>
    /// <param name="key">The change's own, if a later one may be the same. Otherwise it gets one.</param>
    public static void SendChange<T>(
        this Component screen,
        Request<T> request,
        Action<T> done,
        Action? failed = null,
        Action? unheard = null,
        string? key = null
    )
        where T : class
    {
        if (screen.IsHeldUp(key))
            return;
        var operation = new Operation(key: key);
        var gems = GameDataManager.LoginData.gem;
        Senders[screen] = operation;
        operation.Begin(() => request(OnAnswer, OnFailure));
        Alarm.After(Operation.Patience, () => TellIfLate(screen, operation), realTime: true);

        void OnAnswer(T answer)
        {
            if (!Answers.IsGranted(answer))
            {
                Protocol_Set.WarnOf(operation.LastTry, "with an error code or no data");
                OnFailure();
                return;
            }
            if (operation.IsLate)
                Protocol_Set.Instance.CloseNoAnswerNotice();
            try
            {
                GameDataManager.ReloadLoginData(Answers.ProfileIn(answer));
                Protocol_Set.Instance.SettleDoubts();
            }
            finally
            {
                End(screen, () => done(answer));
            }
        }

        void OnFailure() =>
            Protocol_Set.Instance.CatchUpAfter(
                operation,
                isMade => End(screen, isMade ? unheard ?? OnUnheard : failed)
            );

        void OnUnheard()
        {
            if (GameDataManager.LoginData.gem < gems)
                StorePurchases.TellUnheard();
            failed?.Invoke();
        }
    }

    /// <summary>Sends the change when a rewarded video has been watched. One that is given up leaves nothing locked.</summary>
    public static void SendChangeAfterVideo<T>(
        this Component screen,
        string placement,
        Request<T> request,
        Action<T> done,
        Action? failed = null
    )
        where T : class
    {
        if (!screen.IsSending)
            AdsManager.Instance.ShowRewardAds(() => screen.SendChange(request, done, failed), placement);
    }

    /// <summary>Pays for what the game itself hands over, so that no later answer can bring it.</summary>
    public static void SendPayment<T>(this Component screen, Request<T> request, Action paid, Action? failed = null)
        where T : class => screen.SendChange(request, _ => paid(), failed, unheard: paid);

    /// <summary>
    /// Sends the change behind the wait screen of the store. What is paid with money goes by
    /// <see cref="StorePurchases"/>, which report it.
    /// </summary>
    public static void SendBehindStore<T>(
        this Component screen,
        Request<T> request,
        Action<T> done,
        Action? failed = null,
        Action? unheard = null,
        string? key = null
    )
        where T : class
    {
        if (screen.IsHeldUp(key))
            return;
        TitleScreenController.Instance?.LoadingPurchase.OnLoad();
        screen.SendChange(request, done, failed, unheard, key);
    }

    /// <summary>The screen has a change under way, or another has the same. If it takes long, the tap is answered by saying so.</summary>
    internal static bool IsHeldUp(this Component screen, string? key = null)
    {
        foreach (var (sender, operation) in Senders)
        {
            if (sender != screen && (key is null || operation.Key != key))
                continue;
            TellIfLate(sender, operation);
            return true;
        }
        return false;
    }

    private static void TellIfLate(Component screen, Operation operation)
    {
        if (operation.IsLate && Senders.GetValueOrDefault(screen) == operation)
            Protocol_Set.TellNoAnswer();
    }

    private static void End(Component screen, Action? callback)
    {
        Senders.Remove(screen);
        Protocol_Set.HideWaitScreens();
        try
        {
            if (screen.IsAlive())
                callback?.Invoke();
        }
        finally
        {
            // Whatever the screen booked ahead of the answer gives way to the server's figures.
            GameDataManager.ShowBalances();
        }
    }
}
