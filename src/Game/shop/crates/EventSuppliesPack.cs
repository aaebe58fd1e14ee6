namespace kwb.UI;

/// <summary>The shop's section of an event's supplies, shown only while the event offers some.</summary>
public sealed class EventSuppliesPack : SGradeSuppliesPack
{
    public static new Node Build() => Build<EventSuppliesPack>(Tone.Pink);
}
