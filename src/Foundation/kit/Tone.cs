namespace kwb;

/// <summary>What a colour on a screen means. Each has a button, a frame and a ribbon in content/art/ui/kit.svg.</summary>
public enum Tone
{
    /// <summary>Blue: the ordinary action.</summary>
    Primary,

    /// <summary>Green: yes, claim, buy.</summary>
    Confirm,

    /// <summary>Red: give up, close, too dear.</summary>
    Danger,

    /// <summary>Orange: titles and the main call to action.</summary>
    Accent,
    Gold,

    /// <summary>Violet: the rare and precious.</summary>
    Epic,

    /// <summary>Dusk purple: cancel, back, tools.</summary>
    Neutral,

    /// <summary>Grey: locked, spent, common.</summary>
    Muted,
    Dark,
    Teal,
    Pink,
}
