namespace kwb;

/// <summary>A chest on the map that flies into the hero at his touch and opens the gold roll.</summary>
public class GoldChest : Component
{
    private bool isTaken;

    /// <summary>The play in which the map's chest was opened. Many steps of the daily challenge share a map.</summary>
    private static string OpenedInKey =>
        $"GoldChestOpenedIn{(IsDailyChallenge ? LevelManager.Current.levelData.name : LevelManager.Current.currentStageID)}";

    private static bool IsDailyChallenge => GameDataManager.Instance.playMode == PlayMode.DailyChallenge;

    [Template("Map/GoldChest")]
    public static Node Build() =>
        new Node(nameof(GoldChest))
            .With(new GoldChest())
            .With(
                new CircleCollider
                {
                    Radius = 1.3f,
                    Layer = Layers.Pickup,
                    Mask = Layers.Player | Layers.Loot,
                }
            )
            .With(
                Fx.Rising(TownArt.Spark, "Fx/Glint", 1.3f, 5),
                Fx.Picture("Pickups/ChestGold", scale: 1.2f).At(0, 0.8f)
            );

    /// <summary>Its roll has paid.</summary>
    public static void CountOpened()
    {
        Prefs.Player.SetString(OpenedInKey, HalvoTracking.Instance.game_session_id);
        BattlePickups.Secure();
    }

    protected override void OnEnable()
    {
        if (IsDailyChallenge)
            Node.Tag = GAME_TAGE.Pickup;
    }

    // It holds about what its chapter pays, so it is found once: neither a reload nor a new play brings it back.
    protected override void OnFirstFrame()
    {
        if (Node.GetInParents<LevelManager>() is not null && Prefs.Player.GetString(OpenedInKey, "") != "")
            Node.Hide();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (isTaken || !Node.IsActive || other.Node.Tag != (IsDailyChallenge ? GAME_TAGE.Pickupper : GAME_TAGE.Player))
            return;
        isTaken = true;
        if (GameController.instance.endGame)
            return;
        Node.Children[0].Hide();
        var lyingAt = Position;
        Node.SetParent(other.Node.GetInParents<PlayerController>()?.Node ?? other.Node);
        Position = lyingAt;
        Node.MoveLocalTo(Vector2.Zero, 0.4f).Eased(Ease.InBack).OnComplete(Open);
    }

    private void Open()
    {
        Node.Hide();
        isTaken = false;
        UIUtils.SharedInstance.ShowPopup<GoldRollUI>();
    }
}
