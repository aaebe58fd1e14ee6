namespace Duskmere.Testing;

/// <summary>Marks a static method that makes an <see cref="IHabit"/> for a feature's screen. It comes before closing the screen.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HabitAttribute : Attribute;
