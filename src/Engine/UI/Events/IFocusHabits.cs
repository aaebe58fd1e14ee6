namespace Duskmere.Engine;

/// <summary>What the engine cannot know of a game's screens. Controls are those in reach, back to front.</summary>
public interface IFocusHabits
{
    /// <summary>The keys that walk have nobody to move, so they choose a control.</summary>
    bool AreWalkKeysFree { get; }

    /// <summary>Whether a press takes something that the player may want to keep.</summary>
    bool IsPrice(Selectable control);

    /// <summary>The control that has the focus until the player chooses another.</summary>
    Selectable? DefaultAmong(List<Selectable> controls);

    /// <summary>The control that Tab begins with.</summary>
    Selectable? FirstAmong(List<Selectable> controls);

    /// <summary>The control that leaves the screen.</summary>
    Selectable? BackAmong(List<Selectable> controls);

    /// <summary>A press means no one control. Whether to show which the next one takes.</summary>
    bool TakeIdlePress();

    /// <summary>Closes what lies over all else without such a control. False if nothing does.</summary>
    bool CloseOpen();
}
