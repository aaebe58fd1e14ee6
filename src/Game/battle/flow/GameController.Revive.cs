namespace kwb.Core;

// The revive-now buttons of the hero and of a destroyed building. Each has a token face and a video face.
public sealed partial class GameController
{
    public Button revivePlayerButton = null!;
    public Node revivePlayerIcon = null!;
    public Node revivePlayerAds = null!;
    public Button reviveBuildingButton = null!;
    public Image img_building_revive = null!;
    public Label txt_building_revive = null!;
    public Compass ruinCompass = null!;
    public Node reviveBuildingIcon = null!;
    public Node reviveBuildingAds = null!;

    [Transient]
    public ReviveChecking playerReviveChecking = new(0, revive_timer_base: 10, 0, immortal_time_base: 3, 0);

    [Transient]
    public ReviveChecking buildingReviveChecking = new(0, revive_timer_base: 0, 0, immortal_time_base: 7, 0);

    /// <summary>Revives the building whose button is shown: one at a time.</summary>
    private Action? reviveBuildingCallback;
    private BuildingBase? ruinOnOffer;
    private Routine? autoHideReviveBuildingCR;

    private static int Tokens => GameDataManager.LoginData.reviveToken;

    private static bool CanReviveNow =>
        !GameDataManager.IsMeteorFall && GameDataManager.isUnlockAdsFTUE() && Tokens > 0 && !Level.IsNightDecided;

    public void ShowOnRevivePlayerButton()
    {
        if (!CanReviveNow || disableRevive)
            return;
        revivePlayerButton.Show();
        ShowRevivePrices();
    }

    public void HideOnRevivePlayerButton() => revivePlayerButton.Hide();

    public void onRevivePlayerButton() =>
        ReviveNow(
            revivePlayerButton,
            playerReviveChecking,
            "retry_ingame",
            "Revive_Character_InGame",
            () => Level.PlayerRevive(true, 1, true)
        );

    /// <param name="ruin">What the button names and points at.</param>
    public void AddReviveBuildingCallback(Action? reviveBuildingCB, Sprite? icon, BuildingBase? ruin = null)
    {
        (reviveBuildingCallback, ruinOnOffer) = (reviveBuildingCB, ruin);
        if (reviveBuildingCB is null)
            return;
        ShowOnReviveBuildingButton();
        img_building_revive.Sprite = icon;
        ruinCompass.goal = ruin?.Position ?? Vector2.Zero;
        txt_building_revive.Text = LOCHelper.Format(
            "INGAME_REBUILD_0",
            ruin?.currentSkill is { } kind ? LOCHelper.GetLOCText(PowerupDescription.KeyOf(kind)) : ""
        );
    }

    public void ShowOnReviveBuildingButton()
    {
        if (!CanReviveNow)
            return;
        reviveBuildingButton.Show();
        ShowRevivePrices();
        autoHideReviveBuildingCR?.Stop();
        autoHideReviveBuildingCR = this.StartDelayMethod(
            buildingReviveChecking.revive_now_button_life_time,
            HideOnReviveBuildingButton
        );
    }

    public void HideOnReviveBuildingButton() => reviveBuildingButton.Hide();

    /// <summary>The ruins stand again, by this button or by the morning: nothing more must be spent on them.</summary>
    public void WithdrawBuildingRevive()
    {
        (reviveBuildingCallback, ruinOnOffer) = (null, null);
        HideOnReviveBuildingButton();
    }

    /// <summary>The same for one that something else has rebuilt.</summary>
    public void WithdrawBuildingRevive(BuildingBase rebuilt)
    {
        if (rebuilt == ruinOnOffer)
            WithdrawBuildingRevive();
    }

    public void onReviveBuildingButton()
    {
        if (reviveBuildingCallback is not { } revive)
            return;
        ReviveNow(
            reviveBuildingButton,
            buildingReviveChecking,
            "restore_ingame",
            "Revive_Building_InGame",
            () =>
            {
                WithdrawBuildingRevive();
                revive();
            }
        );
    }

    /// <summary>Both buttons draw on the same tokens, and ask for a video once those are gone.</summary>
    private void ShowRevivePrices()
    {
        ShowPrice(revivePlayerButton, revivePlayerIcon, revivePlayerAds);
        ShowPrice(reviveBuildingButton, reviveBuildingIcon, reviveBuildingAds);

        static void ShowPrice(Button button, Node tokenFace, Node videoFace)
        {
            tokenFace.SetActive(Tokens > 0);
            videoFace.SetActive(Tokens <= 0);
            tokenFace.GetInChildren<Label>(includeInactive: true)?.Text = $"{Tokens}/1";
            button.SetTone(Tokens > 0 ? Tone.Confirm : Tone.Primary);
            button.Cost = Tokens > 0 ? Theme.IconOf(ResourceType.ReviveToken) : Payment.Video;
        }
    }

    /// <summary>Revives for a token, or else for a video. The revive does not wait for the server.</summary>
    private void ReviveNow(Button button, ReviveChecking counter, string placement, string videoLocation, Action revive)
    {
        // Until the last one is answered, the count of tokens is not to be trusted.
        if (button.IsSending)
            return;
        if (Tokens > 0)
        {
            counter.ReviveByToken();
            // The answer brings the server's count. Until then nothing else may promise this one.
            GameDataManager.LoginData.reviveToken--;
            ShowRevivePrices();
            Pay("ReviveToken", 1, "live");
        }
        else
            PauseForVideo(videoLocation, OnReward);

        void OnReward()
        {
            counter.ReviveByAds();
            Pay("Ads", 0, "video_ad");
        }

        void Pay(string currency, int price, string trackedAs)
        {
            revive();
            button.SendChange<DataReviveResponse>(
                (success, fail) => Protocol_Set.Protocol_Revival_Request(currency, price, placement, success, fail),
                _ => HalvoTracking.Instance.Track_Client_Respawn(trackedAs, 0, price)
            );
        }
    }
}
