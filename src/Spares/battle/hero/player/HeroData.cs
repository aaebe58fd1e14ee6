namespace kwb;

/// <summary>A hero as its description panel shows it. Battles read the character table instead.</summary>
public sealed class HeroData
{
    public LocalizedString nameStringID;
    public LocalizedString descriptionStringID;
    public Sprite? portrait;
    public int startHP;

    public string nameString => nameStringID.Text;
    public string description => descriptionStringID.Text;
}
