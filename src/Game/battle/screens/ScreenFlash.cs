namespace kwb;

/// <summary>The battle's full-screen flashes.</summary>
public sealed class ScreenFlash : Component
{
    // TODO(battle/screens): the blink, and the warning and attack fades.
    public void Flash(int numTimes) { }

    public void FlashEffect(int numTimes) { }

    public void FlashAttack(int numTimes) { }
}
