/*
 * Build lays a row of yellow stars and one hidden red star at the same spot, and SetSkillData
 * shows one or the other. Both are set on each call, so an item can be reused for another skill.
 */
namespace kwb.UI;

/// <summary>A skill's icon over its level in stars, or over one red star once it has evolved.</summary>
public sealed class PauseItem : Component
{
    private const int Stars = 5;

    public Image icon = null!;

    /// <summary>Holds the level's stars.</summary>
    public Node yellowStar = null!;
    public Node redStar = null!;

    [Transient]
    public int CurrentLevel
    {
        get;
        set
        {
            field = value;
            // A level of 3 lights the stars at indexes 0 to 2; a level above the number of stars
            // lights them all, and 0 lights none.
            foreach (var (index, star) in yellowStar.Children.Index())
                star.SetActive(index < value);
        }
    }

    public static Node Build() =>
        Ui.Piece<PauseItem>(item =>
            Ui.IconFrame(out item.icon, size: 140)
                .With(
                    item.yellowStar = Ui.Row([.. Enumerable.Range(0, Stars).Select(_ => Ui.Icon("Icons/Star", 34))])
                        .Gap(-6)
                        .On(Spot.Bottom),
                    item.redStar = Ui.Icon("Icons/Star", 48).Tinted(Tone.Danger).On(Spot.Bottom).Hidden()
                )
        );

    public void SetSkillData(SkillData data, bool isWeapon)
    {
        var isEvolved = data.powerupType == PowerupType.Evo;
        icon.Sprite = data.GetSprite();
        yellowStar.SetActive(!isEvolved);
        redStar.SetActive(isEvolved);
        // An evolved skill leaves CurrentLevel at its earlier value, which does not show because
        // the yellow row is hidden.
        if (!isEvolved)
            CurrentLevel = data.currentLevel;
        Node.Show();
    }
}
