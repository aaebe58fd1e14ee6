namespace kwb;

/// <summary>Asks the observers of a notification for modifiers, and folds a number through them.</summary>
public static class IntExtensions
{
    /// <summary>The observers get a <c>List&lt;ValueModifier&gt;</c> to append to, which they must not keep.</summary>
    public static float NotifyModifiers(this float value, string notification, object notifier)
    {
        var modifiers = ListPool<ValueModifier>.Get();
        notifier.PostNotification(notification, modifiers);
        var result = Fold(modifiers, value, value);
        ListPool<ValueModifier>.Return(modifiers);
        return result;
    }

    public static float Fold(List<ValueModifier> modifiers, float fromValue, float toValue)
    {
        modifiers.Sort(Compare);
        foreach (var modifier in modifiers)
            toValue = modifier.Modify(fromValue, toValue);
        return toValue;
    }

    private static int Compare(ValueModifier x, ValueModifier y) => x.sortOrder.CompareTo(y.sortOrder);

    // Nothing in the game calls what follows.

    /// <summary>The observers get the list together with <paramref name="e"/>; the result is rounded up.</summary>
    public static int NotifyModifiers<T>(this int value, string notification, object notifier, T e)
    {
        var modifiers = new List<ValueModifier>();
        notifier.PostNotification(notification, new Info<List<ValueModifier>, T>(modifiers, e));
        return Maths.Ceiling(Fold(modifiers, value, value));
    }
}
