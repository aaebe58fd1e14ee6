namespace Duskmere.Testing;

/// <summary>Answers a screen by tapping the first control of a list that can be tapped.</summary>
/// <param name="choices">The screen's controls, the most wanted first.</param>
public sealed class ScreenHabit<T>(Func<T, IEnumerable<Component?>> choices) : IHabit
    where T : Component
{
    public bool TryAct(Bot bot) =>
        Bot.Sees<T>().Any(screen => choices(screen).Any(control => bot.TryTap(control, screen.GetType().Name)));
}
