namespace Duskmere.Playtest;

/// <summary>Hears which control a press has worked.</summary>
internal static class Ears
{
    /// <returns>The first control that has acted, if any.</returns>
    public static Selectable? During(Action press)
    {
        Selectable? acted = null;
        List<(Selectable Control, Action Listener)> listening =
        [
            .. Canvas.Visible().OfType<Selectable>().Select(control => (control, new Action(() => acted ??= control))),
        ];
        listening.ForEach(ear => ear.Control.Activated.Add(ear.Listener));
        press();
        listening.ForEach(ear => ear.Control.Activated.Remove(ear.Listener));
        return acted;
    }
}
