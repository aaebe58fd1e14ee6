namespace kwb;

/// <summary>The fallen hero rises sooner.</summary>
public class ReduceReviveTime : Rune
{
    /// <summary>Seconds.</summary>
    public int reduce = 2;

    protected override void Init() => Set(() => ref GameController.instance.playerReviveChecking.flat_reduce, reduce);
}
