namespace kwb;

/// <summary>
/// By night, a sign at the screen's edge shows who attacks a building out of view, and where. The main base has a pointer of
/// its own, which comes first. Once the last pack has come, the level's first sign also leads to those who are left.
/// </summary>
public sealed class RaidSign : Component
{
    /// <summary>As many raids as are shown at once.</summary>
    public const int MostSigns = 3;

    /// <summary>Seconds from the last blow to the end of a raid.</summary>
    private const float Patience = 3;

    /// <summary>World units from the building that was hit first within which others share its sign.</summary>
    private const float Spread = 12;

    /// <summary>World units at the edge within which two raids share a sign.</summary>
    private const float Spacing = 4;

    /// <summary>Seconds between two looks for those who are left.</summary>
    private const float SearchGap = 0.5f;

    public Node face = null!,
        arrow = null!,
        portrait = null!;

    private Vector2 place;
    private EnemyType strongest;
    private float endsAt = float.MinValue;

    private bool IsOn => Clock.Time < endsAt;

    public static Node Build()
    {
        var sign = new RaidSign { portrait = new Node("Icon").With(Icon()) };
        sign.face = MainBasePointer.Sign(Fx.Picture("Battle/Indicator", DrawLayer.Overlay), out sign.arrow);
        sign.face.Children[0].AddChild(sign.portrait);
        return new Node("RaidSign").With(sign).With(sign.face);

        static SpriteRenderer Icon() => new() { Layer = DrawLayer.Overlay, Order = 1 };
    }

    /// <summary>A building or a piece of a wall was hit.</summary>
    public static void Report(Vector2 place, IAI? attacker)
    {
        if (attacker is not AIComponent enemy)
            return;
        RaidSign? free = null;
        foreach (var sign in LevelManager.Current.raidSigns)
        {
            if (!sign.IsOn)
                free ??= sign;
            else if (sign.place.DistanceTo(place) < Spread)
            {
                sign.GoOn(enemy, isNew: false);
                return;
            }
        }
        if (free is null)
            return;
        free.place = place;
        free.GoOn(enemy, isNew: true);
    }

    protected override void OnLateFrame()
    {
        if (!IsOn && LevelManager.Current is { raidSigns: [var first, ..] } level && first == this && level.HaveAllCome)
            SeekTheLast();
        var sign = face.Require<TownSign>();
        if (!IsOn || Camera.Main is not { } camera || camera.Sees(place))
        {
            sign.Leave();
            return;
        }
        sign.Appear();
        MainBasePointer.PointAt(place, face, arrow, camera);
        face.SetActive(!IsTaken(sign));
    }

    private void SeekTheLast()
    {
        if (
            AIController.SharedInstance.GetClosestEnemyInCircle(Battlefield.Hero.Position, float.MaxValue)
            is not { } enemy
        )
            return;
        place = enemy.Position;
        GoOn(enemy, isNew: true, SearchGap);
    }

    /// <summary>The strongest kind that took part gives the raid its portrait.</summary>
    private void GoOn(AIComponent enemy, bool isNew, float seconds = Patience)
    {
        endsAt = Clock.Time + seconds;
        if (!isNew && enemy.enemyType <= strongest)
            return;
        strongest = enemy.enemyType;
        // What has come off a boss is in no table.
        ShowIndicatorEnemy.ShowPortrait(portrait, ShowIndicatorEnemy.iconEnemy(enemy.id) ?? enemy.sprite.Sprite);
    }

    private bool IsTaken(TownSign own)
    {
        var level = LevelManager.Current;
        if (IsNear(level.mainBuilding.pointer.indicatorMain))
            return true;
        foreach (var sign in level.raidSigns)
        {
            if (sign == this)
                return false;
            if (IsNear(sign.face))
                return true;
        }
        return false;

        bool IsNear(Node other) => own.IsBeside(other.Require<TownSign>(), Spacing);
    }
}
