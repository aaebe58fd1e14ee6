namespace kwb;

/// <summary>The ground before the trader's stall: his stock is open while the hero stands on it.</summary>
public sealed class TraderZone : Component, IOffersAgain
{
    /// <summary>The tutorial counter of the lesson that leads here.</summary>
    private const int LessonStep = 11;

    /// <summary>The zone ignores the hero.</summary>
    public bool isLocked;

    /// <summary>The hero is inside.</summary>
    public bool isTrigger;

    public void OfferAgain()
    {
        if (isLocked)
            return;
        isTrigger = true;
        var panel = UIUtils.SharedInstance.GetPopup<TownModTraderPanel>(show: true);
        if (PlayerDataPrefabs.NumberTutBattle != LessonStep)
            return;
        panel.EnableArrowTut();
        HalvoTracking.Instance.Track_Funnel_Custom("tut_trader_open_c1_w5");
        // Walking on would close the stall a moment later, and end the lesson before it was read.
        Town.Game.hero.allowMove = false;
        panel.SetCloseCallBack(EndLesson);
    }

    /// <summary>
    /// A stall that is put up round the hero stays closed until he leaves and comes back. Only the lesson begins at once.
    /// </summary>
    protected override void OnEnable() =>
        isTrigger =
            PlayerDataPrefabs.NumberTutBattle > LessonStep
            && Node.Require<BoxCollider>().Overlaps(Town.Game.hero.playerCollider.colliderBox2D);

    protected override void OnTriggerEnter(Collider other)
    {
        if (!isTrigger && other.Node.Tag == GAME_TAGE.Player)
            OfferAgain();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (isLocked || other.Node.Tag != GAME_TAGE.Player)
            return;
        isTrigger = false;
        UIUtils.SharedInstance?.HidePopup<TownModTraderPanel>();
    }

    protected override void OnDisable() => isTrigger = false;

    private static void EndLesson()
    {
        Town.Game.hero.allowMove = true;
        Town.Game.battleTutorial.TutorialBattle();
    }
}
