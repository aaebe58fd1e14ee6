namespace kwb;

/// <summary>A modifier that gives the hero a rune.</summary>
public abstract class RuneModifier : DifficultyModifier
{
    /// <summary>The path of the rune's template.</summary>
    public string runePowerUp = "";

    public override void ModifyGame(GameController gameController) => gameController.Run(Attach(gameController.hero));

    private IEnumerator<Wait> Attach(PlayerController hero)
    {
        // Runes listen to the map's days and nights.
        yield return Wait.Until(static () => MapInitializer.instance.Init);
        Templates.Find(runePowerUp)?.Copy(hero.Node).Require<Rune>().Attach(hero, 1);
    }
}
