namespace kwb.UI;

/// <summary>Small touches that the side-kick, mount and tech-part screens share.</summary>
public static class CompanionLooks
{
    /// <summary>"3/10", with the 3 in red.</summary>
    public static string OwnedOfNeeded(int owned, int needed) =>
        owned < needed ? $"<color=red>{owned}</color>/{needed}" : $"{owned}/{needed}";

    /// <summary>Lets a card take the height of its page, or end with what it holds: half an empty sheet looks broken.</summary>
    public static void FillPage(this Node card, bool hasMuch)
    {
        if (hasMuch)
            card.Tall();
        else
            card.Hug(Axes.Y);
    }

    /// <summary>Draws the eye to a figure that has just grown.</summary>
    public static void Swell(this Node piece, float scale = 1.5f)
    {
        piece.CancelTweens();
        piece.LocalScale = new Vector2(scale);
        piece.ScaleTo(1, 0.3f).Eased(Ease.OutBack).InRealTime();
    }
}
