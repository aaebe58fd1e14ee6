namespace Duskmere.Testing;

/// <summary>What a <see cref="Bot"/> does in one kind of situation. It may read the scene, but acts only through the controls.</summary>
public interface IHabit
{
    /// <summary>Acts if the situation is this habit's. False leaves the turn to the next habit.</summary>
    bool TryAct(Bot bot);
}
