namespace kwb.UI;

/// <summary>The home button of any timed offer. It is there, counting down, for as long as its <see cref="Expiry"/> lies ahead.</summary>
public sealed class PurpleGauntletMainGameUI : Component
{
    public Button btn = null!;

    /// <summary>Unix seconds.</summary>
    [Transient]
    public long Expiry;

    public bool IsOnOffer => Expiry > Clock.UnixSeconds;

    /// <param name="expiry">Null or a past time for no offer.</param>
    public void Offer(long? expiry) => Expiry = expiry ?? 0;

    public void Withdraw() => Expiry = 0;

    public static Node Build(
        out PurpleGauntletMainGameUI offer,
        string name,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(offer))] string field = ""
    )
    {
        var timed = offer = new();
        var node = HomeButton.Build(out timed.btn, name, Tone.Pink, field).With(timed);
        timed.btn.Door.ShownWhen(() => timed.IsOnOffer).CountsDownTo(() => timed.Expiry);
        return node;
    }
}
